import { createContext } from 'react';

/** What a form does for the inputs in it. */
export const FormContext = createContext<{ readonly submit: () => void } | undefined>(undefined);
