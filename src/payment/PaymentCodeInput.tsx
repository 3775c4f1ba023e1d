import { type ComponentProps, type Ref, useImperativeHandle, useRef } from 'react';
import { i18n, onlyHere, showNotification } from '@/foundation';
import { OTPInput } from '@/kit/fields/OTPInput';
import { isRefusal } from '@/model/Sending';
import { textOfFailure } from '@/services';

type Field = InstanceType<typeof OTPInput>;

interface Props extends Omit<ComponentProps<typeof OTPInput>, 'ref' | 'title' | 'onPress'> {
  ref?: Ref<Field>;
  /** Asks the bank for a code. Returns false if it could not be asked yet, and the person has been told why. */
  request: () => Promise<unknown>;
}

/** The one-time code that a bank sends for a payment. */
export function PaymentCodeInput({ ref, request, ...props }: Props) {
  const own = useRef<Field>(null);
  useImperativeHandle(ref, () => own.current!);

  const ask = async () => {
    // Also when the sheet has been closed meanwhile, the code is valid.
    const field = own.current!;
    // Above a receipt it would read as if the payment had failed.
    const tell = onlyHere(showNotification);
    try {
      if ((await request()) === false) field.startLoading(false);
      else field.startTimer();
    } catch (failure) {
      field.startLoading(false);
      if (isRefusal(failure)) tell('error', textOfFailure(failure));
      // The bank may have sent a code all the same, and then it sends no other for a while.
      else tell('warning', i18n.payment.otpUnknown);
    }
  };

  return <OTPInput {...props} ref={own} title={i18n.payment.secondPin} onPress={ask} />;
}
