import { observer } from 'mobx-react';
import { Component } from 'react';
import { StyleSheet, View, type ViewStyle } from 'react-native';
import { Metrics, getTheme, i18n } from '@/foundation';
import { QorIcon } from '../QorIcon';
import { QorImage } from '../QorImage';
import { QorText } from '../QorText';
import { QorView } from '../QorView';

export interface SingleSelectItem {
  title?: string;
  subTitle?: string;
  currency?: string;
  image?: string;
  icon?: string;
  bottomTitle?: string;
  selected?: boolean;
}

interface Props<Item> {
  /** The owner can select another of them later. For other items, give the component a new key. */
  items: Item[];
  itemsPerRow?: number;
  /** Called with the pressed item as it was before the press. */
  onSelectedChange: (item: Item) => void;
}

const selectedIn = (items: SingleSelectItem[]) => items.findIndex(({ selected }) => selected);

/** A grid of tiles of which exactly one is selected. */
class Select<Item extends SingleSelectItem> extends Component<Props<Item>, { items: Item[] }> {
  override state = { items: [...this.props.items] };

  override componentDidUpdate({ items: before }: Props<Item>) {
    const { items } = this.props;
    if (selectedIn(before) !== selectedIn(items)) this.setState({ items: [...items] });
  }

  press(index: number) {
    const { items } = this.state;
    this.setState({ items: items.map((item, at) => ({ ...item, selected: at === index })) });
    this.props.onSelectedChange(items[index]!);
  }

  override render() {
    const { itemsPerRow } = this.props;
    const share: ViewStyle | undefined = itemsPerRow ? { width: `${100 / itemsPerRow}%` } : undefined;
    return (
      <View role="radiogroup" style={styles.grid}>
        {this.state.items.map((item, index) => this.renderTile(item, index, share))}
      </View>
    );
  }

  renderTile(item: Item, index: number, share: ViewStyle | undefined) {
    const { selected, title, subTitle, currency, image, icon, bottomTitle } = item;
    return (
      <View key={index} style={share}>
        <QorView
          role="radio"
          aria-checked={Boolean(selected)}
          aria-label={title ? undefined : bottomTitle}
          bgColor={selected ? 'level3' : 'background'}
          brColor={selected ? 'primary' : 'level5'}
          onPress={() => this.press(index)}
          style={styles.tile}
        >
          {image && <QorImage png={image} style={styles.image} />}
          {icon && <QorIcon icon={icon} size={20} />}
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
              <QorText style={{ fontSize: Metrics.fontSize.S, color: getTheme().text.darkSuccess }}>{subTitle}</QorText>
            )}
          </View>
        </QorView>
        {bottomTitle && <QorText style={styles.bottom}>{bottomTitle}</QorText>}
      </View>
    );
  }
}

export const SingleSelect = observer(Select) as typeof Select;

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
