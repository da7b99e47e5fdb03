import { type Action, type Actions, create, update, type Values } from './actions.ts';
import { type Amount, created, given, type Phrase, user } from './sources.ts';

const event = given('Events');
const job = created('Jobs');

/** In quotes. */
export const eventName = ['"', event.NameOfEvent, '"'] as const;

type Run = (ids: { readonly event: Amount; readonly job: Amount }) => Action;
const ids = { event: event.ID, job: job.ID };
/** The record by which the job console follows what the server does. */
export const createJob = (Name: Phrase, more?: Values<'Jobs'>) =>
  create('Jobs', { Name, Kind: 'EVENT', Event: event, Count: 1, Status: 'In Progress', User: user, Studio: user.Studio, ...more });

/** Lets the server work on the event, and the job console tell how that went. What follows runs once it has succeeded. */
export const startJob = (name: string, run: Run, ...then: Actions[]): Actions => [createJob([name, ...eventName]), run(ids), then];
/** The same, with a key by which a screen finds the job that its user has started last. */
export const startKeyedJob = (name: string, key: Phrase, run: Run, ...then: Actions[]): Actions => [
  createJob([name, ...eventName], { JobKey: key }),
  update(user, { CurrentJobKey: key }),
  run(ids),
  then,
];
