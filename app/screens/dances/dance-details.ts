import { type Actions, open } from '../../builders/actions.ts';
import { icon } from '../../builders/library.ts';
import { simpleList } from '../../builders/lists.ts';
import { captioned, detail, link } from '../../builders/notes.ts';
import { heading, label, row, when } from '../../builders/objects.ts';
import type { Pieces } from '../../builders/pieces.ts';
import { type Amount, given, type Words } from '../../builders/sources.ts';
import { countedProp } from '../../builders/subjects.ts';
import type { ScreenKey } from '../../registry/screen-keys.ts';

const dance = given('Dances');
/** Opens at a tap. Its caption stays when there is nothing to open. */
const opens = (name: string, address: Words, text?: Words) => [when(address.isEmpty, captioned(name, '')), link(name, address, text)];
const songs = [detail('Second music title', [dance.MusicTitle2]), detail('Third music title', [dance.MusicTitle3])];

const costumes = simpleList(dance.Costumes, {
  paged: true,
  each: costume => ({ title: costume.Description, titleRows: 2, picture: costume.Photo }),
  quiet: true,
  empty: 'No costumes so far',
});
const props = (tap?: Actions) =>
  simpleList(dance.Props, {
    paged: true,
    each: prop => ({
      title: countedProp(prop),
      titleRows: 2,
      picture: prop.Photo,
      tap,
      right: tap && { icon: 'chevron-right' },
    }),
    quiet: true,
    empty: 'No props so far',
  });

interface Options {
  /** Each part has the way to where it is edited. */
  readonly editable?: boolean;
  readonly moreMusic?: Pieces;
  readonly tapProp?: Actions;
}
/** What is known of a dance. */
export function danceDetails({ editable, moreMusic = songs, tapProp }: Options = {}): Pieces {
  const part = (title: string, editor: ScreenKey, count?: Amount) =>
    row(
      { marginTop: 8 },
      { ...heading(count ? [`${title}: `, count.grouped] : title), layout: { flex: 1 } },
      editable ? icon('edit', { label: `Edit ${title.toLowerCase()}`, onPress: open(editor) }) : [],
    );
  return [
    part('Main details', 'danceEditMainDetails'),
    captioned('Choreographer', dance.Choreographer),
    part('Music', 'danceEditMusic'),
    captioned('Music title', dance.MusicTitle1),
    moreMusic,
    part('Costumes', 'danceEditCostumes', dance.Costumes.count),
    costumes,
    part('Props', 'danceEditProps', dance.Props.count),
    props(tapProp),
    part('Tech sheet', 'editTechForm'),
    when(dance.TechSheetIsCompleted.isTrue, label('Completed')),
    when(dance.TechSheetIsCompleted.isFalse, label('Not completed yet')),
    part('Miscellaneous', 'danceEditMisc'),
    captioned('Hairstyle', dance.Hairstyle),
    opens('Video link', dance.VideoLink),
    opens('Video file', dance.VideoUpload.address, dance.VideoUpload.filename),
    opens('Miscellaneous file', dance.MiscellaneousFile.address, dance.MiscellaneousFile.filename),
    opens('Miscellaneous link', dance.MiscLink),
  ];
}
