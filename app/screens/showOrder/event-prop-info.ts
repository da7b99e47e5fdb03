import { appBar, arrowBack } from '../../builders/bars.ts';
import { colors } from '../../builders/colors.ts';
import { list } from '../../builders/lists.ts';
import { caption, label, picture, row, section, when } from '../../builders/objects.ts';
import { screen } from '../../builders/screen.ts';
import { given } from '../../builders/sources.ts';

const entry = given('ShowOrderEntries');

export default screen('eventPropInfo', () => ({
  top: appBar('Event Prop Info', arrowBack),
  body: [
    picture(entry.Dance.Photo, { height: 210, marginTop: -16, marginHorizontal: -16 }, { imageResize: 'contain' }),
    label(entry.DanceName, { fontSize: 20, fontWeight: '700' }),
    caption('Props\u00a0'),
    list(entry.Dance.Props, {
      each: ({ Quantity, Title, BackstageLocation: side, Comment, AdditionalDetails }) =>
        section(
          { borderColor: colors.line, borderWidth: 1, borderRadius: 4 },
          { gap: 4, padding: 12 },
          row({ alignItems: 'flex-start' }, label([Quantity.grouped, '\u00a0-']), label(Title, { fontWeight: '700' }, { flex: 1 })),
          when(side.is('R'), label('SR', { color: colors.danger, fontWeight: '700' })),
          when(side.is('L'), label('SL', { color: colors.danger, fontWeight: '700' }, { marginLeft: 28 })),
          label(Comment),
          label(AdditionalDetails),
        ),
    }),
  ],
}));
