/*
 * Lays out the figures of an inquiry: ids, deadline and commissions, then either a choice between
 * terms or a single total. It keeps no state; the chosen debt comes from the parent, and a press
 * on a card hands the new one back through onChoose.
 */
import { observer } from 'mobx-react';
import { StyleSheet, View } from 'react-native';
import { Const, Metrics, formatDate, i18n, rials } from '@/foundation';
import { RadioCard } from '@/kit/fields/RadioCard';
import { QorText } from '@/kit/QorText';
import { Row } from '@/kit/Row';
import type { Bill } from '../Bill';
import { type Debt, isOwed, totalOf } from '../debts';
import { idOf, termText } from '../names';

interface Props {
  bill: Bill;
  debts: Debt[];
  /**
   * Must be the very object that stands in debts: the selected card is found by identity, so an
   * equal copy would leave none selected.
   */
  chosen: Debt;
  onChoose: (debt: Debt) => void;
}

/** What is owed and until when. Where both terms of a bill can be paid, the person chooses one. */
export const DebtView = observer(function DebtView({ bill, debts, chosen, onChoose }: Props) {
  const { id, paymentId, expirationDate, commissionAmount, amountToPay } = i18n.bill;
  // Taken from the chosen debt as well as the bill, so the id, like the payment id and the
  // deadline, can change with the choice.
  const billId = idOf(bill, chosen);
  const deadline = formatDate(chosen.paymentDeadline, Const.dateFormat.dayMonthNameYear);
  // A negative amount rules the choice out. Amounts of 0 and 5000 give two cards, while -200 and
  // 5000 give one row with the total of the chosen debt.
  const hasChoice = debts.length > 1 && debts.every(({ amount }) => amount >= 0);
  // The commissions are listed in reverse order from a copy, since toReversed leaves the prop as
  // it is; the cards below keep the given order. A debt without a term gets the key 'whole', so
  // there should be at most one of those.
  return (
    <View>
      {billId && <Row label={id}>{billId}</Row>}
      {chosen.payId && <Row label={paymentId}>{chosen.payId}</Row>}
      {deadline && <Row label={expirationDate}>{deadline}</Row>}
      {debts.toReversed().map((debt) => (
        <Row key={debt.term ?? 'whole'} label={debt.term ? `${commissionAmount} ${termText(debt)}` : commissionAmount}>
          {rials(debt.commission)}
        </Row>
      ))}
      {hasChoice ? (
        <View role="radiogroup" aria-label={amountToPay} style={styles.terms}>
          <QorText isSecondary style={styles.caption}>
            {amountToPay}
          </QorText>
          {debts.map((debt) => (
            <RadioCard
              key={debt.term}
              isSelected={debt === chosen}
              disabled={!isOwed(debt)}
              onPress={() => onChoose(debt)}
            >
              <View style={styles.term}>
                <QorText>{termText(debt)}</QorText>
                <QorText fontWeight="extraBold">{isOwed(debt) ? rials(totalOf(debt)) : i18n.bill.noDebt}</QorText>
              </View>
            </RadioCard>
          ))}
        </View>
      ) : (
        <Row label={amountToPay}>
          <QorText fontWeight="extraBold" style={styles.total}>
            {rials(totalOf(chosen))}
          </QorText>
        </Row>
      )}
    </View>
  );
});

const styles = StyleSheet.create({
  terms: { marginTop: 10 },
  caption: { marginBottom: 10 },
  term: { flexDirection: 'row', flexWrap: 'wrap', justifyContent: 'space-between', columnGap: 10 },
  total: { fontSize: Metrics.fontSize['2XL'] },
});
