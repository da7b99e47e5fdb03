import { open } from '../../builders/actions.ts';
import { appBar, close } from '../../builders/bars.ts';
import { button } from '../../builders/library.ts';
import { centred, label } from '../../builders/objects.ts';
import { screen } from '../../builders/screen.ts';
import { given } from '../../builders/sources.ts';

const advice = [
  'Select "Manage Dances" if you are needing to either attach or detach a dance to this class.',
  'If your dance is not already created, you will need to create a new dance from the "All Dances" screen.\u00a0 Access through "Dances" on your Staff page.',
];

export default screen('staffDanceSelection', () => ({
  statusBar: 'dark',
  top: appBar('Manage Class Dance', close, undefined, { backgroundColor: '@background', color: '@text' }),
  body: [
    centred(['Class:\u00a0', given('Classes').NameOfClassGroup], { fontSize: 20, fontWeight: '500' }),
    label(advice.join('\n\n'), { fontWeight: '500', color: 'rgba(117, 117, 117, 1)' }),
    button('Manage Dances', open('manageClassDances')),
  ],
}));
