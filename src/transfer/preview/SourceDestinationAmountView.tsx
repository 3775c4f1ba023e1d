/*
 * Shows the source, the destination and the amount of the preview in the context. Each party's row
 * gets the record that the preview was opened with and the load that identifies it on the server.
 * An edited amount goes back through the preview's changeAmount, which also starts loading the
 * possible kinds of transfer again.
 */
import { observer } from 'mobx-react';
import { useContext } from 'react';
import { StyleSheet } from 'react-native';
import { TestIds, i18n } from '@/foundation';
import { CardView } from '@/kit/CardView';
import { QorView } from '@/kit/QorView';
import { AmountRow } from '@/payment/AmountRow';
import { showEditAmount } from '@/payment/showEditAmount';
import { amountProblem } from '../amountProblem';
import { InfoRow } from './InfoRow';
import { SharedContext } from './SharedContext';

/** The two parties of a transfer, and its amount. */
export const SourceDestinationAmountView = observer(function SourceDestinationAmountView() {
  const preview = useContext(SharedContext);
  // changeAmount is passed on without its preview. That works because the preview makes its
  // methods observable with autoBind, which keeps their "this".
  const { source, destination, amount, sourceParty, destinationParty, changeAmount } = preview;
  // The amount can't be edited until the destination is identified, while the payment sheet is
  // open or a payment is being sent, or once the payment is settled. This keeps the amount from
  // changing under an order that is on its way.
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
      <AmountRow
        amount={amount}
        isFixed={!destinationParty.value || preview.paymentLoading || preview.payment.isSettled}
        onEdit={() => showEditAmount({ amount, problemOf: amountProblem, onChange: changeAmount })}
        testId={TestIds.transferConfirmScreen.scrollView.amount.id}
      />
    </CardView>
  );
});

const styles = StyleSheet.create({ line: { height: 1 } });
