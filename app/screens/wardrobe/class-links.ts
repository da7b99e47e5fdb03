import { back, open } from '../../builders/actions.ts';
import { appBar, arrowBack } from '../../builders/bars.ts';
import { editForm, type FormOptions, required } from '../../builders/form.ts';
import { icon } from '../../builders/library.ts';
import { column, divider, label, orElse, picture, row, when } from '../../builders/objects.ts';
import { screen } from '../../builders/screen.ts';
import { given } from '../../builders/sources.ts';
import type { ScreenKey } from '../../registry/screen-keys.ts';

const theClass = given('Classes');
const { LinkToClassPlaylist: playlist } = theClass;

export const manageClassPlaylist = screen('manageClassPlaylist', () => ({
  top: appBar('Manage Class Playlist ', arrowBack),
  body: [
    column({ marginTop: -16, marginHorizontal: -16 }, picture(orElse(theClass.ClassPicture, 'noCover'), { width: '100%', aspectRatio: 1024 / 500 })),
    divider,
    row(
      { minHeight: 44 },
      label('Link 1', {}, { flex: 1 }),
      when(playlist.hasValue, icon('edit', { onPress: open('editClassLink') })),
      when(playlist.isEmpty, icon('add', { onPress: open('addLinkToClassPlaylist') })),
    ),
    divider,
  ],
}));

/** The class stays in the studio that it was opened with. */
const classForm = (key: ScreenKey, title: string, text: string, fields: FormOptions<'Classes'>['fields']) =>
  screen(key, () => ({
    top: appBar(title, arrowBack),
    body: editForm(theClass, { fields, hidden: { Studio: given('Studios') }, submit: [text, back] }),
  }));

export const classLinks = [
  classForm('addLinkToClassPlaylist', 'Add link to Class Playlist', 'ADD LINK TO CLASS PLAYLIST', [['LinkToClassPlaylist', required]]),
  classForm('editClassLink', 'Edit Class Link', 'UPDATE CLASSES/GROUP', ['LinkToClassPlaylist']),
  classForm('videoLinks', 'Video Links', 'UPDATE CLASSES/GROUP', [
    ['LinkToVideo', required],
    ['VideoLink', required],
  ]),
];
