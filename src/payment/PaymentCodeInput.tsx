import { type ComponentProps, type Ref, useEffect, useState } from 'react';
import { i18n, showNotification } from '@/foundation';
import { OTPInput } from '@/kit/fields/OTPInput';
import { textOfFailure } from '@/services';
import { type CodePurpose, forgetCode, getOtpTimer, keepCode } from './paymentCode';

interface Props extends Omit<ComponentProps<typeof OTPInput>, 'title' | 'expiredIsoTime' | 'onPress'> {
  ref?: Ref<InstanceType<typeof OTPInput>>;
  /** The payment that the code is for. */
  otpObjectStorage: CodePurpose;
  /** Asks the bank for a code. Answers false if it could not be asked yet, and the person has been told why. */
  request: () => Promise<unknown>;
  /** For how many seconds a code is valid. */
  lifetime: number;
}

/** The one-time code that a bank sends for a payment. While one is valid, no other can be asked for. */
export function PaymentCodeInput({ otpObjectStorage: purpose, request, lifetime, ...field }: Props) {
  const payment = JSON.stringify(purpose);
  const [code, setCode] = useState<{ payment: string; expiresAt: number | undefined }>();

  useEffect(() => {
    // It may turn out to be the payment for which there is a code.
    if (!purpose.source) return;
    void getOtpTimer(purpose).then((expiresAt) =>
      setCode((newer) => (newer?.payment === payment ? newer : { payment, expiresAt })),
    );
  }, [payment]);

  // The amount may have changed while the code was on its way: then it is of no use.
  const expiresAt = code?.payment === payment ? code.expiresAt : undefined;

  useEffect(() => {
    if (!expiresAt) return undefined;
    const end = setTimeout(() => void forgetCode(), expiresAt - Date.now());
    return () => clearTimeout(end);
  }, [expiresAt]);

  const ask = async () => {
    try {
      if ((await request()) === false) return;
    } catch (failure) {
      showNotification('error', textOfFailure(failure));
      return;
    }
    const end = Date.now() + lifetime * 1000;
    setCode({ payment, expiresAt: end });
    await keepCode(purpose, end);
  };

  return <OTPInput {...field} title={i18n.payment.secondPin} expiredIsoTime={expiresAt} onPress={ask} />;
}
