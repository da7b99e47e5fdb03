import { appBar, arrowBack } from '../../builders/bars.ts';
import { list } from '../../builders/lists.ts';
import { nameOf } from '../../builders/names.ts';
import { captioned, subject } from '../../builders/notes.ts';
import { heading, row } from '../../builders/objects.ts';
import { screen } from '../../builders/screen.ts';
import { given, type RecordOf } from '../../builders/sources.ts';
import { totals, wearer } from './size-parts.ts';

const theClass = given('Classes');

const measures = ({ CostumeSizeName, ShoeSize, BustMeasurement, WaistMeasurement, HipMeasurement, GirthMeasurement }: RecordOf<'Students'>) =>
  [
    [captioned('Costume size', CostumeSizeName), captioned('Bust', BustMeasurement), captioned('Hip', HipMeasurement)],
    [captioned('Shoe size', ShoeSize), captioned('Waist', WaistMeasurement), captioned('Girth', GirthMeasurement)],
  ].map(line =>
    row(
      { alignItems: 'flex-start' },
      line.map(one => ({ ...one, layout: { flex: 1 } })),
    ),
  );

export default screen('classCostumeSizes', () => ({
  top: appBar('Costume Sizes', arrowBack),
  body: [
    subject(theClass.ClassPicture, theClass.NameOfClassGroup),
    totals('CostumeSizes', size => theClass.Students.where(student => [student.CostumeSize.is(size)]).count, { paged: true }),
    heading(theClass.Students.counted('student', 'students')),
    list(theClass.Students, { by: student => student.LastName, gap: 0, each: student => wearer(nameOf(student), student, measures(student)) }),
  ],
}));
