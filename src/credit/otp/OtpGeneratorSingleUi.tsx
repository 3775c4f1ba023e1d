/*
 * Shows one purchase with its amount and code, and reports the code's expiry to the caller. The
 * sheet's buttons lie outside this view, so the report is what lets them change with it.
 */
import { observer } from 'mobx-react';
import { useEffect } from 'react';
import { Metrics, i18n } from '@/foundation';
import { AmountView } from '@/kit/AmountView';
import { CardView } from '@/kit/CardView';
import { QorText } from '@/kit/QorText';
import { CodeView } from './CodeView';
import { OtpHeader } from './OtpHeader';
import type { PurchaseCode } from './PurchaseCode';

/** The code of the only purchase that waits for one. */
export const OtpGeneratorSingleUi = observer(function OtpGeneratorSingleUi({
  code,
  onExpiredChange,
}: {
  code: PurchaseCode;
  onExpiredChange: (isExpired: boolean) => void;
}) {
  const { isExpired, purchase } = code;
  // Also runs after the first draw, and for a new code whose expiry is the same. The callback is
  // left out of the list because a new function at each draw would run the effect again.
  useEffect(() => onExpiredChange(isExpired), [code, isExpired]);
  return (
    <OtpHeader>
      <QorText fontWeight="light" numberOfLines={3}>
        {purchase.description}
      </QorText>
      <QorText isSecondary>{i18n.credit.otpGenerate.amount}</QorText>
      <AmountView amount={purchase.amount} currencyActive fontWeight="semiBold" size={Metrics.fontSize.XL} />
      {isExpired ? (
        <CodeView code={code} />
      ) : (
        <CardView>
          <CodeView code={code} />
        </CardView>
      )}
    </OtpHeader>
  );
});
