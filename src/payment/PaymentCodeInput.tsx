import { type ComponentProps, type Ref, useImperativeHandle, useRef } from 'react';
import { i18n, showNotification } from '@/foundation';
import { OTPInput } from '@/kit/fields/OTPInput';
import { textOfFailure } from '@/services';

type Field = InstanceType<typeof OTPInput>;

interface Props extends Omit<ComponentProps<typeof OTPInput>, 'ref' | 'title' | 'onPress'> {
  ref?: Ref<Field>;
  /** Asks the bank for a code. Answers false if it could not be asked yet, and the person has been told why. */
  request: () => Promise<unknown>;
}

/** The one-time code that a bank sends for a payment. */
export function PaymentCodeInput({ ref, request, ...props }: Props) {
  const own = useRef<Field>(null);
  useImperativeHandle(ref, () => own.current!);

  const ask = async () => {
    // Also when the sheet has been closed meanwhile, the code is valid.
    const field = own.current!;
    try {
      if ((await request()) === false) field.startLoading(false);
      else field.startTimer();
    } catch (failure) {
      field.startLoading(false);
      showNotification('error', textOfFailure(failure));
    }
  };

  return <OTPInput {...props} ref={own} title={i18n.payment.secondPin} onPress={ask} />;
}
