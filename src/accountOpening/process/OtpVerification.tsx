import { observer } from 'mobx-react';
import { useRef } from 'react';
import { View } from 'react-native';
import { CounterDown } from '@/kit/fields/CounterDown';
import { TicketInput } from '@/kit/fields/TicketInput';
import type { Bank } from '@/model/Bank';
import type { Activation } from './Activation';

/** The boxes for the code with which the bank lets the app in, and the way to another code. */
export const OtpVerification = observer(function OtpVerification({
  activation,
  bank,
}: {
  activation: Activation;
  bank: Bank | undefined;
}) {
  const boxes = useRef<InstanceType<typeof TicketInput>>(null);
  const complete = async () => {
    const refusal = await activation.complete(boxes.current!.getTicket());
    if (refusal) boxes.current?.setMultipleConfigs({ status: 'error', refusal });
  };
  return (
    <View>
      <TicketInput ref={boxes} size={bank?.ticketLength ?? 6} onInputFinished={() => void complete()} />
      {/* A code that never expires is sent once. */}
      {bank?.ticketTtl !== 0 && (
        <CounterDown endsAt={activation.ticketEnd} onTryAgainClick={() => void activation.resend()} />
      )}
    </View>
  );
});
