import type { StarRating } from '../../star-rating/src/StarRating/StarRating.tsx';
import { branding, shade } from '../../tokens.ts';
import { kept, type States } from '../sample.ts';

const colors = { activeColor: branding.primary, inactiveColor: shade.edge };

export default {
  'Two and a half': { ...colors, rating: 2.5 },
  'Can be changed': { ...colors, editable: true, ratingEditable: kept(3), starSize: 32 },
  'Icons of its own': { ...colors, rating: 2.5, iconType: 'custom', setIcon: 'favorite', unsetIcon: 'favorite-border' },
} satisfies States<typeof StarRating>;
