import { View } from 'react-native';
import type { PropsOf } from '../../../../lib/definition/library.ts';
import { ActionTouch } from '../../../kit/ActionTouch.tsx';
import { Glyph } from '../../../kit/Glyph.tsx';
import { oneLine, Text } from '../../../kit/Text.tsx';
import { branding, elevation, size, space } from '../../../tokens.ts';
import type manifest from './manifest.ts';

type Props = PropsOf<typeof manifest> & {
  /** Ends where its tabs end, for a preview. */
  readonly editor?: boolean;
};

const keys = ['tab0', 'tab1', 'tab2', 'tab3', 'tab4'] as const;
const home: Props['tab0'] = { label: 'Home', icon: 'home' };

/** Its colour goes on below the tabs, under the phone's own bar. */
const inApp = { height: 156, paddingBottom: 100, marginBottom: -100 };

export function TabNavigator({ activeTab, activeColor = branding.primary, inactiveColor = branding.text, backgroundColor = '#fff', ...props }: Props) {
  const tabs = { ...props, tab0: props.tab0 ?? home };
  const shown = keys.filter(key => key === 'tab0' || tabs[key]?.enabled);
  const spins = props.getFlags?.().hasUpdatedLoadingStates;
  return (
    <View
      role="tablist"
      style={[{ flexDirection: 'row', justifyContent: 'center', boxShadow: elevation.tabs, backgroundColor }, props.editor ? { height: 56 } : inApp]}
    >
      {shown.map(key => {
        const { label, icon, action, styles } = tabs[key]!;
        const color = key === activeTab ? activeColor : inactiveColor;
        return (
          <ActionTouch
            key={key}
            role="tab"
            selected={key === activeTab}
            action={action}
            spinner={spins ? color : null}
            style={{ flex: 1, minWidth: 60, maxWidth: size.page / 4 }}
            inner={{ justifyContent: 'flex-start', alignItems: 'center', paddingTop: space.s }}
          >
            <Glyph name={icon} color={color} />
            <Text kind="caption" color={color} {...oneLine} style={styles?.label ?? { fontSize: 11 }}>
              {label}
            </Text>
          </ActionTouch>
        );
      })}
    </View>
  );
}
