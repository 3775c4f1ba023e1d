import { Component, Fragment, type ReactNode, useDeferredValue } from 'react';
import { StyleSheet, View } from 'react-native';
import { Icons, Metrics, type Sheet, getTheme, i18n, showModal } from '@/foundation';
import { searchable } from '@/model/searchable';
import { Keyboard } from '@/native';
import { Loading } from '../Loading';
import { QorIcon } from '../QorIcon';
import { QorText } from '../QorText';
import { ChoiceCard } from './ChoiceCard';
import { NAME_SIZE } from './FieldName';
import { QorTextInput } from './QorTextInput';
import { QorView } from '../QorView';
import { RowWindow } from '../lists/RowWindow';
import { FIELD_HEIGHT } from '../sizes';

export const SEARCH_DELAY = 500;
/** A search lets the page do other things after so many milliseconds: lists can have thousands of items. */
const SEARCH_SLICE = 8;

interface Props<Item> {
  data: Item[];
  /** If this prop is present, the owner keeps what is chosen. Otherwise the picker does. */
  chosen?: Item;
  /** The position of the item that the picker has chosen at first. */
  initialItemIndex?: number;
  onSelectItem?: (item: Item) => void;
  /** Draws an item, both in the list and in the closed box. */
  renderItem: (item: Item, index: number) => ReactNode;
  keyExtractor?: (item: Item, index: number) => string;
  /** The title of the sheet, and the small name above the chosen item. */
  modalTitle?: string;
  loading?: boolean;
  searchableList?: boolean;
  /** Gets the searched text, and an empty one when the sheet closes. */
  onSearchinList?: (text: string) => void;
  /** Whether the chosen item is marked in the list. */
  showSelectedItem?: boolean;
  /** Without the box the owner opens the sheet, by `show`. */
  showComboBox?: boolean;
  innerViewMaxHeight?: number;
  staticInnerViewHeight?: number;
  /** For long lists, with `staticInnerViewHeight`: only the rows in sight are drawn, each as high as this. */
  rowHeight?: number;
  disabled?: boolean;
  hasError?: boolean;
  /** Called in place of `show()`, by an owner that has to load the items first. */
  onPress?: () => void;
  noSelectedView?: ReactNode;
  icon?: string;
  /** Of the box's corners. */
  radius?: number;
  testId?: string;
}

/** What the owner can change while the sheet is open, without being drawn again. */
interface Given<Item> {
  data?: Item[];
  loading?: boolean;
  selectedItemIndex?: number;
}

interface State<Item> extends Given<Item> {
  /** The items that match the search, if there is one. */
  found: Item[] | undefined;
  /** The words that they were searched for. */
  query: string;
}

/**
 * A box with the chosen item, which opens a sheet with the list. Not an `observer`: the sheet is one, and it draws the
 * list.
 */
export class QorPicker<Item extends object> extends Component<Props<Item>, State<Item>> {
  override state: State<Item> = {
    found: undefined,
    query: '',
    selectedItemIndex: this.props.initialItemIndex,
  };
  searchText = '';
  searchTimer: ReturnType<typeof setTimeout> | undefined;
  /** Only the newest search counts. */
  searches = 0;
  sheet: Sheet | undefined;

  override componentDidUpdate(before: Readonly<Props<Item>>) {
    const { data, found } = this.state;
    if (before.data !== this.props.data && (data || found)) this.updatePickerData({ data: undefined });
    this.sheet?.forceUpdate();
  }

  override componentWillUnmount() {
    this.forgetSearch();
  }

  show() {
    this.forgetSearch();
    this.setState({ found: undefined, query: '', data: undefined });
    showModal({
      title: this.props.modalTitle,
      draggable: true,
      innerView: this.renderBody,
      onClose: this.closed,
    });
  }

  close() {
    this.sheet?.close();
  }

  get data() {
    return this.state.data ?? this.props.data;
  }

  /** Both are undefined while nothing is chosen. */
  getSelectedItem(): { item?: Item; index?: number } {
    const { chosen } = this.props;
    const index = 'chosen' in this.props ? this.data.indexOf(chosen!) : (this.state.selectedItemIndex ?? -1);
    const item = chosen ?? this.data[index];
    return item ? { item, index } : {};
  }

