import { appBar, arrowBack } from '../../builders/bars.ts';
import { searchBox, simpleList } from '../../builders/lists.ts';
import { namesOf } from '../../builders/names.ts';
import { screen } from '../../builders/screen.ts';
import { given } from '../../builders/sources.ts';
import { performerWithRoom } from './performers.ts';

export default screen('eventPerformersBackstage', () => ({
  top: appBar('All Performers', arrowBack),
  body: [
    searchBox('Enter Text'),
    simpleList(given('Events').EventPerformers, {
      search: namesOf,
      by: performer => performer.LastName,
      paged: true,
      each: performerWithRoom,
      empty: 'No performers so far',
    }),
  ],
}));
