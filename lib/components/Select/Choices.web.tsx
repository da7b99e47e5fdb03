import type { CSSProperties } from 'react';
import type { ChoicesProps } from './Choices.tsx';

/** The browser's own picker. It knows only text, so an option is named by its place in the list. */
export function Choices({ options, chosen, choose, label, disabled, style, placeholderColor }: ChoicesProps) {
  const { fontFamily = 'system-ui', fontSize } = style;
  const color = style.color as string;
  const look = { color: placeholderColor ?? color, fontFamily, fontSize, flex: 1, border: 0, background: 'transparent' } as CSSProperties;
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
