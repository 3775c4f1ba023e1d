/** A phone's browser looks for what was pressed only after the finger has lifted. */
const afterwards = 100;

/**
 * Marks the page while something below the messages is pressed. A message that drops in under the finger leaves the press
 * to what it began on (`index.css`), or the button that it covers would seem dead.
 */
export function markPresses() {
  const { dataset } = document.documentElement;
  const ending = new AbortController();
  const options = { capture: true, signal: ending.signal };
  let timer: ReturnType<typeof setTimeout> | undefined;
  const start = ({ target }: Event) => {
    clearTimeout(timer);
    if (!(target as Element).closest?.('[data-message]')) dataset.pressed = '';
  };
  const end = () => {
    clearTimeout(timer);
    timer = setTimeout(() => delete dataset.pressed, afterwards);
  };
  addEventListener('pointerdown', start, options);
  addEventListener('pointerup', end, options);
  addEventListener('pointercancel', end, options);
  return () => ending.abort();
}
