import { observer } from 'mobx-react';
import type { RefObject } from 'react';
import { View } from 'react-native';
import { CounterDown } from '@/kit/fields/CounterDown';
import { TicketInput } from '@/kit/fields/TicketInput';

interface Props {
  /** The boxes, so that the screen can put the focus into them. */
  boxes: RefObject<InstanceType<typeof TicketInput> | null>;
  otpLength?: number;
  /** For how many seconds a code is valid. One that never expires, with 0, is sent once. */
  duration: number;
  /** Until when the last code is valid, in epoch milliseconds. */
  endsAt: number | undefined;
  /** Gets the code, and returns why it was refused. */
  onSubmit: (code: string) => Promise<string | undefined>;
  onResend: () => unknown;
}

/** The boxes for the code with which the bank lets the app in, and the way to another code. */
export const OtpVerification = observer(function OtpVerification({
  boxes,
  otpLength = 6,
  duration,
  endsAt,
  onSubmit,
  onResend,
}: Props) {
  const submit = async () => {
    const refusal = await onSubmit(boxes.current!.getTicket());
    if (refusal) boxes.current?.setMultipleConfigs({ status: 'error', refusal });
  };
  return (
    <View>
      <TicketInput ref={boxes} size={otpLength} onInputFinished={() => void submit()} />
      {duration !== 0 && endsAt !== undefined && (
        <CounterDown endsAt={endsAt} onTryAgainClick={() => void onResend()} />
      )}
    </View>
  );
});
