import { i18n, showNotification } from '@/foundation';
import { Amount } from '@/kit/fields/Amount';
import type { ContactInfo } from '@/model/Contacts';
import { textOfFailure } from '@/services';
import { Screens, navigateTo } from '@/shell';
import { requireBank } from '@/accounts/requireBank';
import { findOwnSource } from '@/accounts/sources/findOwnSource';
import { loadMyselfList } from '@/accounts/sources/loadMyselfList';

/** What is known of an earlier transfer: both numbers with their banks, and the amount in rials. */
export interface EarlierTransfer {
  source: ContactInfo;
  destination: ContactInfo;
  amount: number;
  /** The saved transfer that is being run. */
  favoriteId?: number;
}

/**
 * Opens the preview of the same transfer, or says why that can't be. `isWanted` is asked once the source has been found:
 * the person may have gone elsewhere meanwhile.
 */
export async function previewAgain(transfer: EarlierTransfer, isWanted = () => true) {
  if (!requireBank(() => void previewAgain(transfer, isWanted))) return;
  let problem = i18n.transferScreen.invalidTransfer;
  // An account that is still known here may be gone, together with its bank.
  const source = await loadMyselfList()
    .then(() => findOwnSource(transfer.source))
    .catch((failure: unknown) => {
      problem = textOfFailure(failure);
    });
  if (!isWanted()) return;
  if (!source) {
    showNotification('error', problem);
    return;
  }
  const { destination, amount, favoriteId } = transfer;
  navigateTo({
    screen: Screens.preview,
    props: { type: 'TRANSFER', amount: new Amount(amount), source, destination, favoriteId },
  });
}
