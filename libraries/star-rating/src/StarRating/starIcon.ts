interface Look {
  readonly iconType?: string;
  readonly setIcon?: string;
  readonly unsetIcon?: string;
}

/** How a star looks of which this much is left of the rating. Icons of the screen's own know no halves. */
export function starIcon(left: number, { iconType, setIcon, unsetIcon }: Look) {
  const own = left >= 0.5 ? setIcon : unsetIcon;
  if (iconType !== 'star' && own) return { icon: own, set: left >= 0.5 };
  return { icon: left > 0.5 ? 'star' : left > 0 ? 'star-half' : 'star-border', set: left > 0 };
}
