import type { Screen } from '../../builders/screen.ts';
import browseAllDances from './browse-all-dances.ts';
import { danceChoreographyNotes, editChoreography } from './choreography-notes.ts';
import { danceClasses, dancePerformers } from './classes-and-performers.ts';
import { costumesAndProps } from './costumes-and-props.ts';
import danceDelete from './dance-delete.ts';
import { danceForms } from './dance-forms.ts';
import { adminAllDances, staffAllDances } from './dance-lists.ts';
import { danceDetailsReview, danceInfoWithEvents } from './dance-reviews.ts';
import { adminDanceView, danceView, staffDanceView } from './dance-views.ts';
import { deleteAll } from './delete-all.ts';
import { danceLineUpOrder, editDanceLineUpOrder, lineupComplete } from './line-up.ts';
import { danceCreate1, danceEditMainDetails } from './main-details.ts';
import { selectDancePerformersByClass, selectDancePerformersByClass2 } from './select-performers.ts';

export default [
  adminAllDances,
  staffAllDances,
  browseAllDances,
  danceView,
  staffDanceView,
  adminDanceView,
  // Creation and editing
  danceCreate1,
  danceEditMainDetails,
  ...danceForms,
  ...costumesAndProps,
  danceDetailsReview,
  danceInfoWithEvents,
  danceDelete,
  ...deleteAll,
  // Who performs, and from where
  dancePerformers,
  danceClasses,
  selectDancePerformersByClass,
  selectDancePerformersByClass2,
  danceLineUpOrder,
  editDanceLineUpOrder,
  lineupComplete,
  danceChoreographyNotes,
  editChoreography,
] satisfies readonly Screen[];
