import { Component, Fragment, type ReactNode, useDeferredValue } from 'react';
import { StyleSheet, View } from 'react-native';
import { Icons, Metrics, type Sheet, StringUtils, getTheme, i18n, showModal } from '@/foundation';
import { Keyboard } from '@/native';
import { Loading } from '../Loading';
import { QorIcon } from '../QorIcon';
import { QorText } from '../QorText';
import { ChoiceCard } from './ChoiceCard';
import { NAME_SIZE } from './FieldName';
import { QorTextInput } from './QorTextInput';
import { QorView } from '../QorView';
import { RowWindow } from '../lists/RowWindow';

export const SEARCH_DELAY = 500;
/** A search lets the page do other things after so many milliseconds: lists can have thousands of items. */
const SEARCH_SLICE = 8;

interface Props<Item> {
  data: Item[];
  /** Draws an item, both in the list and in the closed box. */
  renderItem: (entry: { item: Item; index: number }) => ReactNode;
  onSelectItem?: ((item: Item) => void) | undefined;
  initialItemIndex?: number | undefined;
  /** The position of the chosen item, if the owner keeps it: -1 for none. Otherwise the picker does. */
  selectedIndex?: number;
  /** The title of the sheet, and the small name above the chosen item. */
  modalTitle?: string;
  loading?: boolean;
  searchableList?: boolean;
  innerViewMaxHeight?: number;
  staticInnerViewHeight?: number;
  /** For long lists, with `staticInnerViewHeight`: only the rows in sight are drawn, each as high as this. */
  rowHeight?: number;
  disabled?: boolean;
  /** Called in place of `show()`, by an owner that has to load the items first. */
  onPress?: () => void;
  noSelectedView?: ReactNode;
  icon?: string;
  testId?: string | undefined;
}

interface State<Item> {
  /** The position in the unfiltered list. */
  selectedItemIndex: number | undefined;
  /** The items in the sheet: all, or those that match the search. */
  data: Item[];
  /** The words for which `data` was searched. */
  query: string;
}

const searchable = (text: string) => StringUtils.normalizePersianChars(text.trim().toLowerCase());

/**
 * A box with the chosen item, which opens a sheet with the list. Not an `observer`: the sheet is one, and it draws the
 * list.
 */
export class QorPicker<Item extends object> extends Component<Props<Item>, State<Item>> {
  override state: State<Item> = {
    selectedItemIndex: this.props.initialItemIndex,
    data: this.props.data,
    query: '',
  };
  source = this.props.data;
  searchText = '';
  searchTimer: ReturnType<typeof setTimeout> | undefined;
  /** Only the newest search counts. */
  searches = 0;
  sheet: Sheet | undefined;

  override componentDidUpdate(before: Readonly<Props<Item>>) {
    if (before.data !== this.props.data) {
      this.source = this.props.data;
      void this.search();
    }
    this.sheet?.forceUpdate();
  }

  override componentWillUnmount() {
    this.forgetSearch();
  }

  show() {
    this.forgetSearch();
    this.source = [...this.props.data];
    this.setState({ data: this.source, query: '' });
    showModal({
      title: this.props.modalTitle ?? '',
      draggable: true,
      innerView: this.renderBody,
      onClose: this.closed,
    });
  }

  close() {
    this.sheet?.close();
  }

  /** Empty while nothing is chosen. */
  getSelectedItem(): { item?: Item; index?: number } {
    const index = this.props.selectedIndex ?? this.state.selectedItemIndex ?? -1;
    const item = this.source[index];
    return item ? { item, index } : {};
  }

  closed = () => {
    this.sheet = undefined;
    this.forgetSearch();
  };

  forgetSearch() {
    clearTimeout(this.searchTimer);
    this.searches++;
    this.searchText = '';
  }

  changeSearch = (text: string) => {
    this.searchText = text;
    clearTimeout(this.searchTimer);
    this.searchTimer = setTimeout(() => void this.search(), SEARCH_DELAY);
  };

