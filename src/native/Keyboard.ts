import { Listeners, type Subscription } from './Subscription';

interface KeyboardEvent {
  duration: number;
  height: number;
}

const shown = new Listeners<KeyboardEvent>();
const hidden = new Listeners<KeyboardEvent>();
/** Browser bars are lower than this, and keyboards are higher. */
const lowest = 150;
const duration = 250;
const typing = 'input, textarea, [contenteditable]';

let tallest = globalThis.visualViewport?.height ?? 0;
let width = globalThis.visualViewport?.width ?? 0;
let height = 0;

// Browsers don't report the keyboard. It is recognised by the smaller window while a field has the focus.
globalThis.visualViewport?.addEventListener('resize', () => {
  const viewport = globalThis.visualViewport!;
  if (viewport.width !== width) tallest = 0;
  width = viewport.width;
  tallest = Math.max(tallest, viewport.height);
  const covered = tallest - viewport.height;
  const next = document.activeElement?.matches(typing) && covered > lowest ? covered : 0;
  // Some browsers show the keyboard over the page. The page then has to end above it.
  const over = next && innerHeight - viewport.height > lowest;
  document.documentElement.style.height = over ? `${viewport.height}px` : '';
  if (over) scrollTo(0, 0);
  if (Boolean(next) !== Boolean(height)) (next ? shown : hidden).tell({ duration, height: next });
  height = next;
});

type Event = 'keyboardDidShow' | 'keyboardDidHide' | 'keyboardWillShow' | 'keyboardWillHide';

export const Keyboard = {
  /**
   * Only text fields of the app lose the focus. A pressed button keeps it, for people who use a real keyboard, and so does
   * the passcode prompt, which the system draws above the app.
   */
  dismiss() {
    const focused = document.activeElement as HTMLElement | null;
    if (focused?.matches(typing) && !focused.closest('dialog')) focused.blur();
  },

  addListener: (event: Event, listener: (event: KeyboardEvent) => void): Subscription =>
    (event.endsWith('Show') ? shown : hidden).add(listener),
};
