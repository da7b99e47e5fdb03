import { type CSSProperties, useEffect, useRef, useSyncExternalStore } from 'react';
import type { Branding } from '../../definition/app.ts';
import type { AlertButton } from './alert.ts';
import { closeAlert, getAlert, subscribe } from './alert.web.ts';
import { belongsToAnother } from './doubleTap.ts';

const plain = { primary: '#333', background: '#fff', text: '#222', heading: 'System', body: 'System' };
const DANGER = '#D52626';

/** Draws the alerts of the app, above everything else. */
export function AlertHost({ branding = plain as Branding }: { readonly branding?: Branding }) {
  const shown = useSyncExternalStore(subscribe, getAlert, getAlert);
  const dialog = useRef<HTMLDialogElement>(null);
  const pressed = useRef<EventTarget>(null);
  useEffect(() => {
    if (shown) dialog.current?.showModal();
  }, [shown]);
  if (!shown) return null;

  const { title, message, buttons } = shown;
  const answer = (button?: AlertButton) => {
    // Gives the focus back to where it was, which a dialog that only disappears doesn't.
    dialog.current?.close();
    closeAlert(shown);
    button?.onPress?.();
  };
  // Whoever turns away from a question has chosen its "Cancel"; a message has only one answer.
  const leave = () => answer(buttons.length === 1 ? buttons[0] : buttons.find(({ style }) => style === 'cancel'));
  // A key that is pressed twice must not destroy anything.
  const isGrave = buttons.some(({ style }) => style === 'destructive');
  const font = (family: 'heading' | 'body', weight: number) => ({
    fontFamily: `${branding[family]}_${weight}, ${branding[family]}, system-ui`,
    fontWeight: weight,
  });
  const look = ({ style }: AlertButton): CSSProperties => {
    const color = style === 'destructive' ? DANGER : branding.primary;
    return style === 'cancel' ? { color, background: 'transparent' } : { color: branding.background, background: color };
  };
  return (
    <dialog
      key={shown.id}
      ref={dialog}
      role="alertdialog"
      aria-labelledby="alert-title"
      aria-describedby={message ? 'alert-message' : undefined}
      onCancel={event => {
        event.preventDefault();
        leave();
      }}
      // Whoever still holds the key that led here hasn't read it yet.
      onKeyDown={event => event.repeat && /^(Enter| )$/.test(event.key) && event.preventDefault()}
      onPointerDown={({ target }) => {
        pressed.current = target;
      }}
      onClick={({ target, currentTarget, nativeEvent }) => {
        // Whoever marks words to copy them may end beside the dialog.
        const isBeside = target === currentTarget && target === pressed.current;
        if (isBeside && !belongsToAnother(shown, nativeEvent)) leave();
      }}
      style={{ ...styles.dialog, background: branding.background, color: branding.text }}
    >
      <style>{'dialog::backdrop { background: rgba(0, 0, 0, 0.3) }'}</style>
      <div style={styles.content}>
        <h2 id="alert-title" style={{ ...styles.title, ...font('heading', 600) }}>
          {title}
        </h2>
        {message && (
          <p id="alert-message" style={{ ...styles.message, ...font('body', 400) }}>
            {message}
          </p>
        )}
        {buttons.map(button => (
          <button
            type="button"
            key={button.text}
            // Where the dialog begins. React itself keeps this attribute back.
            ref={view => void view?.toggleAttribute('autofocus', isGrave && button.style === 'cancel')}
            onClick={({ nativeEvent }) => !belongsToAnother(button, nativeEvent, button.style === 'destructive') && answer(button)}
            style={{ ...styles.button, ...font('body', 700), ...look(button) }}
          >
            {button.text}
          </button>
        ))}
      </div>
    </dialog>
  );
}

const styles = {
  dialog: { width: 'calc(100% - 32px)', maxWidth: 440, padding: 0, border: 0, borderRadius: 8, boxShadow: '0 8px 28px rgba(0, 0, 0, 0.28)' },
  content: { display: 'flex', flexDirection: 'column', gap: 12, padding: 24 },
  title: { margin: 0, fontSize: 20, lineHeight: 1.3, overflowWrap: 'anywhere' },
  message: { margin: '0 0 4px', fontSize: 16, lineHeight: 1.4, overflowWrap: 'anywhere' },
  button: {
    minHeight: 48,
    padding: '8px 16px',
    border: '1px solid currentColor',
    borderRadius: 4,
    fontSize: 14,
    letterSpacing: 0.6,
    textTransform: 'uppercase',
    cursor: 'pointer',
  },
} as const satisfies { readonly [name: string]: CSSProperties };
