import { info } from '../../builders/notes.ts';
import { label } from '../../builders/objects.ts';
import { given, type Phrase } from '../../builders/sources.ts';

const dance = given('Dances');

/** Tells above a form or a list which dance it is about, and what to do there. */
export const advice = (text: Phrase) => [label(dance.NameOfDance, { fontSize: 18, fontWeight: '700' }), info(text)];
