import type { Screen } from '../../builders/screen.ts';
import { eventClassesSelect, eventDancesSelect } from './choose.ts';
import dancePerformersList from './dance-performers-list.ts';
import { eventDanceRoster, participantsFullList } from './dance-roster.ts';
import eventAllStudents from './event-all-students.ts';
import eventClassPerformersSelect from './event-class-performers-select.ts';
import { eventClasses, eventDances } from './event-classes-and-dances.ts';
import eventDanceClassPerformers from './event-dance-class-performers.ts';
import { eventDancesMusic, eventMusic } from './event-music.ts';
import { finishAddingClasses, finishAddingStudents, finishCards } from './finish-steps.ts';
import { modifyCards } from './modify-steps.ts';
import { musicPlayers } from './music-players.ts';
import { notices } from './notices.ts';
import { rosterCards } from './roster-cards.ts';

export default [
  // Who and what takes part
  eventClassesSelect,
  eventClassPerformersSelect,
  eventAllStudents,
  eventDancesSelect,
  eventClasses,
  eventDances,
  // The dance roster
  participantsFullList,
  eventDanceRoster,
  eventDanceClassPerformers,
  dancePerformersList,
  ...rosterCards,
  // Its steps, finished and opened again
  finishAddingClasses,
  finishAddingStudents,
  ...finishCards,
  ...modifyCards,
  ...notices,
  // Music
  eventMusic,
  eventDancesMusic,
  ...musicPlayers,
] satisfies readonly Screen[];
