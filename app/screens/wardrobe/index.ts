import type { Screen } from '../../builders/screen.ts';
import classCostumeSizes from './class-costume-sizes.ts';
import { classLinks, manageClassPlaylist } from './class-links.ts';
import { closetForms } from './closet-forms.ts';
import { closetLists } from './closet-lists.ts';
import { danceInfoCostumeView, viewProp } from './costume-and-prop-views.ts';
import { danceItems } from './dance-items.ts';
import { addLink, editLink, links, linksDisplayed } from './links.ts';
import { musicPlayers } from './music-players.ts';
import performerMeasurements from './performer-measurements.ts';
import { dancePropDetailAdd, propDetailsViews } from './prop-details.ts';
import studioTShirtSizes from './studio-t-shirt-sizes.ts';
import { tShirtSizes } from './t-shirt-sizes.ts';

export default [
  // Costumes, props and music of the whole studio
  ...closetLists,
  ...closetForms,
  danceInfoCostumeView,
  viewProp,
  ...musicPlayers,
  // Costumes and props of a dance
  ...danceItems,
  ...propDetailsViews,
  dancePropDetailAdd,
  // Sizes
  performerMeasurements,
  ...tShirtSizes,
  classCostumeSizes,
  studioTShirtSizes,
  // Links
  links,
  addLink,
  editLink,
  linksDisplayed,
  manageClassPlaylist,
  ...classLinks,
] satisfies readonly Screen[];
