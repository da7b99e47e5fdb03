import type { ScreenDefinition } from '../../lib/definition/screen.ts';
import type { Area } from '../builders/area.ts';
import type { Screen } from '../builders/screen.ts';
import backstage from '../screens/backstage/index.ts';
import classes from '../screens/classes/index.ts';
import dances from '../screens/dances/index.ts';
import entry from '../screens/entry/index.ts';
import eventSetup from '../screens/eventSetup/index.ts';
import events from '../screens/events/index.ts';
import messages from '../screens/messages/index.ts';
import people from '../screens/people/index.ts';
import showOrder from '../screens/showOrder/index.ts';
import teaching from '../screens/teaching/index.ts';
import wardrobe from '../screens/wardrobe/index.ts';
import { screens } from './screen-keys.ts';

/** A new screen joins the app in the list of its area. */
export const areas: { readonly [name: string]: Area } = {
  entry,
  people,
  classes,
  dances,
  wardrobe,
  events,
  eventSetup,
  showOrder,
  backstage,
  messages,
  teaching,
};

const built = new Map<string, Screen>(Object.values(areas).flatMap(area => area.screens.map(screen => [screen.key, screen])));

/** The screens that are there, by id. Each is put together when it is first asked for. */
export const components: { readonly [id: string]: ScreenDefinition } = Object.defineProperties(
  {},
  Object.fromEntries(
    [...built.values()].map(({ key, build }) => {
      let made: ScreenDefinition | undefined;
      return [screens[key][0], { enumerable: true, get: () => (made ??= build(key => built.has(key))) }];
    }),
  ),
);
