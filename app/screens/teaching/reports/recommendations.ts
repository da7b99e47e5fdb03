import { open } from '../../../builders/actions.ts';
import { appBar, arrowBack } from '../../../builders/bars.ts';
import { simpleList } from '../../../builders/lists.ts';
import { nameOf } from '../../../builders/names.ts';
import { screen } from '../../../builders/screen.ts';
import { given, user } from '../../../builders/sources.ts';

export const recommendations = [
  screen('recommendations1', () => ({
    top: appBar('Recommendations 1/2', arrowBack),
    body: simpleList(user.Students, {
      by: student => student.Name,
      paged: true,
      header: 'Select Student',
      each: student => ({
        title: nameOf(student),
        picture: student.Headshot,
        right: { icon: 'keyboard-arrow-right', onPress: open('recommendations2') },
      }),
    }),
  })),
  screen('recommendations2', () => ({
    top: appBar('Recommendations 2/2', arrowBack),
    body: simpleList(given('Students').LinkedClasses, {
      by: c => c.NameOfClassGroup,
      paged: true,
      each: c => ({ title: c.NameOfClassGroup, picture: c.ClassPicture, toggle: c.Recommended }),
    }),
  })),
];
