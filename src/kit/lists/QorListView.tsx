/*
 * Draws a scrolling list from an array of row descriptions. The list keeps the array in its state
 * as `rows`, so that a single row can be marked as loading without the owner changing its data; a
 * new `data` array replaces that copy. Each row then passes through `Row`, which lays out the
 * icons, the caption above and the busy cover, and picks `Texts` or `Switch` for the line in the
 * middle by the row's `type`. Presses go straight from a row to the handler in its own
 * description.
 */
import { observer } from 'mobx-react';
import { Component } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { getTheme } from '@/foundation';
import { Loading } from '../Loading';
import { QorBadge } from '../QorBadge';
import { QorIcon } from '../QorIcon';
import { QorText } from '../QorText';
import { QorView } from '../QorView';
import { QorSwitch } from '../fields/QorSwitch';
import { MODAL_CAPTION_SIZE, MODAL_ICON_SIZE, MODAL_TITLE_SIZE } from '../sizes';

export interface ListViewRow {
  /**
   * Handed back to `onPress`, and what `setItemLoading` looks for. Rows that share an id are
   * marked together, and so are rows without one if `undefined` is passed. It also serves as the
   * React key, so it should be unique within a list; without it the key falls back to `testId`,
   * then to title and position.
   */
  id?: string | number;
  title?: string;
  upTitle?: string;
  subTitle?: string;
  /** Stands at the far end. */
  frontTitle?: string;
  /** Says in a badge that there is something new. */
  update?: string | number;
  /** Any other type than "default" makes it a row with a switch, which shows only the title beside it. */
  type?: string;
  onPress?: (id: ListViewRow['id']) => void;
  onSwitchChange?: (wasOn: boolean) => void;
  switchDefaultValue?: boolean;
  iconStart?: string;
  iconEnd?: string;
  iconStartColor?: string;
  iconEndColor?: string;
  titleColor?: string;
  upTitleColor?: string;
  subTitleColor?: string;
  testId?: string;
  /** Covers the row while it is busy. */
  isLoading?: boolean;
}

interface Props {
  data: ListViewRow[];
  /**
   * Lines stand between rows only: three rows get two of them, as the first row has none above it.
   */
  showItemSeparator?: boolean;
}

/** A list like that of a settings page: rows with icons, captions, and an update badge or a switch. */
export class QorListView extends Component<Props, { given: ListViewRow[]; rows: ListViewRow[] }> {
  /**
   * `given` is the array that `rows` was taken from. It is kept only to notice when the owner
   * hands over another one.
   */
  override state = { given: this.props.data, rows: this.props.data };

  /**
   * React calls this before every render, also after `setItemLoading`. Arrays are compared by
   * identity, so loading marks last while the owner passes the same array. An owner that builds a
   * new array each time it renders wipes the marks each time.
   */
  static getDerivedStateFromProps({ data }: Props, { given }: { given: ListViewRow[] }) {
    return data === given ? null : { given: data, rows: data };
  }

  /** For an owner that doesn't keep `isLoading` in its data. */
  setItemLoading(id: ListViewRow['id'], isLoading: boolean) {
    // The updater form builds on the latest rows, so two calls in one batch both count. Only the
    // matching row is copied, which leaves the owner's objects unchanged. With ids 1 and 2,
    // `setItemLoading(2, true)` gives a new object for 2 and keeps that of 1. An id that isn't
    // found changes nothing to be seen.
    this.setState(({ rows }) => ({ rows: rows.map((row) => (row.id === id ? { ...row, isLoading } : row)) }));
  }

  override render() {
    return (
      <ScrollView showsVerticalScrollIndicator={false}>
        {this.state.rows.map((row, index) => (
          <View key={row.id ?? row.testId ?? `${row.title}-${index}`}>
            {index > 0 && this.props.showItemSeparator && <Separator />}
            <Row {...row} />
          </View>
        ))}
      </ScrollView>
    );
  }
}

const Separator = observer(function Separator() {
  return <View style={[styles.separator, { backgroundColor: getTheme().background.level5 }]} />;
});

