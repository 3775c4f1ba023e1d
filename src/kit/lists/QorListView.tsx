import { observer } from 'mobx-react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { getTheme } from '@/foundation';
import { Loading } from '../Loading';
import { QorBadge } from '../QorBadge';
import { QorIcon } from '../QorIcon';
import { QorText } from '../QorText';
import { QorView } from '../QorView';
import { MODAL_CAPTION_SIZE, MODAL_ICON_SIZE, MODAL_TITLE_SIZE } from '../sizes';

export interface ListViewRow {
  id?: string | number;
  title?: string;
  upTitle?: string;
  subTitle?: string;
  frontTitle?: string;
  update?: string;
  onPress?: (id: ListViewRow['id']) => void;
  iconStart?: string;
  iconEnd?: string;
  iconStartColor?: string;
  iconEndColor?: string;
  testId?: string;
  /** Covers the row while it is busy. */
  isLoading?: boolean;
}

/** A list like that of a settings page: rows with icons, captions and an update badge. */
export const QorListView = ({ data, showItemSeparator }: { data: ListViewRow[]; showItemSeparator?: boolean }) => (
  <ScrollView showsVerticalScrollIndicator={false}>
    {data.map((row, index) => (
      <View key={row.id ?? row.testId ?? `${row.title}-${index}`}>
        {index > 0 && showItemSeparator && <Separator />}
        <Row {...row} />
      </View>
    ))}
  </ScrollView>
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
        style={[styles.row, row.isLoading && styles.covered]}
      >
        {iconStart && <QorIcon icon={iconStart} size={MODAL_ICON_SIZE} color={row.iconStartColor} />}
        <View style={[styles.block, iconStart ? styles.afterIcon : undefined]}>
          {upTitle && <Caption>{upTitle}</Caption>}
          <Texts {...row} />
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

const Texts = observer(function Texts({ title, subTitle, update, frontTitle }: ListViewRow) {
  return (
    <View style={styles.line}>
      <View style={styles.titles}>
        <QorText fontWeight="semiBold" style={{ fontSize: MODAL_TITLE_SIZE }}>
          {title}
        </QorText>
        {subTitle && <Caption>{subTitle}</Caption>}
      </View>
      <View style={styles.front}>
        {update && (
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

const styles = StyleSheet.create({
  separator: { height: 1, width: '90%', alignSelf: 'center', opacity: 0.4 },
  row: { flexDirection: 'row', alignItems: 'center', padding: 20 },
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
