import { Load } from '@/model/Load';
import { Services } from '@/services';
import { createLastStatements } from './statements';

/** What the wallet's own screen shows. */
export class Wallet {
  /** The server answers only people who have a wallet. */
  readonly access = new Load(async () => {
    await Services.wallet.getWalletList();
    return true;
  });
  readonly balance = new Load(async () => (await Services.wallet.walletBalance({ walletType: 'CASH' })).balance);
  readonly lastStatements = createLastStatements();

  /** Money may have come or gone since the last time. */
  async load() {
    if (!this.access.value && !(await this.access.refresh())) return;
    void this.balance.refresh();
    void this.lastStatements.refresh();
  }
}
