import type { ScreenDefinition } from '../../lib/definition/screen.ts';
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
export const areas: { readonly [name: string]: readonly Screen[] } = {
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

/** All screens by id. Each is put together when it is first asked for. */
export const components: { readonly [id: string]: ScreenDefinition } = Object.defineProperties(
  {},
  Object.fromEntries(
    Object.values(areas)
      .flat()
      .map(({ key, build }) => {
        let made: ScreenDefinition | undefined;
        return [screens[key][0], { enumerable: true, get: () => (made ??= build()) }];
      }),
  ),
);
