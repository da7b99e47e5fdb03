import type { AppStore } from '../data/events.ts';
import { standing } from '../data/routes.ts';

/** Tells whenever another screen is on top. */
export function followTop({ getState, subscribe }: AppStore, onRoute: (route: { readonly componentId: string }) => void) {
  let seen: string | undefined;
  subscribe(() => {
    const [top] = standing(getState().routes);
    if (!top || top.key === seen) return;
    seen = top.key;
    onRoute({ componentId: top.target });
  });
}
