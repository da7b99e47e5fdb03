import { useState } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { Wait } from '../../lib/platform/view/Wait.tsx';
import { motion, state } from '../tokens.ts';
import { createGuard } from './once.ts';
import { Touch, type TouchProps } from './Touch.tsx';

interface Props extends Omit<TouchProps, 'onPress' | 'busy' | 'changes'> {
  readonly action?: { (): unknown; readonly changes?: boolean } | null;
  /** Takes the place of the content during a wait. Without a colour the content fades under a grey one; null: no sign of the wait. */
  readonly spinner?: string | null;
  /** Of the content inside the area that can be pressed. */
  readonly inner?: StyleProp<ViewStyle>;
}

/** Runs an action once per tap and shows that it runs, without a change of size. Only drawn when there is no action. */
export function ActionTouch({ action, spinner, inner, style, children, ...touch }: Props) {
  const [running, setRunning] = useState(false);
  const [waiting, setWaiting] = useState(false);
  const [once] = useState(() => createGuard(setWaiting));
  const busy = waiting && spinner !== null;
  const content = <View style={[styles.inner, inner, busy && { opacity: spinner ? 0 : motion.busy }]}>{children}</View>;
  if (!action) return <View style={style}>{content}</View>;
  // The page is told from the first moment, the eye only of a wait.
  const run = async () => {
    setRunning(true);
    await action();
    setRunning(false);
  };
  return (
    <Touch {...touch} busy={running} changes={action.changes} onPress={() => once(run)} style={style}>
      {content}
      {busy && <Wait color={spinner ?? state.busy} />}
    </Touch>
  );
}

const styles = StyleSheet.create({ inner: { flexGrow: 1, justifyContent: 'center' } });
