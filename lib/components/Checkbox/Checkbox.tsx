import MaterialIcons from '@expo/vector-icons/MaterialIcons';
import { View } from 'react-native';
import { normalizeColor } from '../../bindings/theme.ts';
import { Press } from '../../platform/view/Press.tsx';
import { getOwnValue, useInput } from '../Input/value.ts';
import type { ObjectType } from '../objects.tsx';

export const checkbox: ObjectType<{ checked: boolean; color?: string }> = {
  solve({ id, attributes = {} }, context) {
    const checked = Boolean(getOwnValue(id, context));
    return { checked, color: normalizeColor(checked ? attributes.activeColor : attributes.inactiveColor, context.services.getApp().branding) };
  },
  Draw: function Checkbox({ object, checked, color }) {
    const { change } = useInput(object.id);
    return (
      <View style={object.layout}>
        <Press
          role="checkbox"
          aria-checked={checked}
          aria-label={object.attributes?.label}
          onPress={() => change(!checked)}
          // Ten points more for a finger on every side, without moving the neighbours.
          style={({ pressed }) => ({ alignSelf: 'flex-start', padding: 10, margin: -10, opacity: pressed ? 0.4 : 1 })}
        >
          <MaterialIcons name={checked ? 'check-box' : 'check-box-outline-blank'} size={24} color={color} />
        </Press>
      </View>
    );
  },
};
