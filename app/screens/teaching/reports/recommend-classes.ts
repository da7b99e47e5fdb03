import { adding, back, removing, update } from '../../../builders/actions.ts';
import { appBar, arrowBack, tabBar } from '../../../builders/bars.ts';
import { simpleList } from '../../../builders/lists.ts';
import { screen } from '../../../builders/screen.ts';
import { given, ownStudio, type RecordOf } from '../../../builders/sources.ts';

const student = given('Students');
const byName = { by: (c: RecordOf<'Classes'>) => c.NameOfClassGroup, paged: true } as const;

/** Whoever is recommended for a class is in it at once. */
const recommendation = (c: RecordOf<'Classes'>) => ({
  toggle: student.Classes.linked(c),
  onToggle: {
    on: update(student, { RecommendingClasses: adding(given('Classes')), RecommendedClasses: adding(c), LastRecommendedClass: c }),
    off: update(student, { RecommendedClasses: removing(c) }),
  },
});

export default screen('recommendClasses', () => ({
  top: appBar('Recommend Classes ', arrowBack),
  body: [
    simpleList('Classes', {
      ...byName,
      called: 'all-classes',
      where: c => [ownStudio(c)],
      header: 'All Classes',
      each: c => ({ title: c.NameOfClassGroup, picture: c.ClassPicture, ...recommendation(c) }),
    }),
    simpleList(student.RecommendedClasses, {
      ...byName,
      called: 'recommended-classes',
      header: 'Recommended Classes\u00a0',
      each: c => ({ title: c.NameOfClassGroup, picture: c.ClassPicture }),
      quiet: true,
      empty: 'No recommended classes at this time.',
    }),
  ],
  bottom: tabBar([['Update', 'fact-check', back]]),
}));
