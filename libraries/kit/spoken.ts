/** Icons whose names say what they look like, by what they do. */
const words: { readonly [icon: string]: string } = {
  'add-circle': 'add',
  'arrow-back': 'back',
  'arrow-forward-ios': 'open',
  'check-box': 'selected',
  'chevron-left': 'back',
  'chevron-right': 'open',
  clear: 'remove',
  'exit-to-app': 'sign out',
  'file-download': 'download',
  'forward-30': 'forward 30 seconds',
  'info-outline': 'information',
  'keyboard-arrow-right': 'open',
  'link-off': 'unlink',
  'mode-edit': 'edit',
  'more-horiz': 'more',
  'more-vert': 'more',
  'music-note': 'music',
  pageview: 'view',
  'play-arrow': 'play',
  'remove-red-eye': 'view',
  'replay-10': 'back 10 seconds',
};

interface Said {
  /** What the screen calls it. */
  readonly label?: string;
  /** Whose it is, where every row has one. */
  readonly of?: string;
}

/** What a screen reader says for an icon that stands alone: what it does, or else its name. */
export function spoken(icon?: string | null, { label, of }: Said = {}): string | undefined {
  const name = (icon && words[icon]) ?? icon?.replace(/-(outline|outlined|forever|border)$/, '').replaceAll('-', ' ');
  const text = [label || name, of].filter(Boolean).join(' ');
  return text ? text[0]!.toUpperCase() + text.slice(1) : undefined;
}
