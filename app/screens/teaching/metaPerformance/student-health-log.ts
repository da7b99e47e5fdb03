import { back, open } from '../../../builders/actions.ts';
import { appBar, arrowBack } from '../../../builders/bars.ts';
import { colors } from '../../../builders/colors.ts';
import { createForm } from '../../../builders/form.ts';
import { button } from '../../../builders/library.ts';
import { list } from '../../../builders/lists.ts';
import { nameOf } from '../../../builders/names.ts';
import { subject } from '../../../builders/notes.ts';
import { caption, heading, label, section, when } from '../../../builders/objects.ts';
import { screen } from '../../../builders/screen.ts';
import { given, now, type RecordOf, startOfDay, user } from '../../../builders/sources.ts';
import { submitLook } from '../submit-look.ts';

const student = given('Students');

const entry = (one: RecordOf<'HealthLogEntries'>) =>
  section(
    { borderColor: colors.line, borderWidth: 1, borderRadius: 4 },
    { gap: 4, padding: 12 },
    label(['Date:\u00a0', one.DateTime.as('absoluteDatetime')], { fontWeight: '700' }),
    label(['Heart Rate:\u00a0', one.HeartRate]),
    label(['Hydration Notes:\u00a0', one.HydrationNotes]),
    label(['Stamina Notes:\u00a0', one.StaminaNotes]),
    label(['Flexibility Notes:\u00a0', one.FlexibilityNotes]),
    label(['Nutrition Notes:\u00a0', one.NutritionNotes]),
    label(['Misc. Notes:\u00a0', one.Misc]),
    label(['Recommendation:\u00a0\n\n', one.Recommendations, '\n']),
  );

export const studentHealthLog = screen('studentHealthLog', () => ({
  top: appBar('Student Health Log ', ['arrow-back', open('metaPerformance')]),
  body: [
    subject(student.Headshot, nameOf(student)),
    button('Add recommendation', open('metaPerformanceRecommendation')),
    heading('Meta Performance Logs:'),
    when(student.HealthLogEntries.count.is(0), caption('No Meta Performance logs at this time.')),
    list(student.HealthLogEntries, { where: one => [one.DateTime.after(startOfDay(-30))], by: one => one.DateTime, newestFirst: true, each: entry }),
  ],
}));

export const metaPerformanceRecommendation = screen('metaPerformanceRecommendation', () => ({
  top: appBar('MP Recommendation', arrowBack),
  body: createForm('HealthLogEntries', {
    fields: [['Recommendations', { required: true, multiline: true }]],
    hidden: { Student: student, LoggedBy: user, DateTime: now },
    submit: ['RECOMMENDATION', back],
    submitLook,
  }),
}));
