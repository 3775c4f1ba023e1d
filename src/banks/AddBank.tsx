import { Component, createRef } from 'react';
import { Const } from '@/foundation';
import { ConfirmationBankInfoEntry } from '@/kit/overlays/ConfirmationBankInfoEntry';
import type { Bank } from '@/model/Bank';
import { User } from '@/model/User';
import { Screens, navigateTo } from '@/shell';
import { BankListModal } from './BankListModal';
import { openBankPage } from './openBankPage';

/** The way of adding a bank: pick one, read what comes next, and go to its own page. */
export class AddBank extends Component<{
  /** Each new record starts the way anew, with its bank when that is known already. */
  asked: { bank?: Bank };
}> {
  list = createRef<BankListModal>();
  confirmation = createRef<ConfirmationBankInfoEntry<Bank>>();

  override componentDidMount() {
    this.start();
  }

  override componentDidUpdate(before: Readonly<AddBank['props']>) {
    if (before.asked !== this.props.asked) this.start();
  }

  start() {
    const { bank } = this.props.asked;
    if (bank) void this.confirmation.current?.show(bank);
    else this.list.current?.show();
  }

  pick = (bank: Bank) => {
    if (bank.id !== Const.defineCustomer.QuvbankId) {
      void this.confirmation.current?.show(bank);
      return;
    }
    // An account at the partner bank can be opened from here.
    const state = User.getInstance().userBannerStatus || 'CREATE_CUSTOMER';
    navigateTo({ screen: Screens.defineCustomer.processInProgress, props: { state } });
  };

  override render() {
    return (
      <>
        <BankListModal ref={this.list} onItemPress={this.pick} />
        <ConfirmationBankInfoEntry<Bank> ref={this.confirmation} onConfirmPress={(bank) => void openBankPage(bank)} />
      </>
    );
  }
}
