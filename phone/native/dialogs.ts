import type { Alert, Parts } from './parts.ts';

type Done = (...given: any[]) => void;
type Button = readonly [id: string | number, words?: string];
const androidButtons = { buttonPositive: -1, buttonNegative: -2, buttonNeutral: -3 };

/** Questions, and Android's calendar. */
export function createDialogs(parts: Parts) {
  const show = ({ title }: { title: string }, buttons: readonly Button[], canCancel: boolean, answer: (id: Button[0]) => void) => {
    const shown = buttons.filter(([, words]) => words);
    const press = (words: string) => answer(shown.find(button => button[1] === words)![0]);
    parts.alerts.push({ title, canCancel, buttons: shown.map(([, words]) => words!), press } satisfies Alert);
  };
  return {
    AlertManager: {
      alertWithArgs: (alert: any, done: Done) =>
        show(alert, (alert.buttons ?? []).flatMap(Object.entries), alert.cancelButtonKey !== undefined, id => done(id, '')),
    },
    DialogManagerAndroid: {
      getConstants: () => ({ buttonClicked: 'buttonClicked', dismissed: 'dismissed', ...androidButtons }),
      showAlert: (alert: any, _fail: Done, done: Done) =>
        show(
          alert,
          Object.entries(androidButtons).map(([name, id]) => [id, alert[name]]),
          alert.cancelable,
          id => done('buttonClicked', id),
        ),
    },
    RNCDatePicker: { open: () => new Promise(done => (parts.closeCalendar = done)), dismiss: async () => true },
  };
}
