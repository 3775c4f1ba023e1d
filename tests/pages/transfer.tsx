// The app, with a way from any of its screens to the transfer, and the person's banks loaded.
import '@/index';
import { Banks } from '@/model/Banks';
import { Services } from '@/services';
import { BaseScreen, Screens } from '@/shell';

const loadBanks = () =>
  new Promise<void>((resolve) =>
    Services.deposit.added({}).subscribe({
      next({ bankId, bankDeposits, exceptionOccurred }) {
        const bank = Banks.getInstance().banks.find(({ id }) => id === bankId);
        if (!bank) return;
        Object.assign(bank, {
          added: true,
          hasDeposit: true,
          refreshTokenIsValid: true,
          hasError: exceptionOccurred ?? false,
        });
        Object.assign(bank.balances, bankDeposits?.balances);
      },
      complete: resolve,
    }),
  );

Object.assign(globalThis, {
  async openTransfer() {
    await loadBanks();
    BaseScreen.current?.navigateTo({ screen: Screens.transfer.main });
  },
});
