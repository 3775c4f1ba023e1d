export interface Drag {
  /** The finger is so far from where it lifted the item, in pixels of the content. */
  move(right: number, down: number): void;
  drop(): void;
}

/** A finger that moves less only taps. */
const slack = 5;
/** Milliseconds that a finger rests on an item to lift it. */
const rest = 250;
/** The part of an item's overhang by which the content scrolls on with each picture. */
const pace = 0.1;

/**
 * Lets the items in a scrollable box be dragged. Where there is something to scroll, a finger that moves at once
 * scrolls, and has to rest on an item to lift it. The box scrolls on while an item is held over its edge. `lift` gets
 * the touched element, and returns nothing where no item is. Returns a function that ends all this.
 */
export function hearDrags(
  box: HTMLElement,
  lift: (target: HTMLElement) => (Drag & { element: HTMLElement }) | undefined,
) {
  const listening = new AbortController();
  const { signal } = listening;
  let start: { target: HTMLElement; x: number; y: number; at: number; scrolled: number; mustRest: boolean } | undefined;
  let last = { x: 0, y: 0 };
  let drag: ReturnType<typeof lift>;
  let resting: ReturnType<typeof setTimeout> | undefined;
  let hasDragged = false;

  const begin = () => {
    clearTimeout(resting);
    drag = start && lift(start.target);
  };

  const follow = () => {
    if (!start || !drag) return;
    drag.move(last.x - start.x, last.y - start.y + box.scrollTop - start.scrolled);
    const item = drag.element.getBoundingClientRect();
    const band = box.getBoundingClientRect();
    const overhang = Math.min(0, item.top - band.top) + Math.max(0, item.bottom - band.bottom);
    // This causes a scroll event, which calls this function again.
    if (overhang) box.scrollTop += overhang * pace;
  };

  const end = (event?: PointerEvent) => {
    if (event?.isPrimary === false) return;
    clearTimeout(resting);
    drag?.drop();
    start = drag = undefined;
  };

  box.addEventListener(
    'pointerdown',
    (event) => {
      if (!event.isPrimary || event.button) return;
      hasDragged = false;
      last = { x: event.clientX, y: event.clientY };
      const mustRest = event.pointerType !== 'mouse' && box.scrollHeight > box.clientHeight;
      start = { target: event.target as HTMLElement, ...last, at: event.timeStamp, scrolled: box.scrollTop, mustRest };
      if (mustRest) resting = setTimeout(begin, rest);
    },
    { signal },
  );
  window.addEventListener(
    'pointermove',
    (event) => {
      if (!start || !event.isPrimary) return;
      last = { x: event.clientX, y: event.clientY };
      const hasMoved = Math.hypot(last.x - start.x, last.y - start.y) >= slack;
      if (!drag) {
        if (!hasMoved) return;
        // A busy phone can hear of the movement before the timer has run.
        if (start.mustRest && event.timeStamp - start.at < rest) return end();
        begin();
      }
      hasDragged ||= hasMoved && Boolean(drag);
      follow();
    },
    { signal },
  );
  window.addEventListener('pointerup', end, { signal });
  window.addEventListener('pointercancel', end, { signal });
  box.addEventListener('scroll', follow, { signal });
  // Otherwise the browser takes the finger's movement for scrolling.
  box.addEventListener(
    'touchmove',
    (event) => {
      if (drag || (start && !start.mustRest)) event.preventDefault();
    },
    { signal, passive: false },
  );
  // A finger that rests would open a menu, and one that drops an item would open the service.
  box.addEventListener('contextmenu', (event) => start && event.preventDefault(), { signal });
  box.addEventListener('click', (event) => hasDragged && event.stopPropagation(), { signal, capture: true });
  return () => {
    end();
    listening.abort();
  };
}
