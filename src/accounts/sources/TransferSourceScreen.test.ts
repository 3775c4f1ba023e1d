/*
 * Sends a payment gateway through the screen's `_onSelect` without rendering, and looks at which
 * way it leaves: to the caller or to the wallet's confirmation.
 */
import { expect, test, vi } from 'vitest';
import { Amount } from '@/kit/fields/Amount';
import { Screens } from '@/shell';
import { type SourceScreenProps, TransferSourceScreen } from './TransferSourceScreen';
import { ownRecord } from './ownRecords';

const gateway = ownRecord({ type: 'CHARGE_WALLET_BY_PAYMENT_GATEWAY', name: 'PEC' });

/** Chooses the gateway, and tells where it went. */
function choose(request: SourceScreenProps) {
  const onSelectSource = vi.fn();
  const screen = new TransferSourceScreen({ componentId: 'source', onSelectSource, ...request });
  // Replaced before the choice is made, so that no screen opens. Without a call, `opened` is
  // undefined.
  const navigateTo = vi.spyOn(screen, 'navigateTo').mockImplementation(() => undefined);
  screen._onSelect(gateway);
  return { taken: onSelectSource.mock.calls.length, opened: navigateTo.mock.calls[0]?.[0] };
}

// A transfer is diverted to the wallet, filling the wallet hands the gateway to the caller, and a
// bill is refused by `problemWith` before either can happen.
test('a payment gateway only fills the wallet, and pays no bill', () => {
  const amount = new Amount(1000);
  expect(choose({ operation: 'TRANSFER', amount, rootComponentID: 'topUps' })).toEqual({
    taken: 0,
    opened: { screen: Screens.wallet.confirm, props: { amount, source: gateway, purchaseScreenId: 'topUps' } },
  });
  expect(choose({ from: 'WalletScreen', operation: 'CHARGE_WALLET', amount })).toEqual({ taken: 1, opened: undefined });
  expect(choose({ from: 'billScreen', operation: 'BILL_PAYMENT', amount })).toEqual({
    taken: 0,
    opened: undefined,
  });
});