const Row = observer(function Row(row: ListViewRow) {
  // A missing `type` counts as "default", so a plain row needs no type at all.
  const { type = 'default', iconStart, iconEnd, upTitle } = row;
  // A switch is pressed itself, and can't lie in a button.
  const onPress = type === 'default' ? row.onPress : undefined;
  // The busy cover is a sibling after the row's content and not a child of it. So it lies on top,
  // and the fading in `covered` doesn't reach the animation.
  return (
    <QorView bgColor="transparent">
      <QorView
        bgColor="transparent"
        testId={row.testId}
        activeOpacity={onPress ? 0.8 : 1}
        onPress={onPress && (() => onPress(row.id))}
        style={[styles.row, row.isLoading && styles.covered]}
      >
        {iconStart && <QorIcon icon={iconStart} size={MODAL_ICON_SIZE} color={row.iconStartColor} />}
        <View style={[styles.block, iconStart ? styles.afterIcon : undefined]}>
          {upTitle && <Caption color={row.upTitleColor}>{upTitle}</Caption>}
          <View style={styles.line}>{type === 'default' ? <Texts {...row} /> : <Switch {...row} />}</View>
        </View>
        {iconEnd && <QorIcon icon={iconEnd} size={MODAL_ICON_SIZE} color={row.iconEndColor} />}
      </QorView>
      {row.isLoading && (
        <View style={[StyleSheet.absoluteFill, styles.busy]}>
          <Loading visible width={40} height={40} />
        </View>
      )}
    </QorView>
  );
});

const Title = ({ title, titleColor }: ListViewRow) => (
  <QorText fontWeight="semiBold" style={[{ fontSize: MODAL_TITLE_SIZE }, titleColor && { color: titleColor }]}>
    {title}
  </QorText>
);

const Caption = ({ color, children }: { color?: string; children: string }) => (
  <QorText isSecondary style={[{ fontSize: MODAL_CAPTION_SIZE }, color && { color }]}>
    {children}
  </QorText>
);

const Texts = observer(function Texts(row: ListViewRow) {
  // `update` is compared with `undefined` and the empty string instead of being tested for truth,
  // because it may be a number: 0 still gets a badge.
  const { subTitle, update, frontTitle } = row;
  return (
    <>
      <View style={styles.titles}>
        <Title {...row} />
        {subTitle && <Caption color={row.subTitleColor}>{subTitle}</Caption>}
      </View>
      <View style={styles.front}>
        {update !== undefined && update !== '' && (
          <View style={styles.badge}>
            <QorBadge color="yellow">
              <QorText style={{ fontSize: MODAL_CAPTION_SIZE, color: getTheme().text.warning }}>{update}</QorText>
            </QorBadge>
          </View>
        )}
        {frontTitle && <Caption>{frontTitle}</Caption>}
      </View>
    </>
  );
});

/**
 * The title is drawn here by `Title`, so the switch gets the same text as its accessibility label;
 * otherwise the two would not be tied together for a screen reader.
 */
const Switch = (row: ListViewRow) => (
  <>
    <Title {...row} />
    <QorSwitch accessibilityLabel={row.title} isOn={row.switchDefaultValue} onChange={row.onSwitchChange} />
  </>
);

const styles = StyleSheet.create({
  separator: { height: 1, width: '90%', alignSelf: 'center', opacity: 0.4 },
  // Rows lie edge to edge, where only a focus frame inside them is seen as a whole.
  row: { flexDirection: 'row', alignItems: 'center', padding: 20, outlineOffset: -3 },
  // The animation lies over the title.
  covered: { opacity: 0.3 },
  block: { flex: 1, alignItems: 'flex-start', marginHorizontal: 10 },
  afterIcon: { marginStart: 15 },
  line: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    width: '100%',
  },
  titles: { alignItems: 'flex-start', flexShrink: 1 },
  front: { alignItems: 'center' },
  badge: { marginHorizontal: 5 },
  busy: { alignItems: 'center', justifyContent: 'center' },
});
