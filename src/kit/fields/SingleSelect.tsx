/*
 * Draws a group of tiles and marks one of them at once when it is pressed, without waiting for the
 * owner. The owner's choice is read from the items at each render; a press moves the local mark
 * and then reports the item. As soon as the owner's choice has another position than the one
 * remembered with the mark, the mark moves there.
 */
import { observer } from 'mobx-react';
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { Metrics, getTheme, i18n } from '@/foundation';
import { QorIcon } from '../QorIcon';
import { QorImage } from '../QorImage';
import { QorText } from '../QorText';
import { QorView } from '../QorView';

export interface SingleSelectItem {
  title?: string;
  subTitle?: string;
  /** Stands behind the title. */
  currency?: string;
  image?: string;
  icon?: string;
  /** Stands under the tile. */
  bottomTitle?: string;
  /**
   * Only the first item with this set counts. If no item has it, no tile is marked until one is
   * pressed.
   */
  selected?: boolean;
}

/** Tiles of which one is selected: the one that was pressed, until the owner selects another one. */
export const SingleSelect = observer(function SingleSelect<Item extends SingleSelectItem>({
  items,
  itemsPerRow,
  onSelectedChange,
}: {
  items: Item[];
  /** Without it all tiles stand in one row, each as wide as its content. */
  itemsPerRow?: number;
  /** Gets the item as it was before the press. */
  onSelectedChange: (item: Item) => void;
}) {
  // This is -1 when nothing is selected, which matches no tile.
  const given = items.findIndex(({ selected }) => selected);
  // `given` is the owner's choice at the time the mark was set. With `{ given: 0, index: 0 }`, a
  // press on tile 2 makes it `{ given: 0, index: 2 }`; when the owner follows, 2 differs from 0
  // and it becomes `{ given: 2, index: 2 }`. Setting state while rendering is allowed here because
  // the condition is false in the repeated render.
  const [marked, setMarked] = useState({ given, index: given });
  // The owner has selected another tile since.
  if (marked.given !== given) setMarked({ given, index: given });
  const press = (index: number) => {
    setMarked({ given, index });
    // The owner gets a copy, so its own item stays unchanged. `selected` is false for a newly
    // pressed tile and true when the marked one is pressed again, which lets the owner tell the
    // two apart.
    onSelectedChange({ ...items[index]!, selected: index === marked.index });
  };
  return (
    <View role="radiogroup" style={[styles.grid, itemsPerRow !== undefined && styles.wrapped]}>
      {items.map((item, index) => (
        <View key={index} style={itemsPerRow !== undefined && { width: `${100 / itemsPerRow}%` }}>
          <Tile item={item} isSelected={index === marked.index} onPress={() => press(index)} />
        </View>
      ))}
    </View>
  );
});

/**
 * The bottom title stands outside the pressable part, so a tile without a title takes it as its
 * name for screen readers.
 */
const Tile = observer(function Tile({
  item: { title, subTitle, currency, image, icon, bottomTitle },
  isSelected,
  onPress,
}: {
  item: SingleSelectItem;
  isSelected: boolean;
  onPress: () => void;
}) {
  return (
    <>
      <QorView
        role="radio"
        aria-checked={isSelected}
        aria-label={title ? undefined : bottomTitle}
        bgColor={isSelected ? 'level3' : 'background'}
        brColor={isSelected ? 'primary' : 'level5'}
        onPress={onPress}
        style={styles.tile}
      >
        {image && <QorImage png={image} style={styles.image} />}
        {icon && <QorIcon icon={icon} size={20} />}
        {(title || subTitle) && (
          <View>
            <View style={styles.title}>
              <QorText fontWeight="semiBold">{title}</QorText>
              {currency && (
                <QorText isSecondary fontWeight="light" style={{ fontSize: Metrics.fontSize.M }}>
                  {(i18n.currencies as Record<string, string>)[currency]}
                </QorText>
              )}
            </View>
            {subTitle && (
              <QorText style={{ fontSize: Metrics.fontSize.S, color: getTheme().background.primary }}>
                {subTitle}
              </QorText>
            )}
          </View>
        )}
      </QorView>
      {bottomTitle && <QorText style={styles.bottom}>{bottomTitle}</QorText>}
    </>
  );
});

/**
 * The grid's margin of -4 cancels the outer margin of 4 of the first and last tile in a row, while
 * neighbours stay 8 apart.
 */
const styles = StyleSheet.create({
  // The tiles' outer edges are in line with what stands above and below.
  grid: { flexDirection: 'row', alignSelf: 'stretch', marginHorizontal: -4 },
  wrapped: { flexWrap: 'wrap' },
  tile: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: 8,
    flexGrow: 1,
    minHeight: 50,
    borderRadius: Metrics.radius.S,
    paddingHorizontal: Metrics.padding.input.horizontal,
    marginHorizontal: 4,
    marginTop: 8,
    marginBottom: 4,
  },
  bottom: { textAlign: 'center' },
  image: { width: 40, height: 40 },
  title: { flexDirection: 'row', alignItems: 'center', gap: 3 },
});
