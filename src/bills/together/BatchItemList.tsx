/*
 * Draws one row of the list of saved bills: the header, a status line, and at the end an error
 * icon or a checkbox. The row keeps no state of its own but reads the observable bill, so it
 * redraws when an inquiry is answered or the selection changes. That state also decides what a
 * press does: it hands a failed or undecided bill to onAskAgain, toggles one that has a debt, and
 * otherwise does nothing.
 */
import { observer } from 'mobx-react';
import { StyleSheet, View } from 'react-native';
import { Colors, Const, Icons, Metrics, getTheme, i18n, rials } from '@/foundation';
import { QorIcon } from '@/kit/QorIcon';
import { QorText } from '@/kit/QorText';
import { QorView } from '@/kit/QorView';
import { QorSkeletonLine } from '@/kit/Skeleton';
import { BillHeader } from '../BillHeader';
import type { SavedBill } from '../SavedBill';
import { savedNameOf, termText } from '../names';

/** A bill, and what its issuer says is owed. A press selects it, or asks a failed one again. */
export const BatchItemList = observer(function BatchItemList({
  bill,
  onAskAgain,
}: {
  bill: SavedBill;
  onAskAgain: (bill: SavedBill) => void;
}) {
  // toggle is handed on as a bare function, so it must work without being called on the bill. If
  // both spreads below apply, the later one wins, and a press then toggles instead of asking
  // again.
  const { inquiryFailed, isUndecided, debt, selected, toggle } = bill;
  const { text, background } = getTheme();
  const name = savedNameOf(bill);
  return (
    <QorView
      bgColor="surface"
      customBrColor={selected ? text.success : background.level4}
      activeOpacity={0.8}
      {...((inquiryFailed || isUndecided) && { onPress: () => onAskAgain(bill) })}
      {...(debt && { onPress: toggle, role: 'checkbox', 'aria-checked': selected, 'aria-label': name })}
      style={styles.card}
    >
      <View style={styles.bill}>
        <BillHeader bill={bill} debt={debt} name={name} />
        <View style={styles.status}>
          <Status bill={bill} />
        </View>
      </View>
      <View style={styles.end}>
        {inquiryFailed && <QorIcon icon={Icons.error} size={24} color={text.error} />}
        {debt && (
          <View
            style={[
              styles.box,
              selected ? { backgroundColor: text.success } : { borderColor: background.level6, borderWidth: 1 },
            ]}
          >
            {selected && <QorIcon icon={Icons.tick} size={17} color={Colors.general.white} />}
          </View>
        )}
      </View>
    </QorView>
  );
});

const Status = observer(function Status({ bill }: { bill: SavedBill }) {
  // The order of the checks matters: loading comes first, so a bill that is being asked again
  // shows the skeleton whatever its other flags say.
  const { loading, inquiryFailed, isUndecided, debt } = bill;
  if (loading) return <QorSkeletonLine width={120} height={15} />;
  if (inquiryFailed || isUndecided) {
    // The line with the refresh icon has no press handler. The press is taken by the whole row,
    // which tests the same two flags.
    return (
      <>
        {isUndecided && <QorText color="secondWarning">{i18n.payment.outcomeUnknownTitle}</QorText>}
        <View style={styles.again}>
          <QorIcon icon={Icons.refresh} size={18} dynamicColor="success" />
          <QorText color="success">{i18n.bill.inquiryAgain}</QorText>
        </View>
      </>
    );
  }
  // A debt with a term gets the term in brackets after the label, then its amount. Without a debt
  // the same label is followed by the words for "no debt" in the success colour.
  return (
    <>
      <QorText isSecondary>{`${i18n.bill.payable}${debt?.term ? ` (${termText(debt)})` : ''}:`}</QorText>
      <QorText fontWeight="semiBold" {...(!debt && { color: 'success' })}>
        {debt ? rials(debt.amount) : i18n.bill.noDebt}
      </QorText>
    </>
  );
});

const styles = StyleSheet.create({
  card: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
    marginBottom: 10,
    padding: Const.screenPaddingHorizontal,
    borderRadius: Metrics.radius.L,
  },
  bill: { flex: 1, minWidth: 0, gap: 8 },
  status: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', gap: 6, minHeight: 26 },
  again: { flexDirection: 'row', alignItems: 'center', gap: 6 },
  // It is there from the start, or the words would move when the answer comes.
  end: { width: 25, alignItems: 'center' },
  box: { width: 25, height: 25, borderRadius: 8, alignItems: 'center', justifyContent: 'center' },
});
