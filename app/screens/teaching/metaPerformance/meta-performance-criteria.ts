import { appBar, arrowBack } from '../../../builders/bars.ts';
import { divider, heading, label } from '../../../builders/objects.ts';
import { screen } from '../../../builders/screen.ts';

const steps = [
  'In order to start using the Meta Performance feature of this app, you will need to follow these steps:\u00a0\n\n\n',
  '1.\u00a0 Add classes that will be participating in Meta Performance by marking them as a Meta Performance class.\u00a0 (Do this by Editing the class)\n\n',
  '2.\u00a0 Enroll students in Meta Performance by one of 3 methods.... 1) Select the classes switch on the Meta Performance page.\u00a0 ',
  'Then check all of the students in the class that will be participating.\u00a0 ',
  '2) Edit each student individually and mark them as a Meta Performance student.\u00a0 \u00a0',
  '3) Have students log into their portal and from their details page, click on the class that will be participating in Meta Performance.\u00a0 ',
  'This will automatically enroll them.\u00a0\n\n\n',
];
const criteria = ['Heart Rate', 'Hydration Notes', 'Stamina Notes', 'Flexibility Notes', 'Nutrition Notes', 'Misc.\u00a0'];

export default screen('metaPerformanceCriteria', () => ({
  top: appBar('Info', arrowBack, ['info-outline']),
  body: [label(steps.join('')), heading('Meta Performance Criteria'), divider, label(criteria.join('\n\n'))],
}));
