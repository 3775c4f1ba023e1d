import { runInAction } from 'mobx';
import { Load } from '@/model/Load';
import { Services, type WithdrawDestination } from '@/services';

/** The IBANs to which the person has the wallet paid out. */
export class WithdrawDestinations extends Load<WithdrawDestination[]> {
  constructor() {
    super(async () => {
      const { userWithdrawDestinations } = await Services.wallet.getWithdrawDestinations();
      // Some banks don't tell the IBAN of a deposit. Nothing can be paid out there.
      return userWithdrawDestinations.filter(({ iban }) => iban);
    });
  }

  /** Saves an IBAN at the server, which doesn't keep its title. */
  async add(destination: WithdrawDestination) {
    const { iban } = destination;
    await this.confirm(Services.wallet.setWithdrawDestination({ iban }), (saved) =>
      saved.some((each) => each.iban === iban),
    );
    // A list that couldn't be loaded must not look as if this were the only one.
    const others = this.value?.filter((each) => each.iban !== iban);
    if (others) runInAction(() => (this.value = [...others, destination]));
  }
}
