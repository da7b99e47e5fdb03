// Which screens there are, how one gets from one to the next, and what is still missing.
import { mapScreens } from '../app/map.ts';
import { app } from '../app/registry/app.ts';
import { screens } from '../app/registry/screen-keys.ts';
import { actions } from '../server/studio/actions.ts';

const names = new Map(Object.values(screens).map(([id, name]) => [id as string, name.trim()]));
const nameOf = (id: string) => names.get(id) ?? 'back';
const { ways, unreached, deadEnds, missing, customActions } = mapScreens(app);
const show = (title: string, ids: readonly string[]) => console.log(`\n${title}: ${ids.length ? ids.map(nameOf).sort().join(', ') : 'none'}`);

for (const [id, targets] of Object.entries(ways)) console.log(`${nameOf(id)} → ${targets.map(nameOf).join(', ')}`);
console.log(`\n${Object.keys(ways).length} of ${names.size} screens are there.`);
show('Not reached by taps', unreached);
show('No way out', deadEnds);
show('Led to, but missing', missing);
console.log(`\nCustom actions that the server lacks: ${customActions.filter(id => !actions[id]).join(', ') || 'none'}`);
