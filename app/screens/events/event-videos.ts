import { back } from '../../builders/actions.ts';
import { appBar, arrowBack } from '../../builders/bars.ts';
import { editForm } from '../../builders/form.ts';
import { list } from '../../builders/lists.ts';
import { captioned, link } from '../../builders/notes.ts';
import { caption, column, label, orElse, round, row, underline, when } from '../../builders/objects.ts';
import { only } from '../../builders/roles.ts';
import { screen } from '../../builders/screen.ts';
import { given, ownStudio, startOfDay, user } from '../../builders/sources.ts';

export const eventVideoLink = screen('eventVideoLink', () => ({
  top: appBar('Event Video Link', arrowBack),
  body: editForm(given('Events'), { fields: ['URLLinkToVideo'], hidden: { Studio: user.Studio }, submit: ['UPDATE EVENT', back] }),
}));

export const allEventVideos = screen('allEventVideos', () => ({
  top: appBar('All Event Videos', arrowBack),
  body: [
    only('admins', caption('To edit link, go through to the Event set up page.')),
    list('Events', {
      where: event => [ownStudio(event), event.StartDateTime.after(startOfDay(-30)), event.StartDateTime.before(startOfDay())],
      by: event => event.StartDateTime,
      newestFirst: true,
      paged: true,
      polled: true,
      each: ({ CoverPhoto, NameOfEvent, URLLinkToVideo: address }) => [
        row(
          { alignItems: 'flex-start', gap: 12, paddingBottom: 8 },
          round(orElse(CoverPhoto, 'noCover'), 48),
          column(
            { flex: 1, gap: 4 },
            label(NameOfEvent, { fontWeight: '600' }),
            when(address.isEmpty, captioned('Video Link:', 'No video')),
            link('Video Link:', address),
          ),
        ),
        underline(60),
      ],
      empty: 'No events in the last 30 days',
    }),
  ],
}));
