import { open } from '../../../builders/actions.ts';
import { appBar } from '../../../builders/bars.ts';
import { editForm } from '../../../builders/form.ts';
import { screen } from '../../../builders/screen.ts';
import { given, user } from '../../../builders/sources.ts';
import { submitLook } from '../submit-look.ts';
import { toClassReports } from './finished.ts';

export const placements = ['AdvanceToNextLevel', 'RemainAtCurrentLevel', 'MoveToLowerLevel', 'NoRecommendationAtThisTime'] as const;

export const placementRecommendation = screen('placementRecommendation', () => ({
  // Beneath lies the form, empty by now: whoever filled it in again would write a second report.
  top: appBar('Placement', ['arrow-back', toClassReports]),
  body: editForm(given('ProgressReports'), {
    fields: placements,
    hidden: { Student: given('Students'), Class: given('Classes'), Author: user, Studio: user.Studio },
    submit: ['UPDATE PROGRESS REPORT', open('progressReportView2')],
    submitLook,
  }),
}));
