/*
 * Draws the card of one bill in a group payment: header and outcome icon on top, amount and bill
 * id below, and then whatever fits the state of the part. GroupPayment moves that state on as
 * results or answers of issuers come in, and the card redraws by observing it. Only a failed part
 * offers an action, and carrying it out is left to the caller.
 */
import { observer } from 'mobx-react';
import { StyleSheet, View } from 'react-native';
import { Icons, Images, getTheme, i18n, rials } from '@/foundation';
import { AnimationView } from '@/kit/AnimationView';
import { CardView } from '@/kit/CardView';
import { QorIcon } from '@/kit/QorIcon';
import { QorText } from '@/kit/QorText';
import { QorView } from '@/kit/QorView';
import { Row } from '@/kit/Row';
import { QorSkeletonLine } from '@/kit/Skeleton';
import { TryAgain } from '@/kit/TryAgain';
import { BillHeader } from '../BillHeader';
import { idOf } from '../names';
import type { BillPart } from './BillPart';
import type { GroupPayment } from './GroupPayment';

interface Props {
  part: BillPart;
  /**
   * Needed for isRunning, which covers the whole group: a failed bill can't be tried again while
   * another part still waits for its result.
   */
  payment: GroupPayment;
  onPayAgain: () => void;
}

/** One bill of a group, and what has become of its payment. */
export const PayItem = observer(function PayItem({ part, payment, onPayAgain }: Props) {
  // problem holds a default text from the start, so it may be shown only in the failed state.
  // traceNumber needs no such check, since takeResult sets it only together with "paid".
  const { bill, debt, state, traceNumber, problem } = part;
  const { error, secondWarning } = getTheme().text;
  // Can be empty, and then its row is left out.
  const billId = idOf(bill, debt);
  // The states exclude each other, so at most one icon shows. "running" and "settled" have none:
  // the first shows a skeleton in the place of the tracking number, the second a line saying that
  // nothing is owed.
  return (
    <CardView>
      <View style={styles.top}>
        <View style={styles.bill}>
          <BillHeader bill={bill} debt={debt} />
        </View>
        <View style={styles.outcome}>
          {state === 'paid' && (
            <AnimationView source={Images.animations.success} duration={1500} style={styles.success} />
          )}
          {state === 'failed' && <QorIcon icon={Icons.failed} size={28} color={error} />}
          {state === 'unknown' && <QorIcon icon={Icons.info} size={28} color={secondWarning} />}
        </View>
      </View>
      <QorView bgColor="level4" style={styles.line} />
      <Row label={i18n.general.amount}>{rials(debt.amount)}</Row>
      {billId && <Row label={i18n.bill.id}>{billId}</Row>}
      {state === 'running' && (
        <Row label={i18n.payment.trackingNumber}>
          <QorSkeletonLine width={120} />
        </Row>
      )}
      {state === 'settled' && (
        <QorText fontWeight="semiBold" color="success">
          {i18n.bill.noDebt}
        </QorText>
      )}
      {traceNumber && <Row label={i18n.payment.trackingNumber}>{traceNumber}</Row>}
      {state === 'failed' && (
        <View style={styles.again}>
          <QorText numberOfLines={3} style={[styles.reason, { color: error }]}>
            {problem}
          </QorText>
          {!payment.isRunning && <TryAgain onPress={onPayAgain} />}
        </View>
      )}
      {state === 'unknown' && (
        <QorText style={[styles.unknown, { color: secondWarning }]}>{i18n.payment.outcomeUnknownTitle}</QorText>
      )}
    </CardView>
  );
});

/**
 * The outcome column is 36 wide even without an icon, as wide as the success animation, so the
 * header keeps its width when the result comes.
 */
const styles = StyleSheet.create({
  top: { flexDirection: 'row', alignItems: 'center', gap: 10 },
  bill: { flex: 1, minWidth: 0 },
  outcome: { width: 36, alignItems: 'center' },
  success: { width: 36, height: 36 },
  line: { height: 1, marginTop: 12 },
  unknown: { paddingVertical: 10 },
  again: { flexDirection: 'row', gap: 12 },
  reason: { flex: 1, paddingVertical: 10 },
});
