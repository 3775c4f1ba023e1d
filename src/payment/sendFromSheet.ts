import type { Sheet } from '@/foundation';
import type { Outcome } from '@/model/Sending';

/**
 * Holds a sheet open while something is sent from it. `tell` says what has become of that, and leads on from the sheet if
 * it was sent or may have been.
 */
export async function sendFromSheet<Proof>(
  sheet: Sheet,
  sending: Promise<Outcome<Proof> | undefined>,
  tell: (outcome: Outcome<Proof>) => void,
) {
  sheet.toggleLoading(true);
  sheet.setCloseable(false);
  const outcome = await sending;
  // Only the first press has an outcome.
  if (!outcome) return;
  if (outcome.state === 'notSent') {
    sheet.toggleLoading(false);
    sheet.setCloseable(true);
  }
  tell(outcome);
}
