/*
 * Follows the payment of a group of bills while its results come in. The GroupPayment holds the
 * state, and the screen, its summary and its footer button redraw from it. Once the payment has
 * stopped, the person can open the receipt, pay failed bills again, or ask anew about those with
 * an unknown result.
 */
import { observer } from 'mobx-react';
import { StyleSheet, View } from 'react-native';
import { Icons, StringUtils, TestIds, getTheme, i18n, showNotification } from '@/foundation';
import { QorIcon } from '@/kit/QorIcon';
import { QorText } from '@/kit/QorText';
import { CardView } from '@/kit/CardView';
import { TryAgain } from '@/kit/TryAgain';
import { ErrorView } from '@/kit/lists/ErrorView';
import { QorFlatList } from '@/kit/lists/QorFlatList';
import { Navigation } from '@/native';
import { BaseScreen, ScreenView } from '@/shell';
import type { BillPart } from './BillPart';
import type { GroupPayment } from './GroupPayment';
import { PayItem } from './PayItem';
import { openGroupReceipt } from './openGroupReceipt';

interface Props {
  /** Is under way already. */
  payment: GroupPayment;
  /** The screen to return to. */
  rootComponentId: string | undefined;
}

const ids = TestIds.bills.billPayment.batch.statusScreen;

/** Shows what becomes of each bill of a group, and pays those again that have failed. */
export const BatchBillPaymentStatusScreen = observer(
  class BatchBillPaymentStatusScreen extends BaseScreen<Props> {
    /**
     * Goes back to the given screen, past those in between. Without one, or if popTo is rejected,
     * it goes back a single step, so the person isn't stuck here.
     */
    override onBackPress() {
      const { rootComponentId } = this.props;
      if (rootComponentId) Navigation.popTo(rootComponentId).catch(() => this.navigatePop());
      else this.navigatePop();
    }

    payAgain = async (parts: BillPart[]) => {
      const outcome = await this.props.payment.pay(parts);
      // Not sent and without a failure means that there is no reason to show on the bills, so a
      // notice tells what is required. Other outcomes are left to what the payment itself shows.
      if (outcome?.state === 'notSent' && !outcome.failure) showNotification('info', i18n.bill.fingerPrintRequired);
    };

    renderItem = ({ item }: { item: BillPart }) => (
      <PayItem part={item} payment={this.props.payment} onPayAgain={() => void this.payAgain([item])} />
    );

    get footerButton() {
      const { payment, rootComponentId } = this.props;
      const testID = ids.bottomButton.id;
      // Comes first, since some bills may be paid while others are still pending. With 1 of 3 paid
      // the button stays disabled until the run ends, and then offers the receipt.
      if (payment.isRunning) return { text: i18n.bill.inProgress, disabled: true, testID };
      if (payment.paid.length) {
        return { text: i18n.bill.showReceipt, testID, onPress: () => openGroupReceipt(payment, rootComponentId) };
      }
      return { text: i18n.general.return, type: 'secondary' as const, testID, onPress: () => this.onBackPress() };
    }

    /**
     * hasFailed can be true before the run has ended, when the bills have failed but the results
     * aren't complete. Until then the summary and the list stay; afterwards the error view
     * replaces them and offers to pay all parts again.
     */
    override render() {
      const { payment } = this.props;
      return (
        <ScreenView title={i18n.bill.payBatchBills} testId={ids.id} hasPadding footerButtons={[this.footerButton]}>
          {payment.hasFailed && !payment.isRunning ? (
            <ErrorView message={failureOf(payment)} onTryAgain={() => void this.payAgain(payment.parts)} />
          ) : (
            <>
              <Summary payment={payment} />
              <QorFlatList
                data={payment.parts}
                keyExtractor={({ bill }) => String(bill.id)}
                renderItem={this.renderItem}
              />
            </>
          )}
        </ScreenView>
      );
    }
  },
);

/** That no bill was paid, and why, if it is the same reason for all. */
function failureOf({ parts }: GroupPayment) {
  // A set keeps equal reasons once. Three bills with the same problem give one reason, which goes
  // on a second line; with two different problems the general text stands alone.
  const reasons = new Set(parts.map(({ problem }) => problem));
  return [i18n.bill.failedAllPay, ...(reasons.size === 1 ? reasons : [])].join('\n');
}

/** How many bills are paid so far, or that nobody knows. Then one press asks all their issuers again. */
const Summary = observer(function Summary({ payment }: { payment: GroupPayment }) {
  // askAgain is called without its payment, so it has to be bound to it.
  const { unknown, askAgain } = payment;
  const { text, color } = summaryOf(payment);
  return (
    <CardView>
      <View role="status" style={styles.summary}>
        {color && <QorIcon icon={Icons.info} size={24} color={color} />}
        <QorText fontWeight="semiBold" style={color && { color }}>
          {text}
        </QorText>
      </View>
      {unknown.length > 0 && (
        <View style={styles.again}>
          <TryAgain text={i18n.bill.inquiryAgain} onPress={() => void askAgain()} />
        </View>
      )}
    </CardView>
  );
});

/**
 * The order decides. With 1 of 3 bills paid and 2 unknown, the headline says that the outcome is
 * unknown, not that 1 of 3 is paid. A count appears once a bill is paid or the run has ended, in
 * the success colour when all are paid. The text for a payment in progress has no colour, so
 * Summary leaves out the icon.
 */
function summaryOf({ paid, unknown, parts, isRunning, hasFailed }: GroupPayment): { text: string; color?: string } {
  const { success, secondWarning, error } = getTheme().text;
  const { batchSummeryPayment, failedBillBatchPayment, paymentInProgress } = i18n.bill;
  if (unknown.length) return { text: i18n.payment.outcomeUnknownTitle, color: secondWarning };
  if (hasFailed) return { text: failedBillBatchPayment, color: error };
  if (isRunning && !paid.length) return { text: paymentInProgress };
  return {
    text: StringUtils.replacePlaceholders(batchSummeryPayment, paid.length, parts.length),
    color: paid.length === parts.length ? success : secondWarning,
  };
}

const styles = StyleSheet.create({
  again: { flexDirection: 'row', justifyContent: 'center', marginBottom: -10 },
  summary: { flexDirection: 'row', alignItems: 'center', justifyContent: 'center', gap: 10 },
});