  setselectedItemIndex(selectedItemIndex: number) {
    this.setState({ selectedItemIndex });
  }

  /** Changes what the open sheet shows. Its data holds until the owner gives others, or the sheet opens again. */
  updatePickerData(changes: Given<Item>) {
    this.setState(changes as State<Item>, () => {
      if ('data' in changes && this.state.found) void this.search();
    });
  }

  closed = () => {
    this.sheet = undefined;
    this.forgetSearch();
    this.props.onSearchinList?.('');
  };

  forgetSearch() {
    clearTimeout(this.searchTimer);
    this.searches++;
    this.searchText = '';
  }

  changeSearch = (text: string) => {
    this.searchText = text;
    clearTimeout(this.searchTimer);
    this.searchTimer = setTimeout(() => {
      void this.search();
      this.props.onSearchinList?.(text);
    }, SEARCH_DELAY);
  };

  async search() {
    const own = ++this.searches;
    const words = searchable(this.searchText.toLowerCase())
      .split(/[\s،]+/)
      .filter(Boolean);
    const found: Item[] = [];
    let end = performance.now() + SEARCH_SLICE;
    for (const item of words.length ? this.data : []) {
      if (performance.now() > end) {
        await new Promise((resolve) => setTimeout(resolve));
        if (own !== this.searches) return;
        end = performance.now() + SEARCH_SLICE;
      }
      const text = searchable(JSON.stringify(item).toLowerCase());
      if (words.every((word) => text.includes(word))) found.push(item);
    }
    this.setState({ found: words.length ? found : undefined, query: words.join(' ') });
  }

  choose(item: Item) {
    this.setselectedItemIndex(this.data.indexOf(item));
    this.props.onSelectItem?.(item);
    this.close();
    Keyboard.dismiss();
  }

  override render() {
    const { disabled, hasError, icon, modalTitle, radius = Metrics.radius.S, testId, renderItem } = this.props;
    const { showComboBox = true, onPress = () => this.show() } = this.props;
    if (!showComboBox) return null;
    const { item: chosen, index = 0 } = this.getSelectedItem();
    return (
      <View testID={testId} style={styles.frame}>
        <QorView
          bgColor="surface"
          customBrColor={hasError ? getTheme().textInput.border.error : 'level5'}
          activeOpacity={0.5}
          aria-haspopup="dialog"
          aria-disabled={disabled}
          onPress={() => !disabled && onPress()}
          style={[styles.box, { borderRadius: radius }, chosen && modalTitle && styles.named]}
        >
          {chosen ? (
            <View style={styles.chosen}>
              {modalTitle && (
                <QorText isSecondary numberOfLines={1} style={styles.name}>
                  {modalTitle}
                </QorText>
              )}
              <View style={styles.item}>
                {icon && <QorIcon icon={icon} size={Metrics.fontSize.L} />}
                {renderItem(chosen, index)}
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
    const { searchableList, innerViewMaxHeight, staticInnerViewHeight, rowHeight } = this.props;
    const { found: items = this.data, query, loading = this.props.loading } = this.state;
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
          {(!items.length || !Object.keys(items[0]!).length) && (
            <QorText style={styles.nothing}>{i18n.general.nodata}</QorText>
          )}
          {rowHeight && staticInnerViewHeight ? (
            // What is found is read from its beginning.
            <Later key={query}>
              <RowWindow
                count={items.length}
                rowHeight={rowHeight}
                height={staticInnerViewHeight}
                renderRow={(index) => this.renderRow(items[index]!, index)}
              />
            </Later>
          ) : (
            items.map((item, index) => this.renderRow(item, index))
          )}
        </Content>
        {loading && <Loading visible type="cover" />}
      </View>
    );
  };

  renderRow(item: Item, index: number) {
    const { keyExtractor, renderItem, showSelectedItem = true } = this.props;
    const isChosen = showSelectedItem && this.getSelectedItem().item === item;
    return (
      <ChoiceCard key={keyExtractor?.(item, index) ?? index} isChosen={isChosen} onPress={() => this.choose(item)}>
        {renderItem(item, index)}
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
    minHeight: FIELD_HEIGHT,
    paddingHorizontal: Metrics.padding.picker.horizontal,
    // As high as a text field.
    paddingVertical: Metrics.padding.picker.vertical - 1,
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