  async search() {
    const own = ++this.searches;
    const words = searchable(this.searchText)
      .split(/[\s،]+/)
      .filter(Boolean);
    const found: Item[] = [];
    let end = performance.now() + SEARCH_SLICE;
    for (const item of words.length ? this.source : []) {
      if (performance.now() > end) {
        await new Promise((resolve) => setTimeout(resolve));
        if (own !== this.searches) return;
        end = performance.now() + SEARCH_SLICE;
      }
      const text = searchable(JSON.stringify(item));
      if (words.every((word) => text.includes(word))) found.push(item);
    }
    this.setState({ data: words.length ? found : this.source, query: words.join(' ') });
  }

  choose(item: Item, position: number) {
    const found = this.source.indexOf(item);
    this.setState({ selectedItemIndex: found < 0 ? position : found }, () => {
      this.props.onSelectItem?.(item);
      this.close();
      Keyboard.dismiss();
    });
  }

  override render() {
    const { disabled, icon, modalTitle, testId, renderItem, onPress = () => this.show() } = this.props;
    const { item, index = 0 } = this.getSelectedItem();
    return (
      <View testID={testId} style={styles.frame}>
        <QorView
          bgColor="surface"
          brColor="level4"
          activeOpacity={0.5}
          aria-haspopup="dialog"
          aria-disabled={disabled}
          onPress={() => !disabled && onPress()}
          style={[styles.box, item && modalTitle && styles.named]}
        >
          {item ? (
            <View style={styles.chosen}>
              {modalTitle && (
                <QorText isSecondary numberOfLines={1} style={styles.name}>
                  {modalTitle}
                </QorText>
              )}
              <View style={styles.item}>
                {icon && <QorIcon icon={icon} size={Metrics.fontSize.L} />}
                {renderItem({ item, index })}
              </View>
            </View>
          ) : (
            (this.props.noSelectedView ?? <QorText>{i18n.general.select}</QorText>)
          )}
          <QorIcon icon={Icons.combo} size={22} dynamicColor="success" />
        </QorView>
      </View>
    );
  }

  renderBody = (sheet: Sheet) => {
    this.sheet = sheet;
    const { loading, searchableList, innerViewMaxHeight, staticInnerViewHeight, rowHeight } = this.props;
    const { data, query } = this.state;
    const Content = rowHeight ? Later : Fragment;
    return (
      <View style={[styles.body, { maxHeight: innerViewMaxHeight, height: staticInnerViewHeight }]}>
        <Content>
          {searchableList && (
            <QorView style={styles.search}>
              <QorTextInput
                placeholder={i18n.general.search}
                securityCheck={false}
                endIcon={Icons.search}
                endIconColor={getTheme().text.secondary}
                onChangeText={this.changeSearch}
              />
            </QorView>
          )}
          {(!data.length || !Object.keys(data[0]!).length) && (
            <QorText style={styles.nothing}>{i18n.general.nodata}</QorText>
          )}
          {rowHeight && staticInnerViewHeight ? (
            // What is found is read from its beginning.
            <Later key={query}>
              <RowWindow
                count={data.length}
                rowHeight={rowHeight}
                height={staticInnerViewHeight}
                renderRow={(index) => this.renderRow(data[index]!, index)}
              />
            </Later>
          ) : (
            data.map((item, index) => this.renderRow(item, index))
          )}
        </Content>
        {loading && <Loading visible type="cover" />}
      </View>
    );
  };

  renderRow(item: Item, index: number) {
    return (
      <ChoiceCard key={index} isChosen={this.getSelectedItem().item === item} onPress={() => this.choose(item, index)}>
        {this.props.renderItem({ item, index })}
      </ChoiceCard>
    );
  }
}

/** Draws its content a moment later than what is around it: both at once would hold up the page. */
const Later = ({ children }: { children: ReactNode }) => useDeferredValue(true, false) && children;

const styles = StyleSheet.create({
  frame: { marginBottom: 12 },
  box: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    paddingHorizontal: Metrics.padding.picker.horizontal,
    paddingVertical: Metrics.padding.picker.vertical,
    borderRadius: Metrics.radius.S,
  },
  // About as high as without the name.
  named: { paddingVertical: Metrics.padding.picker.vertical - 8 },
  chosen: { maxWidth: '90%' },
  name: { fontSize: NAME_SIZE, lineHeight: 16 },
  item: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  body: { marginHorizontal: Metrics.padding.screen.horizontal },
  search: { position: 'sticky', top: 0, zIndex: 1 },
  nothing: { margin: 10 },
});
