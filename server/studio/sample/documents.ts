import type { Draft } from './draft.ts';
import type { File } from './teaching.ts';

export interface Files {
  readonly script: File;
  readonly program: File;
  readonly cues: File;
}

/** What people read about a show: its scripts, and everything else. */
export function addDocuments(draft: Draft, show: { readonly Event: number; readonly Studio: number }, { script, program, cues }: Files) {
  const add = (values: Parameters<typeof draft.add<'Documents'>>[1]) => draft.add('Documents', { ...values, ...show });
  add({ Title: 'Script', Document: script, Comment: `File:\u00a0${script.filename}`, Hidden: true });
  add({ Title: "The narrator's lines", ExternalURL: 'https://texts.example/narrator', UsesExternalURL: true, Hidden: true });
  add({ Title: 'Parking at the theater', ExternalURL: 'https://lakeside.example/parking', UsesExternalURL: true });
  add({ Title: 'Program text', Document: program });
  add({ Title: 'Lighting cues', Document: cues });
}
