/** One observer for all texts that have to fit: a screen can hold hundreds of them, and a row several. */
const watched = new WeakMap<Element, Set<() => void>>();
const observer =
  typeof ResizeObserver === 'undefined'
    ? undefined
    : new ResizeObserver((entries) =>
        entries.forEach((entry) => watched.get(entry.target)?.forEach((resized) => resized())),
      );

/** Tells of each new size of an element, the first one included, until the answer is called. */
export function onResized(element: Element, resized: () => void) {
  const all = watched.get(element) ?? new Set();
  watched.set(element, all.add(resized));
  observer?.observe(element);
  return () => {
    all.delete(resized);
    if (all.size) return;
    observer?.unobserve(element);
    watched.delete(element);
  };
}
