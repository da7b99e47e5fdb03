import type { Locator, Page } from 'playwright-core';
import { ONE_TAP, READ, SAME_PLACE } from '../lib/platform/view/doubleTap.ts';

const controls = ['button', 'tab', 'checkbox', 'switch', 'link', 'menuitem'] as const;

/** Where it is once it stands still: its screen may be sliding in. */
export async function boxAtRest(control: Locator) {
  await control.click({ trial: true });
  return (await control.boundingBox())!;
}

/** Someone who uses the app: goes by what the screen on top says, and waits until it says so. */
export class Person {
  readonly page: Page;
  constructor(page: Page) {
    this.page = page;
  }

  /** The browser's driver also finds what lies beneath, where nobody sees or reaches it. */
  #onTop = (found: Locator) => found.and(this.page.locator(':not([inert] *)'));

  /** What can be pressed, by its name or a line of its text, in small letters or capitals. */
  control(name: string): Locator {
    const line = new RegExp(`^\\s*${name.replace(/[^\w\s]/g, '\\$&').replace(/\s/g, '\\s')}\\s*$`, 'i');
    const says = { has: this.page.getByText(line) };
    const found = controls.flatMap(role => [this.page.getByRole(role, { name: line }), this.page.getByRole(role).filter(says)]);
    return this.#onTop(found.reduce((some, more) => some.or(more)));
  }
  field(label: string): Locator {
    const exact = { exact: true };
    return this.#onTop(this.page.getByLabel(label, exact).or(this.page.getByPlaceholder(label, exact)));
  }
  text = (text: string | RegExp): Locator => this.#onTop(this.page.getByText(text)).filter({ visible: true });

  /** Until the last tap has done its work, and no screen leaves any more: a way back before that would count as a double tap. */
  #rest = () => this.page.locator('[aria-busy=true]:not([inert] *), [inert]:last-child').first().waitFor({ state: 'detached' });

  /** Ends when what it opens is there. To look at anything before that, click the control itself. */
  tap = (name: string) => this.press(this.control(name));
  /** For one of several. */
  async press(control: Locator) {
    await this.#rest();
    const found = await control.boundingBox();
    // It may have been scrolled into view. The app then takes the last click along.
    const places = [found, await boxAtRest(control)].flatMap(box => (box ? { x: box.x + box.width / 2, y: box.y + box.height / 2 } : []));
    const { way, pause } = await this.page.evaluate(sinceLastClick, places);
    // What has come where somebody clicked last wants to be read first.
    if (way < SAME_PLACE) await this.page.waitForTimeout(Math.max(ONE_TAP, READ - pause));
    await control.click();
    await this.#rest();
  }
  /** As somebody does who doesn't know whether the first touch was felt. What it has brought there is on the screen by then, but nobody has read it. */
  async touchTwice(name: string) {
    const { x, y, height } = await boxAtRest(this.control(name).first());
    for (const pause of [600, 400]) {
      await this.page.mouse.click(x + 20, y + height - 4);
      await this.page.waitForTimeout(pause);
    }
  }
  /** Taps through screens, and waits each time for something that only the next one says. */
  async follow(...steps: readonly (readonly [control: string, shows: string | RegExp])[]) {
    for (const [control, shows] of steps) {
      await this.tap(control);
      await this.see(shows);
    }
  }
  /** Narrows a list until a row of it has gone. That row has to be there first: before a list has come, all of it is missing. */
  async search(words: string, without: string | RegExp) {
    const row = this.text(without).first();
    await row.waitFor();
    await this.fill({ Search: words });
    await row.waitFor({ state: 'hidden' });
  }
  /**
   * Ticks a row, and taps where another one stood before, as a finger does that is on its way when the rows move. It all happens in the page
   * itself: that is quick enough on any machine.
   */
  async tickAndSlip(ticked: string, aimed: string) {
    await this.control(aimed).click({ trial: true });
    const rows = await Promise.all([ticked, aimed].map(name => this.control(name).elementHandle()));
    await this.page.evaluate(async ([first, second]) => {
      const { x, y } = (second as HTMLElement).getBoundingClientRect();
      const touched = () => document.elementFromPoint(x + 9, y + 9) as HTMLElement;
      (first as HTMLElement).click();
      const end = Date.now() + 30_000;
      const painted = () => new Promise(resolve => requestAnimationFrame(() => setTimeout(resolve)));
      while (second!.contains(touched()) && Date.now() < end) await painted();
      if (second!.contains(touched())) throw Error('No row moves');
      touched().click();
    }, rows);
  }
  choose = (label: string, option: string) => this.field(label).selectOption(option);
  async fill(values: { readonly [label: string]: string }) {
    for (const [label, value] of Object.entries(values)) await this.field(label).fill(value);
  }

  /** Where two screens have something of the same name, look at the second one before you reach for it. */
  async see(...texts: (string | RegExp)[]) {
    for (const text of texts) await this.text(text).first().waitFor();
  }
}

/** How far it is from the last click to the nearest of these places, and how long ago that was. Runs in the browser. */
function sinceLastClick(places: readonly { readonly x: number; readonly y: number }[]) {
  const page = window as { clicked?: Pick<MouseEvent, 'clientX' | 'clientY' | 'timeStamp'> };
  if (!page.clicked) addEventListener('click', click => void (page.clicked = click), true);
  page.clicked ??= { clientX: 0, clientY: 0, timeStamp: 0 };
  const { clientX, clientY, timeStamp } = page.clicked;
  return { way: Math.min(...places.map(({ x, y }) => Math.hypot(x - clientX, y - clientY))), pause: performance.now() - timeStamp };
}
