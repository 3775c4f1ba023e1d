/** One observer for all texts that have to fit: a screen can hold hundreds of them. */
const watched = new WeakMap<Element, () => void>();
const observer =
  typeof ResizeObserver === 'undefined'
    ? undefined
    : new ResizeObserver((entries) => entries.forEach((entry) => watched.get(entry.target)?.()));

/** Tells of each new size of an element, the first one included, until the answer is called. */
export function onResized(element: Element, resized: () => void) {
  watched.set(element, resized);
  observer?.observe(element);
  return () => {
    observer?.unobserve(element);
    watched.delete(element);
  };
}
