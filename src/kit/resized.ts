/** One observer for all elements: a screen can contain hundreds of them. */
const watched = new WeakMap<Element, Set<() => void>>();
const observer =
  typeof ResizeObserver === 'undefined'
    ? undefined
    : new ResizeObserver((entries) =>
        entries.forEach((entry) => watched.get(entry.target)?.forEach((resized) => resized())),
      );

/** Calls back with each size of an element, including the first. Returns a function that stops this. */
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
