import { expect, test, vi } from 'vitest';

test('two observers of one element both get its size, and one still does after the other has stopped', async () => {
  let resize = (_entries: { target: Element }[]) => {};
  const seen = new Set<Element>();
  vi.stubGlobal(
    'ResizeObserver',
    class {
      constructor(told: typeof resize) {
        resize = (entries) => told(entries.filter(({ target }) => seen.has(target)));
      }
      observe = (element: Element) => seen.add(element);
      unobserve = (element: Element) => seen.delete(element);
    },
  );
  // Loaded only now, because the module creates its observer, or goes without one, as soon as it
  // is imported.
  const { onResized } = await import('./resized');
  const target = document.body;
  const [first, second] = [vi.fn(), vi.fn()];
  const end = onResized(target, first);
  onResized(target, second);
  resize([{ target }]);
  end();
  resize([{ target }]);
  expect([first.mock.calls.length, second.mock.calls.length]).toEqual([1, 2]);
});
