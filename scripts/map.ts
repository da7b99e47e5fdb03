// Which screens there are, and how one gets from one to the next.
import { app } from '../app/registry/app.ts';
import { screens } from '../app/registry/screen-keys.ts';
import { actions } from '../server/studio/actions.ts';
import { mapScreens } from '../tools/map.ts';

const names = new Map(Object.values(screens).map(([id, name]) => [id as string, name.trim()]));
const nameOf = (id: string) => names.get(id) ?? 'back';
const { ways, unreached, deadEnds, customActions } = mapScreens(app);
const show = (title: string, ids: readonly string[]) => console.log(`\n${title}: ${ids.length ? ids.map(nameOf).sort().join(', ') : 'none'}`);

for (const [id, targets] of Object.entries(ways)) console.log(`${nameOf(id)} → ${targets.map(nameOf).join(', ')}`);
console.log(`\n${names.size} screens`);
show('Not reached by taps', unreached);
show('No way out', deadEnds);
console.log(`\nCustom actions that the server lacks: ${customActions.filter(id => !actions[id]).join(', ') || 'none'}`);
