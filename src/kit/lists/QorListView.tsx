import { observer } from 'mobx-react';
import { Component } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { getTheme } from '@/foundation';
import { Loading } from '../Loading';
import { QorBadge } from '../QorBadge';
import { QorIcon } from '../QorIcon';
import { QorSwitch } from '../fields/QorSwitch';
import { QorText } from '../QorText';
import { QorView } from '../QorView';
import { MODAL_CAPTION_SIZE, MODAL_ICON_SIZE, MODAL_TITLE_SIZE } from '../sizes';

/** One row: a text row, or with another `type` than "default" a switch row. */
export interface ListViewRow {
  id?: string | number;
  title?: string;
  upTitle?: string;
  subTitle?: string;
  frontTitle?: string;
  update?: string | number | undefined;
  type?: string;
  onPress?: (id: ListViewRow['id']) => void;
  onSwitchChange?: (wasOn: boolean) => void;
  switchDefaultValue?: boolean;
  iconStart?: string;
  iconEnd?: string;
  iconStartColor?: string;
  iconEndColor?: string;
  titleColor?: string;
  testId?: string;
  isLoading?: boolean;
}

interface Props {
  data: ListViewRow[];
  showItemSeparator?: boolean;
}

/**
 * A list like that of a settings page: rows with icons, captions, an update badge or a switch. A row can be covered
 * while it is busy.
 */
export const QorListView = observer(
  class QorListView extends Component<Props, { data: ListViewRow[] }> {
    override state = { data: this.props.data };

    override componentDidUpdate(before: Readonly<Props>) {
      if (before.data !== this.props.data) this.setState({ data: this.props.data });
    }

    setItemLoading(id: ListViewRow['id'], isLoading: boolean) {
      this.setState(({ data }) => ({ data: data.map((row) => (row.id === id ? { ...row, isLoading } : row)) }));
    }

    override render() {
      return (
        <ScrollView showsVerticalScrollIndicator={false}>
          {this.state.data.map((row, index) => (
            <View key={row.id ?? row.testId ?? `${row.title}-${index}`}>
              {index > 0 && this.props.showItemSeparator && <Separator />}
              <Row {...row} />
            </View>
          ))}
        </ScrollView>
      );
    }
  },
);

const Separator = observer(function Separator() {
  return <View style={[styles.separator, { backgroundColor: getTheme().background.level5 }]} />;
});

const Row = observer(function Row(row: ListViewRow) {
  const { iconStart, iconEnd, upTitle, onPress } = row;
  return (
    <QorView bgColor="transparent">
      <QorView
        bgColor="transparent"
        testId={row.testId}
        activeOpacity={onPress ? 0.8 : 1}
        onPress={onPress && (() => onPress(row.id))}
        style={styles.row}
      >
        {iconStart && <QorIcon icon={iconStart} size={MODAL_ICON_SIZE} color={row.iconStartColor} />}
        <View style={[styles.block, iconStart ? styles.afterIcon : undefined]}>
          {upTitle && <Caption>{upTitle}</Caption>}
          {(row.type ?? 'default') === 'default' ? <TextRow {...row} /> : <SwitchRow {...row} />}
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

const Caption = ({ children }: { children: string }) => (
  <QorText isSecondary style={{ fontSize: MODAL_CAPTION_SIZE }}>
    {children}
  </QorText>
);

const Title = ({ title, titleColor }: ListViewRow) => (
  <QorText
    fontWeight="semiBold"
    style={[{ fontSize: MODAL_TITLE_SIZE }, titleColor ? { color: titleColor } : undefined]}
  >
    {title}
  </QorText>
);

const TextRow = observer(function TextRow({ title, titleColor, subTitle, update, frontTitle }: ListViewRow) {
  return (
    <View style={styles.line}>
      <View style={styles.titles}>
        <Title title={title} titleColor={titleColor} />
        {subTitle && <Caption>{subTitle}</Caption>}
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
    </View>
  );
});

function SwitchRow({ title, titleColor, switchDefaultValue = false, onSwitchChange }: ListViewRow) {
  return (
    <View style={styles.line}>
      <Title title={title} titleColor={titleColor} />
      <QorSwitch accessibilityLabel={title} isOn={switchDefaultValue} onChange={onSwitchChange} />
    </View>
  );
}

const styles = StyleSheet.create({
  separator: { height: 1, width: '90%', alignSelf: 'center', opacity: 0.4 },
  row: { flexDirection: 'row', alignItems: 'center', padding: 20 },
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
