import MaterialIcons from '@expo/vector-icons/MaterialIcons';
import { Fragment, use, useEffect, useRef } from 'react';
import { ActivityIndicator, type HostInstance, StyleSheet, Text, TextInput, type TextInputInstance, type TextStyle, View, type ViewStyle } from 'react-native';
import { evaluateBinding } from '../../bindings/evaluate.ts';
import { normalizeColor } from '../../bindings/theme.ts';
import { getCurrentLocation } from '../../data/location.ts';
import type { Place } from '../../data/state.ts';
import { ONE_TAP } from '../../platform/view/doubleTap.ts';
import { Press } from '../../platform/view/Press.tsx';
import { ActiveContext } from '../contexts.ts';
import { FormContext } from '../Form/context.ts';
import { getOwnValue, useDefault } from '../Input/value.ts';
import { currentLocationMessages, getLocalizedText } from '../messages.ts';
import type { ObjectType } from '../objects.tsx';
import { ScrollerContext } from '../scroller.ts';
import { boxStyle, textStyle } from '../styles.ts';
import { Tap } from '../Tap/Tap.tsx';
import { useStore } from '../useStore.ts';
import { useChoice } from './choice.ts';

interface Solved {
  readonly place?: Place;
  readonly defaultValue?: Place;
  readonly box: ViewStyle;
  readonly text: TextStyle;
  readonly placeholderColor?: string;
  readonly errorColor?: string;
}

export const locationInput: ObjectType<Solved> = {
  solve({ id, attributes = {} }, context) {
    const { branding } = context.services.getApp();
    const { defaultType, value, hasFallback, fallbackValue } = attributes.defaultValue ?? {};
    return {
      place: (getOwnValue(id, context) as Place) || undefined,
      defaultValue: defaultType === 'custom' ? value : (evaluateBinding(value, context) ?? (hasFallback ? fallbackValue : undefined)),
      box: { backgroundColor: 'white', ...boxStyle(attributes, branding) },
      text: textStyle(attributes, branding),
      placeholderColor: normalizeColor(attributes.placeholderColor ?? '#a9a9a9', branding),
      errorColor: normalizeColor(attributes.errorColor, branding),
    };
  },
  Draw: function LocationInput({ object, place, defaultValue, box, text, placeholderColor, errorColor }) {
    const { icon, placeholder, maxLength, autoFocus, padding = 0, height, label } = object.attributes ?? {};
    const { getState } = useStore();
    const choice = useChoice(object.id, place);
    const field = useRef<TextInputInstance>(null);
    const menu = useRef<HostInstance>(null);
    const isFormField = use(FormContext) !== undefined;
    const scroller = use(ScrollerContext);
    const active = use(ActiveContext);

    useDefault(object.id, defaultValue);
    useEffect(() => {
      if (active && autoFocus) field.current?.focus();
    }, [active, autoFocus]);

    const enter = () => {
      choice.open();
      // Its menu needs room above the keyboard.
      if (isFormField) scroller?.show(field.current!);
    };
    // In the browser the focus may only have gone to a row of the menu, or back.
    const leave = ({ nativeEvent }: { nativeEvent: object }) => {
      const { relatedTarget } = nativeEvent as { relatedTarget?: HostInstance };
      if (relatedTarget && (relatedTarget === field.current || menu.current?.contains(relatedTarget))) return;
      // What is pressed instead stands below the menu, and would move away before the press is over.
      setTimeout(() => field.current?.isFocused() || choice.close(), ONE_TAP);
    };

    const isHere = place !== undefined && place === getCurrentLocation(getState()).deviceLocation;
    const lead = isHere ? 'near-me' : icon?.replaceAll('_', '-');
    const size = 1.5 * (text.fontSize ?? 14);
    return (
      <Tap object={object} style={object.layout}>
        <View style={[box, styles.line, { minHeight: height, paddingHorizontal: padding, gap: padding }]}>
          {lead && <MaterialIcons name={lead} size={size} color={place ? (text.color as string) : placeholderColor} style={place && styles.icon} />}
          <TextInput
            ref={field}
            role="combobox"
            aria-label={label ?? placeholder}
            aria-expanded={choice.isOpen}
            value={choice.typed || place?.fullAddress || place?.name || ''}
            onChangeText={choice.type}
            onFocus={enter}
            onBlur={leave}
            placeholderTextColor={placeholderColor}
            underlineColorAndroid="transparent"
            {...{ placeholder, maxLength }}
            style={[text, styles.field]}
          />
          {choice.loading ? (
            <ActivityIndicator color="#999999" />
          ) : (
            place && (
              <Press role="button" aria-label="Clear" onPress={choice.clear} style={{ padding, margin: -padding }}>
                <MaterialIcons name="clear" size={size} color={placeholderColor} />
              </Press>
            )
          )}
        </View>
        {choice.isOpen && (
          <View ref={menu} role="menu" onBlur={leave} style={box}>
            <Menu {...{ choice, box, text, errorColor, size, padding }} />
          </View>
        )}
      </Tap>
    );
  },
};

interface MenuProps extends Pick<Solved, 'box' | 'text' | 'errorColor'> {
  readonly choice: ReturnType<typeof useChoice>;
  readonly size: number;
  readonly padding: number;
}

/** Offers the place of the device, and those that the typed text may mean. */
function Menu({ choice: { loading, places, error, choose, chooseHere }, box, text, errorColor, size, padding }: MenuProps) {
  const row = (icon: 'near-me' | 'location-on', words: string, press: () => void) => (
    <Press role="menuitem" disabled={loading} onPress={press} style={[styles.line, { gap: 10, padding, paddingVertical: 1.5 * padding }]}>
      <MaterialIcons name={icon} size={size} color={text.color as string} style={styles.icon} />
      <Text numberOfLines={1} style={[text, styles.words]}>
        {words}
      </Text>
    </Press>
  );
  const note = error ?? (places?.length === 0 && 'No Results');
  return (
    <>
      {row('near-me', getLocalizedText(currentLocationMessages).body, chooseHere)}
      {places?.map(found => (
        <Fragment key={found.id}>
          <View style={{ height: box.borderWidth, marginLeft: 40, backgroundColor: box.borderColor }} />
          {row('location-on', [found.primaryText, found.secondaryText].filter(Boolean).join(' '), () => choose(found))}
        </Fragment>
      ))}
      {note && (
        <Text role="status" style={[text, styles.note, { color: errorColor }]}>
          {note}
        </Text>
      )}
      <Text style={[text, styles.source]}>Powered by Google</Text>
    </>
  );
}

const styles = StyleSheet.create({
  line: { flexDirection: 'row', alignItems: 'center' },
  words: { flex: 1, opacity: 0.7 },
  field: { flex: 1, alignSelf: 'stretch', outlineStyle: 'solid', outlineWidth: 0 },
  icon: { opacity: 0.3 },
  note: { padding: 30, textAlign: 'center' },
  source: { padding: 8, fontSize: 12, textAlign: 'right' },
});
