/* oxlint-disable jsx-a11y/prefer-tag-over-role -- SVG has no elements for lists and buttons */
import './Donut.css';
import { observer } from 'mobx-react';
import { type KeyboardEvent, type ReactNode, useId } from 'react';
import { StyleSheet, View } from 'react-native';
import { getTheme } from '@/foundation';
import { ringSlicePath, splitRing } from './ringSlice';
import type { PieSlice } from './slices';

/** The ring is drawn in a box of this size around the origin, whatever its size on the screen. */
const BOX = 200;
/** Leaves room for the chosen slice to grow. */
const OUTER = 94;
const INNER = 68;
const CORNER = 3;
/** How far into the hole a press still counts, because the ring is thinner than a finger. */
const REACH = 30;
/** The frames of slices from this angle on can have their middle in the hole. */
const WIDE = (140 / 180) * Math.PI;
/** An open ring leaves 100° free at the bottom. */
const OPEN_SPAN = (260 / 180) * Math.PI;

interface DonutProps {
  slices: PieSlice[];
  /** The colour of the plain ring that is shown while all slices are 0. */
  emptyColor?: string;
  size: number;
  /** The width of the space between slices, in points. */
  spacing?: number;
  isOpen?: boolean;
  /** Shows a plain, breathing ring. */
  isLoading?: boolean;
  isDimmed?: boolean;
  chosen?: PieSlice;
  /** Called with the pressed slice, or without one for a press beside the slices. */
  onPress?: (slice?: PieSlice) => void;
  /** Stands in the middle of the hole. */
  children?: ReactNode;
}

/** A ring of slices. Where there are several, each can be pressed. Screen readers get a list of names and shares. */
export const Donut = observer(function Donut({
  slices: loaded,
  emptyColor = getTheme().background.level4,
  size,
  spacing = 2,
  isOpen = false,
  isLoading = false,
  isDimmed = false,
  chosen,
  onPress,
  children,
}: DonutProps) {
  const mask = useId();
  const { background, text } = getTheme();
  const plain: PieSlice = { value: 1, label: '', color: isLoading ? background.level4 : emptyColor };
  const slices = !isLoading && loaded.some(({ value }) => value > 0) ? loaded : [plain];
  const several = slices.length > 1;
  const press = several ? onPress : undefined;
  const gap = several ? (spacing / size) * BOX : 0;
  const parts = splitRing(
    slices.map((slice) => slice.value),
    { least: (gap + CORNER * 2 + 1) / INNER, ...(isOpen && { start: -OPEN_SPAN / 2, span: OPEN_SPAN }) },
  );
  const total = slices.reduce((sum, { value, mainValue = value }) => sum + Math.max(mainValue, 0), 0) || 1;
  const box = { x: -BOX / 2, y: -BOX / 2, width: BOX, height: BOX };

  return (
    <View style={{ width: size, height: size }}>
      <svg
        className="donut"
        aria-hidden={!slices.some((slice) => slice.label)}
        data-loading={isLoading}
        opacity={isDimmed ? 0.8 : 1}
        color={text.primary}
        data-chosen={Boolean(chosen)}
        viewBox={`${box.x} ${box.y} ${BOX} ${BOX}`}
      >
        {press && <rect aria-hidden {...box} fill="transparent" onClick={() => press()} />}
        <mask id={mask} maskUnits="userSpaceOnUse" {...box}>
          <circle
            key={String(isLoading)}
            className="donut-entrance"
            r={(OUTER + INNER) / 2}
            strokeWidth={BOX / 3}
            pathLength={1}
            transform={`rotate(${isOpen ? 140 : -90})`}
          />
        </mask>
        <g role="list" mask={`url(#${mask})`}>
          {slices.map((slice, index) => {
            const { label, name = label, color, value, mainValue = value } = slice;
            const part = parts[index]!;
            const angle = part.to - part.from;
            if (!angle) return null;
            // A screen reader's press goes to the middle of a slice's frame. For a large slice that is in the hole.
            const reach = angle > WIDE ? 1 : INNER - REACH;
            return (
              <g key={`${label} ${index}`} role="listitem">
                <g
                  className="donut-slice"
                  role="img"
                  aria-label={`${name} ${Math.round((mainValue / total) * 100)}%`}
                  {...(press && {
                    role: 'button',
                    tabIndex: 0,
                    'aria-pressed': slice === chosen,
                    onClick: () => press(slice),
                    onKeyDown: (event: KeyboardEvent) => {
                      if (event.key !== 'Enter' && event.key !== ' ') return;
                      event.preventDefault();
                      press(slice);
                    },
                  })}
                >
                  {press && <path d={ringSlicePath(part, BOX / 2, reach, 0, 0)} fill="transparent" />}
                  {press && angle > Math.PI && <circle r={INNER - REACH} fill="transparent" />}
                  <path
                    className="donut-paint"
                    d={ringSlicePath(part, OUTER, INNER, CORNER, gap)}
                    fill={color}
                    stroke={color}
                    strokeWidth={CORNER * 2}
                  />
                  <path className="donut-focus" d={ringSlicePath(part, INNER - 5, INNER - 8, 0, 6)} />
                </g>
              </g>
            );
          })}
        </g>
      </svg>
      <View style={[styles.middle, { paddingHorizontal: size * 0.19 }]}>{children}</View>
    </View>
  );
});

const styles = StyleSheet.create({
  middle: {
    ...StyleSheet.absoluteFill,
    alignItems: 'center',
    justifyContent: 'center',
    pointerEvents: 'none',
  },
});
