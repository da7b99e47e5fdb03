import { back, update } from '../../builders/actions.ts';
import { appBar, close } from '../../builders/bars.ts';
import { editForm, required } from '../../builders/form.ts';
import { nameOf } from '../../builders/names.ts';
import { screen } from '../../builders/screen.ts';
import { all, given, now, user } from '../../builders/sources.ts';

const student = given('Students');
const costumeSizes = all('CostumeSizes').by(size => size.SortNumber);
const shirtSizes = all('TShirtSizes').by(size => size.SortNumber);

export default screen('performerMeasurements', () => ({
  top: appBar([...nameOf(student), '\n'], close),
  body: editForm(student, {
    fields: [
      'BustMeasurement',
      'WaistMeasurement',
      'HipMeasurement',
      'GirthMeasurement',
      'ShoeSize',
      ['CostumeSize', { from: costumeSizes, shown: 'Name', placeholder: 'Select costume size...', ...required }],
      ['TShirtSize', { from: shirtSizes, shown: 'Name', placeholder: 'Select t-shirt size...' }],
    ],
    hidden: { Studio: user.Studio, MeasurementsUpdated: now },
    submit: ['SAVE CHANGES', update(student, { CostumeSizeName: [student.CostumeSize.Name], TShirtSizeName: [student.TShirtSize.Name] }), back],
  }),
}));
