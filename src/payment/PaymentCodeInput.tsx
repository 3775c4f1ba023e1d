import { type ComponentProps, type Ref, useEffect, useState } from 'react';
import { i18n, showNotification } from '@/foundation';
import { OTPInput } from '@/kit/fields/OTPInput';
import { textOfFailure } from '@/services';
import { type CodePurpose, keepCode, keptCode } from './paymentCode';

interface Props extends Omit<ComponentProps<typeof OTPInput>, 'title' | 'expiresAt' | 'onPress'> {
  ref?: Ref<InstanceType<typeof OTPInput>>;
  purpose: CodePurpose;
  /** Asks the bank for a code. Answers false if it could not be asked yet, and the person has been told why. */
  request: () => Promise<unknown>;
  /** For how many seconds a code is valid. */
  lifetime: number;
}

/** The one-time code that a bank sends for a payment. While one is valid, no other can be asked for. */
export function PaymentCodeInput({ purpose, request, lifetime, ...field }: Props) {
  const payment = JSON.stringify(purpose);
  const [code, setCode] = useState<{ payment: string; expiresAt: number | undefined }>();

  useEffect(() => {
    void keptCode(purpose).then((expiresAt) =>
      setCode((newer) => (newer?.payment === payment ? newer : { payment, expiresAt })),
    );
  }, [payment]);

  const ask = async () => {
    try {
      if ((await request()) === false) return;
    } catch (failure) {
      showNotification('error', textOfFailure(failure));
      return;
    }
    const expiresAt = Date.now() + lifetime * 1000;
    setCode({ payment, expiresAt });
    await keepCode(purpose, expiresAt);
  };

  return (
    <OTPInput
      {...field}
      title={i18n.payment.secondPin}
      // The amount may have changed while the code was on its way: then it is of no use.
      expiresAt={code?.payment === payment ? code.expiresAt : undefined}
      onPress={ask}
    />
  );
}
