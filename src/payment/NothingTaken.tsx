import { observer } from 'mobx-react';
import { StyleSheet, View } from 'react-native';
import { Icons, Metrics, getTheme, i18n } from '@/foundation';
import { QorIcon } from '@/kit/QorIcon';
import { QorText } from '@/kit/QorText';
import { QorView } from '@/kit/QorView';

/** Says after a payment that ended as "notSent" that no money was taken, and why, unless a marked field tells the reason. */
export const NothingTaken = observer(function NothingTaken({ reason }: { reason?: string }) {
  return (
    <QorView role="alert" bgColor="redTint" style={styles.box}>
      <QorIcon icon={Icons.error} size={24} color={getTheme().text.error} />
      <View style={styles.text}>
        {reason && (
          <QorText numberOfLines={4} fontWeight="semiBold">
            {reason}
          </QorText>
        )}
        <QorText numberOfLines={3}>{i18n.payment.nothingTaken}</QorText>
      </View>
    </QorView>
  );
});

const styles = StyleSheet.create({
  box: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
    marginBottom: 10,
    padding: 12,
    borderRadius: Metrics.radius.S,
  },
  text: { flex: 1, minWidth: 0 },
});
