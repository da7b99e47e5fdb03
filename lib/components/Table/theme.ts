import type { TextStyle, ViewStyle } from 'react-native';
import { normalizeAttributes } from '../../bindings/theme.ts';
import type { AppDefinition } from '../../definition/app.ts';
import type { ObjectDefinition } from '../../definition/screen.ts';
import { boxStyle, textStyle } from '../styles.ts';

type ColoredText = TextStyle & { readonly color: string };

export interface TableTheme {
  readonly frame: ViewStyle;
  readonly header: ViewStyle;
  readonly headerText: ColoredText;
  readonly row: ViewStyle;
  readonly rowHover: ViewStyle;
  readonly cellText: ColoredText;
}

export function makeTheme({ branding }: AppDefinition, { attributes = {} }: ObjectDefinition): TableTheme {
  const { tableColumnBackgroundColor, tableColumnFontColor, tableColumnLineColor, tableRowFontColor, tableRowLineColor, tableRowHoverBackgroundColor } =
    normalizeAttributes(attributes, branding);
  const { backgroundColor = '#fff', ...frame } = boxStyle(attributes, branding);
  const text = (color = '@text', fontWeight: string) =>
    textStyle({ fontSize: 13, fontFamily: attributes.fontFamily ?? '@body', fontWeight, color }, branding) as ColoredText;
  return {
    frame: { ...frame, backgroundColor },
    header: { backgroundColor: tableColumnBackgroundColor ?? backgroundColor, borderBottomColor: tableColumnLineColor ?? LINE },
    headerText: text(tableColumnFontColor, '700'),
    row: { backgroundColor, borderBottomColor: tableRowLineColor ?? LINE },
    rowHover: { backgroundColor: tableRowHoverBackgroundColor ?? '#f5f5f5' },
    cellText: { ...text(tableRowFontColor, '500'), lineHeight: 15.25 },
  };
}

const LINE = '#ccc';
