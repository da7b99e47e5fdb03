import { join } from 'node:path';
import { app as definition } from '../../app/registry/app.ts';
import { schema } from '../../app/registry/schema.ts';
import { type ServerOptions, startServer } from '../start.ts';
import { actions } from './actions.ts';
import { failInterrupted } from './interrupted.ts';
import { fieldId } from './keys.ts';
import { sendSecondReminders } from './reminders.ts';
import { rules } from './rules.ts';
import { sample } from './sample/sample.ts';
import { upkeep } from './upkeep.ts';

/** At the door children are looked for by their names. */
const orders = { [schema.EventPerformers.id]: [fieldId('EventPerformers', 'LastName'), fieldId('EventPerformers', 'FirstName')] };

interface StudioOptions extends Pick<ServerOptions, 'port' | 'data' | 'web'> {
  /** Of each sample studio. With none of them there are accounts and nothing else. */
  readonly students?: number;
}

/** The server of the studio app, with sample data when it starts for the first time. */
export const startStudio = ({ students, ...options }: StudioOptions = {}) => {
  const data = process.env.DATA || join(import.meta.dirname, '../../.work/data');
  return startServer({
    definition,
    orders,
    rules,
    upkeep,
    actions,
    atStart: failInterrupted,
    everyMinute: sendSecondReminders,
    records: uploads => sample(uploads, students),
    data,
    ...options,
  });
};
