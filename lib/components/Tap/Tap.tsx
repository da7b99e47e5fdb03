import { type ReactNode, use, useCallback, useRef, useState } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { hasChange } from '../../actions/executeAction.ts';
import { executeTap } from '../../actions/tap.ts';
import type { Context } from '../../bindings/context.ts';
import { evaluateBinding, getConditionValue, getObjectBinding } from '../../bindings/evaluate.ts';
import type { Read } from '../../data/remember.ts';
import { getBindings } from '../../data/standpoint.ts';
import { BACK } from '../../definition/action.ts';
import type { ObjectDefinition } from '../../definition/screen.ts';
import { Press } from '../../platform/view/Press.tsx';
import { Wait } from '../../platform/view/Wait.tsx';
import { StandpointContext, useActionContext } from '../contexts.ts';
import { dismissKeyboard } from '../keyboard.ts';
import { useServices, useValue } from '../useStore.ts';
import { Reach } from './Reach';

interface Props {
  readonly object: ObjectDefinition;
  readonly style?: StyleProp<ViewStyle>;
  /** How the content stands in the box. */
  readonly inner?: ViewStyle;
  /** How far around the box a finger still meets it. */
  readonly hitSlop?: number;
  readonly children?: ReactNode;
}

const isHideable = ({ dataBinding, attributes }: ObjectDefinition) => dataBinding?.bindingType === 'visibility' || attributes?.hidden === true;
const isPressable = ({ actions, link }: ObjectDefinition) => Object.keys({ ...actions, ...link }).length > 0;
/** Whether an object does without the box: nothing happens to it. */
export const isPlain = (object: ObjectDefinition) => !isHideable(object) && !isPressable(object);

/** The box that an object's content stands in. With actions or a link it can be pressed. */
export const Tap = (props: Props) => (isHideable(props.object) ? <Hideable {...props} /> : drawBox(props));

const drawPlain = ({ inner, style, children }: Omit<Props, 'object'>) => <View style={[styles.plain, inner, style]}>{children}</View>;
const drawBox = (props: Props) => (isPressable(props.object) ? <Pressed {...props} /> : drawPlain(props));

/** How an object is drawn that is no more than its box. */
export const boxed = { Draw: Tap, plain: drawPlain };

function Pressed({ object, style, inner, hitSlop = 10, children }: Props) {
  const context = useActionContext();
  const [busy, setBusy] = useState(false);
  const running = useRef(false);
  const label = useValue(useCallback((read: Read) => evaluateBinding(object.attributes?.label, { ...context, read }), [object, context]));

  const { actions = {}, link } = object;
  const triggers = Object.values(actions).filter(({ eventType }) => eventType === 'tap');

  const press = async () => {
    if (running.current) return;
    const run = triggers.length ? executeTap(triggers, context) : undefined;
    if (link?.target) follow(link, context);
    if (!run) return;
    running.current = true;
    setBusy(true);
    await run;
    running.current = false;
    setBusy(false);
    dismissKeyboard(triggers, context);
  };

  return (
    <Press
      role="button"
      // For a picture, which has no words, and where those of many are the same.
      aria-label={label as string | undefined}
      aria-busy={busy}
      hitSlop={hitSlop}
      changes={triggers.some(hasChange)}
      onPress={press}
      style={({ pressed }) => [style, pressed && styles.pressed]}
    >
      <Reach by={hitSlop} />
      <View style={[styles.inner, inner, busy && styles.faded]}>{children}</View>
      {busy && <Wait />}
    </Press>
  );
}

function follow({ target, transition }: NonNullable<ObjectDefinition['link']>, { services, route, row }: ReturnType<typeof useActionContext>) {
  const back = target === BACK;
  const open = { type: 'NAVIGATE', route: { target, transition, params: getBindings(row) }, from: route } as const;
  services.getStore().dispatch(back ? { type: 'BACK', from: route } : open);
}

/** Hidden for good or by its own data binding, an object keeps its room, unless the binding says otherwise. */
function Hideable(props: Props) {
  const { object, style, children } = props;
  const standpoint = use(StandpointContext);
  const services = useServices();
  const shown = useValue(useCallback((read: Read) => isShown(object, { ...standpoint, services, read, objectId: object.id }), [object, standpoint, services]));
  if (shown) return drawBox(props);
  if (object.dataBinding?.options?.affectLayout) return null;
  return (
    <View aria-hidden style={[style, styles.hidden as ViewStyle]}>
      {children}
    </View>
  );
}

function isShown(object: ObjectDefinition, context: Context): boolean {
  const { dataBinding, attributes } = object;
  if (dataBinding?.bindingType !== 'visibility' || !dataBinding.source) return !attributes?.hidden;
  const value = getObjectBinding(object, context);
  return value !== undefined && value !== null && getConditionValue(value, dataBinding, context);
}

const styles = StyleSheet.create({
  plain: { pointerEvents: 'box-none' },
  inner: { flexGrow: 1 },
  pressed: { opacity: 0.7 },
  faded: { opacity: 0.4 },
  // In the browser what is only transparent could still be reached by keyboard.
  hidden: { opacity: 0, pointerEvents: 'none', visibility: 'hidden' } as object,
});
