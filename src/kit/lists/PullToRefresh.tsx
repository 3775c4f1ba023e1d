/*
 * Turns a downward drag that starts at the top of the content into a call of `onRefresh`. An
 * effect that runs once listens to touch and mouse on the frame; its `begin`, `move` and `end`
 * share the starting point and the distance as local variables. Only what is drawn goes into
 * React's state: `pulled` while the finger moves, `isReloading` until the promise settles. The
 * render derives the content's shift and the spinner's opacity from these.
 */
import { observer } from 'mobx-react';
import { type ReactNode, useEffect, useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { Colors, getTheme } from '@/foundation';
import { Spinner } from '../Spinner';

/**
 * How far the content must have moved for a release to reload. It follows at half speed, so that
 * takes a drag of 128, and it stops at 96, after a drag of 192.
 */
const threshold = 64;
/**
 * The shift during a reload: the spinner ends at 8 + 40 = 48, which leaves 8 below it.
 */
const rest = 56;

interface Props {
  /**
   * Whether the content is shown as being loaded. Without this it is only after a pull, until `onRefresh` resolves: when
   * it is loaded again by itself, no row moves under a finger.
   */
  refreshing?: boolean;
  /** Shows the same sign above the content, which stays where it is: for what people haven't asked for. */
  hasSpinner?: boolean;
  onRefresh: () => unknown;
  children: ReactNode;
}

/** Reloads its content when it is pulled down, by touch or mouse, while scrolled to the top. */
export const PullToRefresh = observer(function PullToRefresh({
  onRefresh,
  hasSpinner = false,
  children,
  ...props
}: Props) {
  const frame = useRef<HTMLElement>(null);
  const [isReloading, setIsReloading] = useState(false);
  // A `refreshing` that is passed, even `false`, wins over the component's own state.
  const { refreshing = isReloading } = props;
  const [pulled, setPulled] = useState(0);
  // The listeners are attached only once and would otherwise keep the props of the first render.
  const latest = useRef({ refreshing, onRefresh });
  latest.current = { refreshing, onRefresh };

  useEffect(() => {
    const box = frame.current!;
    let from: { x: number; y: number } | undefined;
    let distance = 0;

    // Looks at the touched element and its parents up to the frame: if one of them is scrolled
    // down, the drag belongs to its scrolling.
    const atTop = (target: EventTarget | null) => {
      for (let node = target as HTMLElement | null; node && node !== box; node = node.parentElement) {
        if (node.scrollTop > 0) return false;
      }
      return true;
    };
    const begin = (x: number, y: number, target: EventTarget | null) => {
      // Without a starting point `move` and `end` do nothing, so a drag during a reload can't
      // start another.
      from = !latest.current.refreshing && atTop(target) ? { x, y } : undefined;
      distance = 0;
    };
    const move = (x: number, y: number, event: Event) => {
      if (!from) return;
      const down = y - from.y;
      // A pull begins only when the way down is at least as long as the way sideways: 10 across
      // and 4 down is passed over, 4 across and 10 down moves the content by 5. Going up first
      // gives the gesture back to scrolling until the next touch.
      if (distance === 0 && (down <= 0 || Math.abs(x - from.x) > down)) {
        if (down < 0) from = undefined;
        return;
      }
      // The content moves less far than the finger.
      distance = Math.max(0, Math.min(down * 0.5, threshold * 1.5));
      // Keeps the browser from scrolling along, which is why `touchmove` is registered as not
      // passive.
      if (event.cancelable) event.preventDefault();
      setPulled(distance);
    };
    const reload = async () => {
      setIsReloading(true);
      try {
        await latest.current.onRefresh();
      } finally {
        setIsReloading(false);
      }
    };
    const end = () => {
      // `reload` sets `isReloading` before it waits, so the content goes straight to its resting
      // place and doesn't jump back to 0 first.
      if (from && distance >= threshold) void reload();
      from = undefined;
      distance = 0;
      setPulled(0);
    };

    const touchStart = (event: TouchEvent) => begin(event.touches[0]!.clientX, event.touches[0]!.clientY, event.target);
    const touchMove = (event: TouchEvent) => move(event.touches[0]!.clientX, event.touches[0]!.clientY, event);
    const mouseDown = (event: MouseEvent) => begin(event.clientX, event.clientY, event.target);
    // Without a pressed button the mouse is only passing over.
    const mouseMove = (event: MouseEvent) => event.buttons && move(event.clientX, event.clientY, event);
    const ending = new AbortController();
    const { signal } = ending;
    box.addEventListener('touchstart', touchStart, { passive: true, signal });
    box.addEventListener('touchmove', touchMove, { passive: false, signal });
    box.addEventListener('touchend', end, { signal });
    box.addEventListener('touchcancel', end, { signal });
    box.addEventListener('mousedown', mouseDown, { signal });
    box.addEventListener('mousemove', mouseMove, { signal });
    // On the window, because the button may be let go outside the frame.
    window.addEventListener('mouseup', end, { signal });
    return () => ending.abort();
  }, []);

  const shift = refreshing ? rest : pulled;
  // A pull of 28 shows the spinner at half strength, one of 56 or more in full; at 0 it isn't
  // drawn.
  const opacity = hasSpinner ? 1 : Math.min(1, shift / rest);
  const { background } = getTheme();
  return (
    <View ref={frame as never} style={styles.frame}>
      {opacity > 0 && (
        <View style={[styles.spinner, hasSpinner && styles.above, { backgroundColor: background.surface, opacity }]}>
          <View style={styles.colours}>
            <Spinner
              animating={refreshing || hasSpinner || pulled >= threshold}
              hidesWhenStopped={false}
              color="currentColor"
            />
          </View>
        </View>
      )}
      <View
        style={[styles.content, { transform: [{ translateY: shift }], transitionDuration: pulled ? '0ms' : '250ms' }]}
      >
        {children}
      </View>
    </View>
  );
});

const { primary, purple } = Colors.general;
const styles = StyleSheet.create({
  colours: {
    animationKeyframes: { '0%': { color: primary }, '50%': { color: purple }, '100%': { color: primary } },
    animationDuration: '3s',
    animationIterationCount: 'infinite',
  },
  frame: { flex: 1, overflow: 'hidden' },
  content: { flex: 1, transitionProperty: 'transform' },
  spinner: {
    position: 'absolute',
    top: 8,
    alignSelf: 'center',
    width: 40,
    height: 40,
    borderRadius: 20,
    alignItems: 'center',
    justifyContent: 'center',
  },
  above: { zIndex: 1, pointerEvents: 'none', boxShadow: '0 2px 8px #0003' },
});
