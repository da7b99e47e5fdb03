import { closeBrowser } from '../tools/browser.ts';
import { all, app, bind, component, field, inRow, label, list, screen } from '../tools/define.ts';
import { startApp } from '../tools/harness.ts';
import type { Measurement } from './measurement.ts';

const FRAMES = 200;
const REPEATS = 10;
/** In points, at each frame: a quick swipe. */
const STEP = 40;

const notes = bind(all('notes'));
const textIn = (listId: string) => bind(field(inRow('notes', listId), 'text'));
const input = { id: 'answer', type: 'input', attributes: { placeholder: 'Answer', height: 40 } };
const lists = {
  'A list with an input in every row': list('notes', all('notes'), [label(textIn('notes')), input]),
  'A list of the component library': component('notes', '@vavododor/material-components.SimpleList', { items: notes, firstLine: { text: textIn(notes.id!) } }),
};

/** How smoothly 1,000 rows scroll. */
export async function benchScrolling(): Promise<readonly Measurement[]> {
  const measured: Measurement[] = [];
  for (const [what, object] of Object.entries(lists)) {
    const definition = app({ notes: { fields: { text: { type: 'text' } } } }, screen('home', object));
    const { page, close } = await startApp({ definition, records: { notes: Array.from({ length: 1000 }, (_, i) => ({ text: `Note ${i + 1}` })) } });
    await page.getByText('Note 1', { exact: true }).waitFor();
    const values: number[] = [];
    for (let n = 0; n < REPEATS; n++) values.push(await page.evaluate(countSlowFrames, { frames: FRAMES, step: n % 2 ? -STEP : STEP }));
    measured.push({ what: `${what}, 1,000 rows`, unit: `slow frames of ${FRAMES}`, values, aim: 'none' });
    await close();
  }
  await closeBrowser();
  return measured;
}

/** Runs in the page. */
async function countSlowFrames({ frames, step }: { frames: number; step: number }) {
  const scroller = [...document.querySelectorAll('div')].find(({ scrollHeight, clientHeight }) => scrollHeight > clientHeight + 1000)!;
  const nextFrame = () => new Promise<number>(requestAnimationFrame);
  let slow = 0;
  let last = await nextFrame();
  for (let frame = 0; frame < frames; frame++) {
    scroller.scrollTop += step;
    const now = await nextFrame();
    if (now - last > 20) slow++;
    last = now;
  }
  return slow;
}
