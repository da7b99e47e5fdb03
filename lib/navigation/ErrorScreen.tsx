import { Component, type ReactNode } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { useServices } from '../components/useStore.ts';
import { leave } from '../data/firstRoute.ts';
import type { Route } from '../data/routes.ts';
import { reportFailure } from '../platform/tracing.ts';
import { Press } from '../platform/view/Press.tsx';

/** In place of a screen that can't be shown. Not every phone has a button to leave it. */
export function ErrorScreen({ message, route }: { message: string; route: Route }) {
  const services = useServices();
  return (
    <View style={styles.page}>
      <Text role="heading" style={styles.message}>
        {message}
      </Text>
      <Press role="button" onPress={() => leave(route, services)} style={styles.button}>
        <Text style={styles.back}>Back</Text>
      </Press>
    </View>
  );
}

/** A screen that fails as a whole doesn't take the others along. */
export class ScreenGuard extends Component<{ route: Route; children: ReactNode }> {
  state = { failed: false };
  static getDerivedStateFromError = () => ({ failed: true });
  componentDidCatch(error: unknown) {
    console.error(`Could not draw the screen ${this.props.route.target}:`, error);
    reportFailure(error);
  }
  render = () => (this.state.failed ? <ErrorScreen message="This screen can't be shown" route={this.props.route} /> : this.props.children);
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: '#ddd', justifyContent: 'center', alignItems: 'center' },
  message: { color: '#aaa', fontSize: 24 },
  button: { padding: 16, minWidth: 44 },
  back: { color: '#555', fontSize: 16 },
});
