import { observer } from 'mobx-react';
import { Pressable, StyleSheet, View } from 'react-native';
import { Icons, Metrics, StringUtils, TestIds, getTheme, i18n } from '@/foundation';
import { CardView } from '@/kit/CardView';
import { QorIcon } from '@/kit/QorIcon';
import { QorText } from '@/kit/QorText';
import { QorView } from '@/kit/QorView';
import { InfoRow } from './InfoRow';
import type { PreviewSharedState } from './PreviewSharedState';
import { showEditAmount } from './showEditAmount';

/** The two parties of a transfer, and its amount. */
export const SourceDestinationAmountView = observer(function SourceDestinationAmountView({
  preview,
}: {
  preview: PreviewSharedState;
}) {
  const { source, destination, amount, sourceParty, destinationParty } = preview;
  const isFixed = !destinationParty.value || preview.paymentLoading || preview.isSettled;
  const { text } = getTheme();
  return (
    <CardView>
      <InfoRow label={i18n.transferScreen.source} record={source} party={sourceParty} />
      <QorView bgColor="level4" style={styles.line} />
      <InfoRow
        label={i18n.transferScreen.destination}
        record={destination}
        party={destinationParty}
        testIds={TestIds.transferConfirmScreen.scrollView.destinationInquiry}
      />
      <QorView bgColor="level4" style={styles.line} />
      <View style={styles.amount}>
        <QorText isSecondary style={styles.label}>
          {i18n.general.amount}
        </QorText>
        <QorText
          numberOfLines={1}
          fontWeight="extraBold"
          testId={TestIds.transferConfirmScreen.scrollView.amount.id}
          style={styles.figures}
        >
          {StringUtils.formatAmount(amount.value)}
        </QorText>
        <QorText isSecondary style={styles.label}>
          {i18n.currencies.IRR}
        </QorText>
        <Pressable
          role="button"
          aria-label={`${i18n.general.edit} ${i18n.general.amount}`}
          disabled={isFixed}
          onPress={() => showEditAmount(preview)}
          style={styles.edit}
        >
          <QorIcon icon={Icons.linerEdit} size={20} color={isFixed ? text.secondary : text.success} />
        </Pressable>
      </View>
      <QorText isSecondary numberOfLines={3} style={styles.words}>
        {amount.inWords}
      </QorText>
    </CardView>
  );
});

const styles = StyleSheet.create({
  line: { height: 1 },
  amount: { flexDirection: 'row', alignItems: 'center', gap: 6, paddingTop: 8 },
  words: { fontSize: Metrics.fontSize.M },
  label: { fontSize: Metrics.fontSize.M },
  figures: { fontSize: Metrics.fontSize['2XL'], marginStart: 'auto' },
  edit: { width: 44, height: 44, alignItems: 'center', justifyContent: 'center', marginEnd: -12 },
});
