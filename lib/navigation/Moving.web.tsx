import { type CSSProperties, useEffect, useLayoutEffect, useRef, useState } from 'react';
import type { MovingProps } from './Moving.tsx';
import { TOP } from './transitions.ts';

/** What names a screen: its bar, else a heading. Many a question has neither, and is named by its first words. Those of a form would name a field. */
const titles = ['header h1', 'h1, h2', 'section:not(:has(input)) div[dir]'];

/** The browser moves it by itself, also while the page is busy with what arrives. */
export function Moving({ path, at, from, duration, onArrive, children }: MovingProps) {
  const layer = useRef<HTMLElement>(null);
  const focused = useRef<HTMLElement>(null);
  const [position, setPosition] = useState(from);

  useLayoutEffect(() => {
    const { activeElement } = document;
    const screen = layer.current!;
    if (at === TOP) {
      // Whoever hears the page is told its title, and goes on from there or from what had the focus before.
      screen.ariaLabel = titles.map(title => screen.querySelector(title)?.textContent).find(Boolean) ?? null;
      screen.tabIndex = -1;
      for (const one of [screen, focused.current]) one?.focus({ preventScroll: true });
    } else if (screen.contains(activeElement)) focused.current = activeElement as HTMLElement;
    // Only what has been laid out can move on from there.
    screen.getBoundingClientRect();
    setPosition(at);
  }, [at]);
  useEffect(() => {
    const timer = setTimeout(onArrive, duration);
    return () => clearTimeout(timer);
  }, [at]);

  const transition = `${duration}ms cubic-bezier(0.3, 1.06, 0.65, 1)`;
  const x = path.translateX[position];
  const y = path.translateY[position];
  return (
    // What lies beneath is out of reach for the keyboard and for screen readers too.
    <section
      ref={layer}
      // If a click on plain text gave the focus to all of the screen, the keys that scroll would find nothing to scroll.
      onPointerDown={({ currentTarget }) => currentTarget.removeAttribute('tabindex')}
      inert={at !== TOP}
      style={{ ...fill, transition, transform: x || y ? `translate(${x}px, ${y}px)` : 'none', opacity: path.opacity[position] }}
    >
      {children}
      <div style={{ ...fill, transition, opacity: path.shade[position], backgroundColor: 'rgba(0, 0, 0, 0.3)', pointerEvents: 'none' }} />
    </section>
  );
}

const fill: CSSProperties = { position: 'absolute', inset: 0, display: 'flex', flexDirection: 'column', outline: 0 };
