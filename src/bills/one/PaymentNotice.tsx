/*
 * Tells the person how an unanswered payment stands, and keeps the inquiry repeating for as long
 * as that is open.
 */
import { observer } from 'mobx-react';
import { useEffect } from 'react';
import { StyleSheet } from 'react-native';
import { getTheme, i18n } from '@/foundation';
import { QorText } from '@/kit/QorText';
import { QorView } from '@/kit/QorView';
import type { Inquiry } from './Inquiry';

/** Says what has become of a payment that had no answer. As long as nobody knows, the issuer is asked again. */
export const PaymentNotice = observer(function PaymentNotice({ payment, repeat }: Pick<Inquiry, 'payment' | 'repeat'>) {
  const isOpen = payment === 'asking' || payment === 'undecided';
  // repeat returns the function that stops its timer, and React calls it when the payment is
  // settled or the notice goes away. A change from asking to undecided leaves isOpen true, so the
  // timer runs on.
  useEffect(() => (isOpen ? repeat() : undefined), [repeat, isOpen]);
  // Must stay below the effect, because hooks have to run in the same order on each render.
  if (!payment) return null;
  const { askingWhetherPaid, maybeBeingPaid, stillOwed, paidAfterAll } = i18n.bill;
  const text = { asking: askingWhetherPaid, undecided: maybeBeingPaid, unpaid: stillOwed, paid: paidAfterAll }[payment];
  return (
    <QorView
      role="status"
      bgColor="orangeTint"
      {...(payment === 'paid' && { customBgColor: `${getTheme().general.primary}22` })}
      style={styles.notice}
    >
      <QorText numberOfLines={6}>{text}</QorText>
    </QorView>
  );
});

const styles = StyleSheet.create({ notice: { padding: 12, marginBottom: 10, borderRadius: 12 } });
