/*
 * Draws one service at the position that `getPosition` gives for its place. It keeps no state: the
 * list above decides on place, size and whether the cell is held, and a changed place becomes a
 * CSS transition. A press opens the service, and keys are passed up to `onKey`.
 */
import { observer } from 'mobx-react';
import { Pressable, StyleSheet } from 'react-native';
import { Metrics } from '@/foundation';
import { QorText } from '@/kit/QorText';
import { QorView } from '@/kit/QorView';
import { css } from '@/kit/css';
import { textSize } from '@/kit/sizes';
import { ServicePicture } from './ServicePicture';
import { type MenuItem, openService } from './menuItems';
import { getPosition } from './places';

const MENU_ICON_SIZE = 32;
/** The room that a cell leaves around its service. */
export const MARGIN = 10;
/**
 * In milliseconds. A held cell uses 0 instead, so that it follows the finger without delay.
 */
const glide = 350;

/** A service in its cell. It glides to its place, except while it is dragged. */
export const Item = observer(function Item({
  item,
  place,
  size,
  isFavorite,
  isHeld,
  onKey,
}: {
  item: MenuItem;
  /**
   * Counts from 0. For a held cell it is the place from which it was lifted, since the drag itself
   * is added on top.
   */
  place: number;
  size: number;
  isFavorite: boolean;
  isHeld: boolean;
  onKey: (item: MenuItem, key: string) => void;
}) {
  // Cells start at the right edge and x grows to the left, hence the minus sign in the transform:
  // x 120 and y 240 give `translate(-120px, 240px)`.
  const { x, y } = getPosition(place, size);
  return (
    <Pressable
      role="button"
      testID={item.testId}
      onPress={() => openService(item)}
      onKeyDown={({ nativeEvent: { key } }) => onKey(item, key)}
      style={({ pressed }) => [
        styles.cell,
        { width: size, height: size, transitionDuration: isHeld ? '0ms' : `${glide}ms` },
        css({ transform: `translate(${-x}px, ${y}px) scale(${isHeld ? 1.05 : 1})` }),
        isHeld && styles.held,
        pressed && !isHeld && styles.pressed,
      ]}
    >
      <QorView
        bgColor={isFavorite || isHeld ? 'surface' : 'transparent'}
        brColor="level5"
        style={[styles.card, isHeld && styles.lifted]}
      >
        <ServicePicture id={item.id} icon={item.icon} isWidget={item.isWidget} size={MENU_ICON_SIZE} />
        <QorText numberOfLines={1} fontWeight="extraBold" style={[styles.title, { fontSize: textSize() }]}>
          {item.title}
        </QorText>
      </QorView>
    </Pressable>
  );
});

/**
 * The transition covers `translate` as well as `transform`, because the list moves a dragged cell
 * through the former and clears it on dropping.
 */
const styles = StyleSheet.create({
  cell: css({
    position: 'absolute',
    top: 0,
    start: 0,
    padding: MARGIN,
    transitionProperty: 'transform, translate',
    transitionTimingFunction: 'ease-in-out',
    // A finger that rests here lifts the item.
    WebkitTouchCallout: 'none',
    userSelect: 'none',
  }),
  held: { zIndex: 100 },
  pressed: { opacity: 0.7 },
  card: {
    flex: 1,
    alignItems: 'center',
    justifyContent: 'center',
    gap: 10,
    paddingHorizontal: 4,
    borderRadius: Metrics.radius.M,
  },
  lifted: { elevation: 8 },
  title: { textAlign: 'center' },
});
