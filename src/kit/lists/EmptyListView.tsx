import { observer } from 'mobx-react';
import { StyleSheet } from 'react-native';
import { Icons, Metrics, getTheme, i18n } from '@/foundation';
import { QorIcon } from '../QorIcon';
import { QorText } from '../QorText';
import { QorView } from '../QorView';

const iconSizes = { medium: 50, Large: 80, small: 30 };

/** Shown in place of a list without entries. */
export const EmptyListView = observer(function EmptyListView({
  visible = true,
  message = i18n.transferScreen.emptyListSource,
  icon = Icons.receiptList,
  colorIcon = getTheme().background.level6,
  size = 'medium',
  isCenter = true,
  testIdCollection,
}: {
  visible?: boolean;
  message?: string;
  icon?: string;
  colorIcon?: string;
  size?: keyof typeof iconSizes;
  /** Whether the medium one takes half of the screen's height, or only a sixth. */
  isCenter?: boolean;
  testIdCollection?: { id?: string };
}) {
  if (!visible) return null;
  const medium = size === 'medium';
  return (
    <QorView
      bgColor="transparent"
      testId={testIdCollection?.id}
      style={[styles.view, medium && (isCenter ? styles.centred : styles.low)]}
    >
      <QorView bgColor="surface" style={styles.circle}>
        <QorIcon icon={icon} size={iconSizes[size] ?? iconSizes.small} color={colorIcon} />
      </QorView>
      <QorText numberOfLines={4} color="gray400" style={[styles.message, { marginVertical: medium ? 25 : 10 }]}>
        {message}
      </QorText>
    </QorView>
  );
});

const styles = StyleSheet.create({
  view: { alignItems: 'center', justifyContent: 'center' },
  // A share of the height that an open keyboard leaves. Otherwise the text could be behind it.
  centred: { minHeight: '50dvh' },
  low: { minHeight: '16dvh' },
  circle: { padding: 30, borderRadius: 100 },
  message: { fontSize: Metrics.fontSize.Base, textAlign: 'center' },
});
