import { Const, i18n, onlyHere, showNotification } from '@/foundation';
import type { Bank } from '@/model/Bank';
import { Banks } from '@/model/Banks';
import { onBankArrived } from '@/model/onBankArrived';
import { chooseSource } from '@/accounts/sources/chooseSource';
import type { CompanyListItem, CompanyCreditInfo, WithdrawPreviewResult } from '@/services';
import { Screens, navigateTo } from '@/shell';
import type { CashOutOrder } from './CashOutOrder';
import { cashOutProblem } from './rules';
import { showCashOutAmount } from './showCashOutAmount';
import { showDefineCustomerModal } from './showDefineCustomerModal';

type Request = Omit<CashOutOrder, 'destination'>;

const { QuvbankId: partnerBankId } = Const.defineCustomer;

/** The way from a credit line to cash on a deposit, up to the screen on which the person confirms it. */
export class CashOut {
  /** Goes on with what the person wants, once they have added the partner bank for it. */
  private goOn: ((bank: Bank) => void) | undefined;
  readonly stop = onBankArrived((bank) => {
    if (bank.id !== partnerBankId) return;
    this.goOn?.(bank);
    this.goOn = undefined;
  });

  constructor(private readonly setUpdatedCompany?: () => void) {}

  start(sharedCompany: CompanyListItem, info: CompanyCreditInfo) {
    this.goOn = undefined;
    const problem = cashOutProblem(info);
    if (problem) {
      showNotification('warning', problem);
      return;
    }
    showCashOutAmount(sharedCompany.id, info, (amount, preview) =>
      this.findDestination(
        {
          sharedCompany,
          amount,
          maximumAmount: info.availableWithdrawAmount,
          setUpdatedCompany: this.setUpdatedCompany,
        },
        preview,
      ),
    );
  }

  /** The money goes to the deposit that the company knows, or else to one at the partner bank. */
  private findDestination(request: Request, preview: WithdrawPreviewResult) {
    const { cashoutDepositNumber, cashoutIban, cashoutBankId: bankId, isDepositStatusValid } = preview;
    const depositNumber = cashoutDepositNumber || cashoutIban;
    if (depositNumber && bankId && isDepositStatusValid) {
      const owner = preview.cashoutResourceOwnerName ?? '';
      confirm({ ...request, preview, destination: { depositNumber, owner, bankId } });
      return;
    }
    const bank = Banks.find(partnerBankId);
    if (!bank) {
      // There is no other way to a deposit, so the company has to help.
      const { invalidDepositNumberTitle, invalidDestinationDepositStateTitle } = i18n.exceptions;
      showNotification('error', depositNumber ? invalidDestinationDepositStateTitle : invalidDepositNumberTitle);
      return;
    }
    if (bank.added && !bank.hasError && bank.hasDeposit && bank.refreshTokenIsValid) {
      choosePartnerDeposit(request, bank);
      return;
    }
    // If the person has gone to another screen while the bank loads, they stay there.
    showDefineCustomerModal(bank, () => (this.goOn = onlyHere((added: Bank) => resume(request, added))));
  }
}

/** Goes on with what was asked for before the person went to the bank's page. */
function resume(request: Request, bank: Bank) {
  showNotification('success', i18n.defineCustomer.processInProgressScreen.resetPasswordAndAddBankMessage);
  choosePartnerDeposit(request, bank);
}

function choosePartnerDeposit(request: Request, bank: Bank) {
  const take = (depositId: number, depositNumber: string, owner = '') =>
    confirm({ ...request, destination: { depositId, depositNumber, owner, bankId: bank.id } });
  const [only, ...others] = bank.deposits;
  if (only && !others.length) {
    take(only.id, only.depositNumber, only.nickname || only.referenceCustomerName);
    return;
  }
  chooseSource({
    operation: 'CREDIT_WITHDRAW',
    from: 'CreditScreen',
    hasDisabledDeposits: true,
    selectedBank: bank.id,
    screenTitle: i18n.transferScreen.chooseDestination,
    onSelectSource: ({ depositId, depositNumber, title }) => take(depositId!, depositNumber!, title),
  });
}

const confirm = (order: CashOutOrder) => navigateTo({ screen: Screens.credit.confirm, props: order });
