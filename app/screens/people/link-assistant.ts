import { back, update } from '../../builders/actions.ts';
import { appBar, arrowBack } from '../../builders/bars.ts';
import { dropdown } from '../../builders/inputs.ts';
import { button } from '../../builders/library.ts';
import { label } from '../../builders/objects.ts';
import { screen } from '../../builders/screen.ts';
import { all, given, selected, user } from '../../builders/sources.ts';

const theClass = given('Classes');
/** With the one who is linked, also when they are no assistant any more: the form would keep somebody whom it doesn't show. */
const assistants = all('Users')
  .where(u => [[u.Studio.OrganizationCode.is(user.CompanyCode), u.IsAssistant.isTrue], [u.is(theClass.Assistant)]])
  .by(u => u.FullName);
const advice = [
  'Please link your assistant to their class.\u00a0 This will enable them to receive notifications regarding their notes.',
  'If no users are available in this list, go to Admitting to assign them as an assistant.',
];

export default screen('linkAssistant', () => ({
  top: appBar('Link Assistant', arrowBack),
  body: [
    label(advice.join('\n\n')),
    dropdown('assistant', assistants, { shown: 'FullName', placeholder: 'Select...', chosen: theClass.Assistant }),
    button('Link Assistant', [update(theClass, { Assistant: selected('Users', 'assistant') }), back]),
  ],
}));
