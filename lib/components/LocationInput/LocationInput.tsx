import MaterialIcons from '@expo/vector-icons/MaterialIcons';
import { type ComponentProps, Fragment, use, useEffect, useRef, useState } from 'react';
import {
  ActivityIndicator,
  type HostInstance,
  Keyboard,
  StyleSheet,
  Text,
  TextInput,
  type TextInputInstance,
  type TextStyle,
  View,
  type ViewStyle,
} from 'react-native';
import { evaluateBinding } from '../../bindings/evaluate.ts';
import { normalizeColor } from '../../bindings/theme.ts';
import { getValue } from '../../data/formInputs.ts';
import { getCurrentLocation } from '../../data/location.ts';
import type { Place } from '../../data/state.ts';
import { DEVICE_LOCATION_UNAVAILABLE, triggerToast } from '../../data/toasts.ts';
import { Press } from '../../platform/view/Press.tsx';
import { ActiveContext } from '../contexts.ts';
import { FormContext } from '../Form/context.ts';
import { getOwnValue, useDefault, useInput } from '../Input/value.ts';
import { currentLocationMessages, getLocalizedText } from '../messages.ts';
import type { ObjectType } from '../objects.tsx';
import { useScrollTo } from '../scrollTo.ts';
import { useServices, useStore } from '../store.ts';
import { boxStyle, textStyle } from '../styles.ts';
import { Tap } from '../Tap/Tap.tsx';
import { fetchPlaceDetails, newToken, type Suggestion } from './places.ts';
import { useSuggestions } from './suggestions.ts';

type Icon = ComponentProps<typeof MaterialIcons>['name'];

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
    const { placeholder, maxLength, autoFocus, padding = 0, height, label } = object.attributes ?? {};
    const icon = (object.attributes?.icon as string | undefined)?.replaceAll('_', '-');
    const size = 1.5 * (text.fontSize ?? 14);
    const { getApp, getBaseAPIURL } = useServices();
    const { dispatch, getState } = useStore();
    const { at, change } = useInput(object.id);
    const field = useRef<TextInputInstance>(null);
    const menu = useRef<HostInstance>(null);
    const isFormField = use(FormContext) !== undefined;
    const scrollTo = useScrollTo();
    const [typed, setTyped] = useState('');
    const [open, setOpen] = useState(false);
    const [choosing, setChoosing] = useState(false);
    // One token for the searches and the choice that ends them.
    const [token, setToken] = useState(newToken);
    const { search, clear, places, error, ...suggestions } = useSuggestions(token);
    const loading = choosing || suggestions.loading;
    const isHere = place !== undefined && place === getCurrentLocation(getState()).deviceLocation;
    const active = use(ActiveContext);

    useDefault(object.id, defaultValue);
    useEffect(() => {
      if (active && autoFocus) field.current?.focus();
    }, [active, autoFocus]);

    const finish = (chosen?: Place | '') => {
      change(chosen || null);
      setTyped('');
      setOpen(false);
      clear();
      Keyboard.dismiss();
    };
    const type = (next: string) => {
      setTyped(next);
      setOpen(true);
      if (place) change(null);
      if (next.trim()) search(next.trim(), place ? 0 : undefined);
      else clear();
    };
    const choose = async ({ id, primaryText }: Suggestion) => {
      // A form waits for the rest of it before it saves.
      const chosen = { fullAddress: primaryText, _pending: true };
      change(chosen);
      setChoosing(true);
      const details = await fetchPlaceDetails(getBaseAPIURL(), getApp().id, token, id);
      setChoosing(false);
      // Something else has been typed meanwhile.
      if (getValue(getState(), ...at) !== chosen) return;
      if (details) setToken(newToken);
      finish(details);
    };
    const chooseHere = () => {
      const { deviceLocation, error } = getCurrentLocation(getState());
      const here = error?.code === undefined ? deviceLocation : undefined;
      if (!here) dispatch(triggerToast(DEVICE_LOCATION_UNAVAILABLE));
      finish(here);
    };
    const enter = () => {
      setOpen(!place);
      // Its menu needs room above the keyboard.
      if (isFormField) scrollTo(field.current);
    };
    // In the browser the focus may only have gone to a row of the menu, or back.
    const leave = ({ nativeEvent }: { nativeEvent: object }) => {
      const { relatedTarget } = nativeEvent as { relatedTarget?: HostInstance };
      if (relatedTarget && (relatedTarget === field.current || menu.current?.contains(relatedTarget))) return;
      setTyped('');
      setOpen(false);
      clear();
    };

    const lead = isHere ? 'near-me' : icon;
    const faint = { ...text, opacity: 0.7 };
    const row = (name: Icon, words: string, press: () => void) => (
      <Press role="menuitem" disabled={loading} onPress={press} style={[styles.line, { gap: 10, padding, paddingVertical: 1.5 * padding }]}>
        <MaterialIcons name={name} size={size} color={text.color as string} style={styles.icon} />
        <Text numberOfLines={1} style={[faint, styles.words]}>
          {words}
        </Text>
      </Press>
    );
    return (
      <Tap object={object} style={object.layout}>
        <View style={[box, styles.line, { minHeight: height, paddingHorizontal: padding, gap: padding }]}>
          {lead && <MaterialIcons name={lead as Icon} size={size} color={place ? (text.color as string) : placeholderColor} style={place && styles.icon} />}
          <TextInput
            ref={field}
            role="combobox"
            aria-label={label ?? placeholder}
            aria-expanded={open}
            value={typed || place?.fullAddress || place?.name || ''}
            onChangeText={type}
            onFocus={enter}
            onBlur={leave}
            placeholderTextColor={placeholderColor}
            underlineColorAndroid="transparent"
            {...{ placeholder, maxLength }}
            style={[text, styles.field]}
          />
          {loading ? (
            <ActivityIndicator color="#999999" />
          ) : (
            place && (
              <Press role="button" aria-label="Clear" onPress={() => finish()} style={{ padding, margin: -padding }}>
                <MaterialIcons name="clear" size={size} color={placeholderColor} />
              </Press>
            )
          )}
        </View>
        {open && (
          <View ref={menu} role="menu" onBlur={leave} style={box}>
            {row('near-me', getLocalizedText(currentLocationMessages).body, chooseHere)}
            {typed !== '' &&
              places?.map(found => (
                <Fragment key={found.id}>
                  <View style={{ height: box.borderWidth, marginLeft: 40, backgroundColor: box.borderColor }} />
                  {row('location-on', [found.primaryText, found.secondaryText].filter(Boolean).join(' '), () => choose(found))}
                </Fragment>
              ))}
            {typed !== '' && (error ?? (places?.length === 0 && 'No Results')) && (
              <Text role="status" style={[text, styles.note, { color: errorColor }]}>
                {error ?? 'No Results'}
              </Text>
            )}
            <Text style={[text, styles.source]}>Powered by Google</Text>
          </View>
        )}
      </Tap>
    );
  },
};

const styles = StyleSheet.create({
  line: { flexDirection: 'row', alignItems: 'center' },
  words: { flex: 1 },
  field: { flex: 1, alignSelf: 'stretch', outlineStyle: 'solid', outlineWidth: 0 },
  icon: { opacity: 0.3 },
  note: { padding: 30, textAlign: 'center' },
  source: { padding: 8, fontSize: 12, textAlign: 'right' },
});
