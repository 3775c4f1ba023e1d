import { runInAction } from 'mobx';
import { observer } from 'mobx-react';
import { useEffect, useRef } from 'react';
import { StyleSheet, View } from 'react-native';
import { Locale } from '../Locale';
import { type Place, type Scene, Tabs, state } from './Navigator';
import { TabBar } from './TabBar';
import { markPresses } from './markPresses';
import { markTouch } from './markTouch';

/**
 * Draws the stack of screens and the overlays above it, in the order in which they were opened. Overlays that take no
 * touches are above all others, so that a message can be read over a sheet that opens later.
 */
export const NavigationHost = observer(function NavigationHost() {
  const { places, overlays, moving, loading } = state;
  const blocking = overlays.findLastIndex(({ interceptTouchOutside }) => interceptTouchOutside);
  useWindowColours(places.at(-1));
  useEffect(markPresses, []);
  useEffect(markTouch, []);
  return (
    <View role="main" dir={Locale.direction} style={styles.fill}>
      <View {...inertIf(blocking >= 0)} style={styles.fill}>
        {places.map((place, index) => (
          <Stage key={place.key} place={place} above={places.length - 1 - index} moving={moving > 0} />
        ))}
      </View>
      {overlays.map(({ scene, interceptTouchOutside }, index) => (
        <View
          key={scene.key}
          {...inertIf(interceptTouchOutside && index < blocking)}
          style={[StyleSheet.absoluteFill, interceptTouchOutside ? styles.taking : styles.passing]}
        >
          <scene.component componentId={scene.id} {...scene.props} />
        </View>
      ))}
      {loading > 0 && (
        <View aria-hidden style={styles.track}>
          <View style={styles.runner} />
        </View>
      )}
    </View>
  );
});

/** A covered screen stays mounted, but takes no focus and no touches, and screen readers skip it. */
const inertIf = (sleeps: boolean) => (sleeps ? { inert: true, 'aria-hidden': true } : {});

/** What can't be seen doesn't move either (`index.css`): the placeholders of a hidden list would keep the phone busy. */
const hiddenIf = (isHidden: boolean) => (isHidden ? { dataSet: { hidden: true } } : {});

const Stage = observer(function Stage({ place, above, moving }: { place: Place; above: number; moving: boolean }) {
  const covered = above > 0;
  // During a transition only the two moving screens may be visible. Others would shine through while those fade.
  const hidden = above > (moving ? 1 : 0);
  const element = useRef<HTMLElement>(null);
  const focused = useRef<Element | null>(null);

  useEffect(() => {
    runInAction(() => (place.element = element.current!));
  }, [place]);

  useEffect(() => {
    const stage = element.current!;
    if (moving) {
      if (covered && stage.contains(document.activeElement)) focused.current = document.activeElement;
      return;
    }
    if (covered || stage.contains(document.activeElement)) return;
    // Returns the focus to the element that had it, or moves it to the start of a new screen.
    const target = focused.current?.isConnected ? (focused.current as HTMLElement) : stage;
    if (!document.querySelector('dialog[open]')) target.focus({ preventScroll: true });
  }, [covered, moving]);

  return (
    <View
      ref={element as never}
      tabIndex={-1}
      {...inertIf(covered || moving)}
      {...hiddenIf(hidden)}
      style={[
        StyleSheet.absoluteFill,
        styles.stage,
        { backgroundColor: place.options.layout?.backgroundColor },
        hidden && styles.hidden,
        state.coming === place && styles.unseen,
      ]}
    >
      {place instanceof Tabs ? <TabsStage tabs={place} /> : <SceneView scene={place} />}
    </View>
  );
});

const SceneView = ({ scene }: { scene: Scene }) => <scene.component {...scene.props} componentId={scene.id} />;

const TabsStage = observer(function TabsStage({ tabs }: { tabs: Tabs }) {
  return (
    <>
      {tabs.scenes.map((scene) => {
        const away = scene.id !== tabs.selected;
        return (
          <View
            key={scene.key}
            role="tabpanel"
            {...inertIf(away)}
            {...hiddenIf(away)}
            style={[StyleSheet.absoluteFill, away && styles.hidden]}
          >
            <SceneView scene={scene} />
          </View>
        );
      })}
      <TabBar tabs={tabs} />
    </>
  );
});

/**
 * Browsers use the page's own colour for the bar above it, as phones do for the status bar of an installed app, and the
 * background for all that lies beside and below the page. While the first screen has no colour of its own above, the page's
 * stays.
 */
function useWindowColours(top: Place | undefined) {
  const scene = top instanceof Tabs ? top.scenes.find(({ id }) => id === top.selected) : top;
  const { statusBar, layout, navigationBar } = scene?.options ?? {};
  const below = navigationBar?.backgroundColor ?? layout?.backgroundColor;
  const above = statusBar?.backgroundColor === 'transparent' ? undefined : (statusBar?.backgroundColor ?? below);
  useEffect(() => {
    if (below) document.body.style.backgroundColor = below;
    if (below && above) document.querySelector('meta[name="theme-color"]')?.setAttribute('content', seen(above, below));
  }, [above, below]);
}

/** How a colour looks on another one, as "#rrggbb". It may be translucent: "#rrggbbaa". */
function seen(colour: string, ground: string) {
  const shares = (hex: string) => [1, 3, 5, 7].map((from) => Number.parseInt(hex.slice(from, from + 2) || 'ff', 16));
  const [over, under] = [shares(colour), shares(ground)];
  const opacity = over[3]! / 255;
  const mixed = [0, 1, 2].map((index) => Math.round(over[index]! * opacity + under[index]! * (1 - opacity)));
  return `#${mixed.map((share) => share.toString(16).padStart(2, '0')).join('')}`;
}

const styles = StyleSheet.create({
  fill: { flex: 1, overflow: 'hidden' },
  stage: { outlineWidth: 0, overflow: 'hidden' },
  hidden: { visibility: 'hidden' },
  unseen: { opacity: 0 },
  taking: { pointerEvents: 'auto' },
  passing: { pointerEvents: 'box-none', zIndex: 1 },
  track: {
    position: 'absolute',
    top: 'env(safe-area-inset-top)',
    start: 0,
    end: 0,
    height: 3,
    overflow: 'hidden',
    pointerEvents: 'none',
    zIndex: 2,
  },
  runner: {
    width: '40%',
    height: '100%',
    borderRadius: 2,
    backgroundColor: '#00d895',
    alignSelf: 'center',
    animationKeyframes: { from: { transform: 'translateX(75%)' }, to: { transform: 'translateX(-75%)' } },
    animationDirection: 'alternate',
    animationDuration: '0.7s',
    animationIterationCount: 'infinite',
    animationTimingFunction: 'ease-in-out',
  },
});
