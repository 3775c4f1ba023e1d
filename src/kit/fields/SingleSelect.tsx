import { observer } from 'mobx-react';
import { StyleSheet, View } from 'react-native';
import { Metrics, i18n } from '@/foundation';
import { QorImage } from '../QorImage';
import { QorText } from '../QorText';
import { QorView } from '../QorView';

export interface SingleSelectItem {
  title?: string;
  currency?: string;
  image?: string;
  bottomTitle?: string;
  selected?: boolean;
}

/** A grid of tiles of which one is selected. When another one is pressed, the owner has to select that. */
export const SingleSelect = observer(function SingleSelect<Item extends SingleSelectItem>({
  items,
  itemsPerRow,
  onSelectedChange,
}: {
  items: Item[];
  itemsPerRow: number;
  onSelectedChange: (item: Item) => void;
}) {
  return (
    <View role="radiogroup" style={styles.grid}>
      {items.map((item, index) => (
        <View key={index} style={{ width: `${100 / itemsPerRow}%` }}>
          <Tile item={item} onPress={() => onSelectedChange(item)} />
        </View>
      ))}
    </View>
  );
});

const Tile = observer(function Tile({ item, onPress }: { item: SingleSelectItem; onPress: () => void }) {
  const { selected = false, title, currency, image, bottomTitle } = item;
  return (
    <>
      <QorView
        role="radio"
        aria-checked={selected}
        aria-label={title ? undefined : bottomTitle}
        bgColor={selected ? 'level3' : 'background'}
        brColor={selected ? 'primary' : 'level5'}
        onPress={onPress}
        style={styles.tile}
      >
        {image && <QorImage png={image} style={styles.image} />}
        <View style={styles.title}>
          <QorText fontWeight="semiBold">{title}</QorText>
          {currency && (
            <QorText isSecondary fontWeight="light" style={{ fontSize: Metrics.fontSize.M }}>
              {(i18n.currencies as Record<string, string>)[currency]}
            </QorText>
          )}
        </View>
      </QorView>
      {bottomTitle && <QorText style={styles.bottom}>{bottomTitle}</QorText>}
    </>
  );
});

const styles = StyleSheet.create({
  // The tiles' outer edges are in line with what stands above and below.
  grid: { flexDirection: 'row', flexWrap: 'wrap', alignSelf: 'stretch', marginHorizontal: -4 },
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
