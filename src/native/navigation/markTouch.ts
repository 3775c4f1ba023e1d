/** A phone's keyboard on the screen has none of these. */
const movingKeys = /^(Tab|Escape|Arrow\w+)$/;

/**
 * Marks the page while the person uses it with a finger. The focus has no frame then (`index.css`): a browser would show one
 * after somebody has typed, so that Back would leave a frame around the button that had led to the field.
 */
export function markTouch() {
  const { dataset } = document.documentElement;
  const ending = new AbortController();
  const options = { capture: true, signal: ending.signal };
  addEventListener('pointerdown', ({ pointerType }) => pointerType === 'touch' && (dataset.touch = ''), options);
  addEventListener('keydown', ({ key }) => movingKeys.test(key) && delete dataset.touch, options);
  return () => ending.abort();
}
