import { update } from '../../builders/actions.ts';
import { appBar, arrowBack } from '../../builders/bars.ts';
import { openFinished } from '../../builders/finished.ts';
import { editForm } from '../../builders/form.ts';
import { outlined } from '../../builders/library.ts';
import { caption, centred } from '../../builders/objects.ts';
import { screen } from '../../builders/screen.ts';
import { all, given, user } from '../../builders/sources.ts';

const theClass = given('Classes');
/** With the one who is linked, also when they are no longer staff: the form would keep somebody whom it doesn't show. */
const staff = all('Users')
  .where(u => [[u.CompanyCode.is(user.CompanyCode), u.IsStaff.isTrue], [u.is(theClass.InstructorsWithUserAccounts)]])
  .by(u => u.FullName);
const goOn = openFinished('classOverview');

export default screen('linkInstructor', () => ({
  top: appBar('Link Instructor', arrowBack),
  body: [
    caption('Please link your instructors to their class.\u00a0 This will enable them to receive notifications regarding their notes.'),
    editForm(theClass, {
      called: 'link',
      fields: [['InstructorsWithUserAccounts', { from: staff, shown: 'FullName', placeholder: 'Select instructors...' }]],
      hidden: { Studio: user.Studio },
      submit: ['LINK INSTRUCTOR', update(theClass, { NameOfInstructor: [theClass.InstructorsWithUserAccounts.FullName] }), goOn],
    }),
    centred('OR', { fontSize: 18 }),
    caption('Manually enter name of Instructor.\u00a0 This will not enable notifications of their notes.'),
    editForm(theClass, { called: 'name', fields: ['NameOfInstructor'], hidden: { Studio: user.Studio }, submit: ['INPUT MANUALLY', goOn] }),
    outlined('add later', goOn, {
      primaryColor: '@text',
      shadow: false,
      sizing: 'medium',
      border: { borderColor: '@primaryDark', borderStyle: 'solid', borderWidth: 1 },
    }),
  ],
}));
