import { open } from '../../../builders/actions.ts';
import { appBar, arrowBack } from '../../../builders/bars.ts';
import { editForm } from '../../../builders/form.ts';
import { screen } from '../../../builders/screen.ts';
import { given, user } from '../../../builders/sources.ts';
import { submitLook } from '../submit-look.ts';

export const placements = ['AdvanceToNextLevel', 'RemainAtCurrentLevel', 'MoveToLowerLevel', 'NoRecommendationAtThisTime'] as const;

export const placementRecommendation = screen('placementRecommendation', () => ({
  top: appBar('Placement', arrowBack),
  body: editForm(given('ProgressReports'), {
    fields: placements,
    hidden: { Student: given('Students'), Class: given('Classes'), Author: user, Studio: user.Studio },
    submit: ['UPDATE PROGRESS REPORT', open('progressReportView2')],
    submitLook,
  }),
}));
