import { open, remove, update } from '../../../builders/actions.ts';
import { appBar, arrowBack } from '../../../builders/bars.ts';
import { createForm, editForm, type FormOptions } from '../../../builders/form.ts';
import { danger } from '../../../builders/library.ts';
import { nameOf } from '../../../builders/names.ts';
import { centred, column, headline, when } from '../../../builders/objects.ts';
import type { Pieces } from '../../../builders/pieces.ts';
import { screen } from '../../../builders/screen.ts';
import { given, today, user } from '../../../builders/sources.ts';
import type { ScreenKey } from '../../../registry/screen-keys.ts';
import { submitLook } from '../submit-look.ts';
import { toClassReports } from './finished.ts';

const [report, student, theClass] = [given('ProgressReports'), given('Students'), given('Classes')];
export const ratings = [
  'AttendanceRating',
  'ClassroomEtiquetteRating',
  'FlexibilityRating',
  'TechniqueRating',
  'StagePresenceRating',
  'Terminology',
  'Musicality',
] as const;
const place = open('placementRecommendation');

const fields = (isRequired: (rating: string) => boolean, ofMusicality?: { readonly placeholder: string }): FormOptions<'ProgressReports'>['fields'] => [
  ...ratings.map(rating => [rating, { required: isRequired(rating), ...(rating === 'Musicality' && ofMusicality) }] as const),
  'ReportComments',
];
const reportForm = (key: ScreenKey, title: string, ...form: Pieces[]) =>
  screen(key, () => ({
    top: appBar(title, arrowBack),
    body: [
      column(
        { gap: 4 },
        headline(nameOf(student)),
        centred(theClass.NameOfClassGroup, { fontWeight: '700' }),
        centred('Scores based on a scale of 1-5.\u00a0\n5 being the highest.\n', { fontSize: 12, fontWeight: '500' }),
      ),
      form,
    ],
  }));

/** Names as they are now: a report keeps them when its class is renamed or gone. */
const names = { NameOfClass: [theClass.NameOfClassGroup], Instructor: [theClass.NameOfInstructor] };

export const reportForms = [
  reportForm(
    'createProgressReport',
    'Create Progress Report ',
    createForm('ProgressReports', {
      fields: fields(() => true, { placeholder: 'Enter musicality rating...' }),
      hidden: { Student: student, Class: theClass, Studio: user.Studio, NameOfStudent: nameOf(student), ReportDate: today, ...names },
      submit: ['CREATE PROGRESS REPORT', place],
      submitLook,
    }),
  ),
  reportForm(
    'editProgressReport',
    'Edit Progress Report',
    editForm(report, {
      fields: fields(rating => rating === 'ClassroomEtiquetteRating'),
      hidden: { Student: report.Student, Class: report.Class, Author: user },
      submit: ['UPDATE PROGRESS REPORT', when(theClass.NameOfClassGroup.hasValue, update(report, names)), place],
      submitLook,
    }),
    danger('DELETE', [remove(report), toClassReports], { type: 'outlined', icon: 'delete' }),
  ),
];
