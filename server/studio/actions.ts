import type { CustomActions } from '../customActions.ts';
import { addClassStudents } from './actions/addClassStudents.ts';
import { checkInListPdf } from './actions/checkInListPdf.ts';
import { linkClassStudents, unlinkClassStudents } from './actions/classStudents.ts';
import { masterTechPdf } from './actions/masterTechPdf.ts';
import { phoneDigits } from './actions/phoneDigits.ts';
import { programPdf } from './actions/programPdf.ts';

export const actions: CustomActions = Object.fromEntries([
  linkClassStudents,
  unlinkClassStudents,
  phoneDigits,
  addClassStudents,
  masterTechPdf,
  programPdf,
  checkInListPdf,
]);
