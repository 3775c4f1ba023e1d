import { observer } from 'mobx-react';
import { useContext } from 'react';
import { NothingTaken } from '@/payment/NothingTaken';
import { OutcomeUnknownCard } from '@/payment/OutcomeUnknownCard';
import { FavoriteDetails } from './FavoriteDetails';
import { SharedContext } from './SharedContext';
import { TransferTypePicker } from './TransferTypePicker';

/** What the preview shows of a transfer below its parties: what became of the last try, and in which ways the money can go. */
export const TransferPreviewSpecificView = observer(function TransferPreviewSpecificView({
  hasEmptyNote,
}: {
  /** A saved transfer without a note says so. */
  hasEmptyNote: boolean;
}) {
  const { payment, paymentLoading, problem, sourceInWords, savedOrder } = useContext(SharedContext);
  // What is wrong with a field is told in the payment sheet, if there is one.
  const isRefused = problem?.isRefusal && (!problem.field || savedOrder) && !paymentLoading;
  return (
    <>
      {payment.state === 'unknown' && <OutcomeUnknownCard account={sourceInWords} />}
      {isRefused && <NothingTaken reason={problem.text} />}
      <FavoriteDetails hasEmptyNote={hasEmptyNote} />
      {!payment.isSettled && <TransferTypePicker />}
    </>
  );
});
