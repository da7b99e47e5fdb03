import type { CSSProperties } from 'react';
import type { ChoicesProps } from './Choices.tsx';

/** The browser's own picker. It knows only text, so an option is named by its place in the list. */
export function Choices({ options, chosen, choose, label, disabled, room, style, placeholderColor }: ChoicesProps) {
  const { fontFamily = 'system-ui', fontSize } = style;
  const color = style.color as string;
  const text = { color: placeholderColor ?? color, fontFamily, fontSize } as CSSProperties;
  const look = { ...text, ...room, flex: 1, minWidth: 0, border: 0, borderRadius: 'inherit', background: 'transparent' };
  return (
    <select aria-label={label} disabled={disabled} value={chosen} onChange={event => choose(options[Number(event.target.value)]!)} style={look}>
      {chosen < 0 && <option value={chosen} hidden />}
      {options.map((option, i) => (
        <option key={i} value={i} style={{ color }}>
          {option.label}
        </option>
      ))}
    </select>
  );
}
