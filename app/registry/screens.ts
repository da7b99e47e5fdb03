import type { ScreenDefinition } from '../../lib/definition/screen.ts';
import type { Screen } from '../builders/screen.ts';
import adminAllClasses from '../screens/classes/admin-all-classes.ts';
import classOverview from '../screens/classes/class-overview.ts';
import homeRouting from '../screens/entry/home-routing.ts';
import login from '../screens/entry/login.ts';
import welcome from '../screens/entry/welcome.ts';
import adminHome from '../screens/home/admin-home.ts';
import hqHome from '../screens/home/hq-home.ts';
import { screens } from './screen-keys.ts';

const built: readonly Screen[] = [welcome, login, homeRouting, hqHome, adminHome, adminAllClasses, classOverview];
const keys = new Set(built.map(({ key }) => key));

/** The screens that are there, by id. Each is put together when it is first asked for. */
export const components: { readonly [id: string]: ScreenDefinition } = Object.defineProperties(
  {},
  Object.fromEntries(
    built.map(({ key, build }) => {
      let made: ScreenDefinition | undefined;
      return [screens[key][0], { enumerable: true, get: () => (made ??= build(key => keys.has(key))) }];
    }),
  ),
);
