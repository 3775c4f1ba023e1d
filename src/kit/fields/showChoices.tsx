/*
 * Builds a card for each item and hands them to `showModal` as the content of the sheet. A press
 * closes the sheet and passes `onChoose` along as the callback of `close`, instead of calling it
 * directly.
 */
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { Metrics, showModal } from '@/foundation';
import { ChoiceCard } from './ChoiceCard';

/** Opens a sheet in which one of several things is chosen. */
export const showChoices = <Item,>({
  title,
  items,
  keyOf,
  chosen,
  renderItem,
  onChoose,
  testIds,
}: {
  title: string;
  items: readonly Item[];
  /**
   * Items are compared by this key, so `chosen` may be another object than the one in `items`. Two
   * items with the same key would both be marked.
   */
  keyOf: (item: Item) => string | number;
  chosen: Item | undefined;
  renderItem: (item: Item) => ReactNode;
  onChoose: (item: Item) => void;
  testIds?: { id: string; item: { id: string } };
}) =>
  showModal({
    title,
    innerView: (sheet) => (
      <View {...(testIds && { testID: testIds.id })} style={styles.body}>
        {items.map((item, index) => (
          <ChoiceCard
            key={keyOf(item)}
            isChosen={chosen !== undefined && keyOf(item) === keyOf(chosen)}
            onPress={() => sheet.close(() => onChoose(item))}
            {...(testIds && { testId: `${testIds.item.id}-${index}` })}
          >
            {renderItem(item)}
          </ChoiceCard>
        ))}
      </View>
    ),
  });

const styles = StyleSheet.create({ body: { marginHorizontal: Metrics.padding.screen.horizontal } });
