import { appBar, close, lightBar } from '../../builders/bars.ts';
import { captioned } from '../../builders/notes.ts';
import { column, picture, when } from '../../builders/objects.ts';
import type { Pieces } from '../../builders/pieces.ts';
import { screen } from '../../builders/screen.ts';
import { given, type Value } from '../../builders/sources.ts';
import type { ScreenKey } from '../../registry/screen-keys.ts';

const [costume, prop] = [given('Costumes'), given('Props')];

/** To look at, and not to change. */
const view = (key: ScreenKey, title: string, photo: Value<'image'>, ...details: Pieces[]) =>
  screen(key, () => ({
    top: appBar(title, close, undefined, lightBar),
    body: [column({ marginTop: -16, marginHorizontal: -16 }, picture(photo, { width: '100%', aspectRatio: 4 / 3 }, { imageResize: 'contain' })), details],
  }));

export const danceInfoCostumeView = view(
  'danceInfoCostumeView',
  'View Costume',
  costume.Photo,
  captioned('Costume description', costume.Description),
  captioned('Shoes', costume.Shoes),
  captioned('Tights', costume.Tights),
  captioned('Accessories', costume.Accessories),
  when(costume.Hairstyle.hasValue, captioned('Hairstyle', costume.Hairstyle)),
  when(costume.Hairstyle.isEmpty, captioned('Hairstyle', costume.Dance.Hairstyle)),
  captioned('Miscellaneous', costume.Misc),
);

export const viewProp = view(
  'viewProp',
  'View Prop',
  prop.Photo,
  captioned('Prop title', prop.Title),
  captioned('Quantity', prop.Quantity.grouped),
  captioned('Details', prop.AdditionalDetails),
);
