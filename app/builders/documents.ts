import { openLink } from './actions.ts';
import { outlined } from './library.ts';
import { when } from './objects.ts';
import { Words } from './sources.ts';

/** Where a document lies that the server has made: a record knows only the name of its file. */
export const placeOf = ({ source }: Words) => new Words('text', { ...source, isUploadURL: true });

/** A document that the server has made, whose place a record knows. It opens at a tap, and isn't there before. */
export const madeDocument = (text: string, file: Words) => when(file.hasValue, outlined(text, openLink(placeOf(file)), { icon: 'picture-as-pdf' }));
