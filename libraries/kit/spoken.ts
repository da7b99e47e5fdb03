const words: { readonly [icon: string]: string } = {
  'arrow-back': 'back',
  'chevron-left': 'back',
  'chevron-right': 'open',
  clear: 'remove',
  'forward-30': 'forward 30 seconds',
  'info-outline': 'information',
  'keyboard-arrow-right': 'open',
  'more-vert': 'more',
  'music-note': 'music',
  'play-arrow': 'play',
  'replay-10': 'back 10 seconds',
};

/** What a screen reader says for an icon that stands alone: what it does, or else its name. And to whom, where every row has one. */
export const spoken = (icon?: string | null, of?: string) =>
  [(icon && words[icon]) ?? icon?.replace(/-(outline|outlined|forever|border)$/, '').replaceAll('-', ' '), of].filter(Boolean).join(' ') || undefined;
