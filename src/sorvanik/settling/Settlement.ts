import { makeAutoObservable, observableRef } from 'mobx';
import { change, Const, i18n, StringUtils } from '@/foundation';
import type { Amount } from '@/kit/fields/Amount';
import { Banks } from '@/model/Banks';
import { ContactInfo, type MyselfContactInfo } from '@/model/Contacts';
import { User } from '@/model/User';
import { outcomeOf } from '@/model/Sending';
import { ownRecords } from '@/accounts/sources/ownRecords';
import { showOutcomeUnknown } from '@/payment/showOutcomeUnknown';
import { type BalancedTransaction, Services, textOfFailure } from '@/services';
import type { PayingDeposit } from '@/transfer';
import type { Group } from '../Group';
import { UnrecordedPayments } from './UnrecordedPayments';
import { addPayment, confirmDebt } from './payments';

export const isOwnDebt = (group: Group, { debtorMemberId }: BalancedTransaction) =>
  debtorMemberId === group.findMySelfMember()?.id;

/** Whom the person pays, or asks to pay. Nobody, if that member has left the group. */
export function otherMember(group: Group, debt: BalancedTransaction) {
  const otherId = isOwnDebt(group, debt) ? debt.creditorMemberId : debt.debtorMemberId;
  return group.members.find(({ id }) => id === otherId);
}

/** The person's default deposit, with its cards, if its bank has been added. */
function defaultDeposit() {
  const { defaultDeposit: number } = User.getInstance();
  for (const { id, deposits } of Banks.getBanks({ added: true })) {
    const deposit = deposits.find(({ depositNumber }) => number && depositNumber === number);
    if (deposit) {
      const { deposit: record, cards } = ownRecords(id, deposit);
      return { deposit: change(record, { title: deposit.nickname || deposit.referenceCustomerName }), cards };
    }
  }
  return undefined;
}

/** The default deposit, by the number of its first card: that is what people ask for. */
function whereToReceive() {
  const { deposit, cards } = defaultDeposit() ?? {};
  const pan = cards?.[0]?.value;
  return deposit && pan ? change(deposit, { value: StringUtils.formatValue(pan, Const.panFormat) }) : deposit;
}

/** How the person settles a debt of a group: they pay their own, and ask for what others owe. */
export class Settlement {
  private chosenSource: MyselfContactInfo | undefined;
  private chosenDestination: ContactInfo | undefined;
  note = '';
  /** The person has tried to go on without an account. */
  private hasTried = false;
  readonly isPayment: boolean;
  /** The person is who is owed. Else they ask for somebody else. */
  readonly isOwnClaim: boolean;
  readonly other: ReturnType<typeof otherMember>;

  constructor(
    readonly group: Group,
    readonly balance: BalancedTransaction,
  ) {
    this.isPayment = isOwnDebt(group, balance);
    this.isOwnClaim = balance.creditorMemberId === group.findMySelfMember()?.id;
    this.other = otherMember(group, balance);
    makeAutoObservable<this, 'chosenSource' | 'chosenDestination'>(
      this,
      { group: false, balance: false, chosenSource: observableRef, chosenDestination: observableRef },
      { autoBind: true },
    );
  }

  // Until the person has chosen, their default deposit is proposed, as soon as its bank has answered.

  /** Only for a payment: what it is paid from. */
  get source() {
    return this.chosenSource ?? (this.isPayment ? defaultDeposit()?.deposit : undefined);
  }

  setSource(source: MyselfContactInfo) {
    this.chosenSource = source;
  }

  /** Where the money goes. */
  get destination() {
    return this.chosenDestination ?? (this.isOwnClaim ? whereToReceive() : undefined);
  }

  setDestination(destination: ContactInfo) {
    this.chosenDestination = destination;
  }

  setNote(note: string) {
    this.note = note;
  }

  /** Whether all accounts are chosen. From now on the missing ones are marked. */
  checkAccounts() {
    this.hasTried = true;
    return !this.sourceProblem && !this.destinationProblem;
  }

  get sourceProblem() {
    const isMissing = this.hasTried && this.isPayment && !this.source;
    return isMissing ? i18n.sorvanik.accountManager.sourceEmpty : undefined;
  }

  get destinationProblem() {
    return this.hasTried && !this.destination ? i18n.sorvanik.accountManager.destinationEmpty : undefined;
  }

  /** Pays to the creditor's default deposit, unless the person has chosen something else meanwhile. */
  async findDestination() {
    const { mobileNumber, nickname: title } = this.other!;
    const found = await Services.deposit.getDefault({ mobileNumber }).catch(() => undefined);
    if (!found?.depositNumber || this.destination) return;
    const bank = Banks.getInstance().getBankById(found.bankId);
    this.setDestination(new ContactInfo({ type: 'DEPOSIT', title, value: found.depositNumber, bank }));
  }

  private paymentOf(amount: number) {
    const { debtorMemberId: payerId, creditorMemberId: receiverId } = this.balance;
    return { payerId, receiverId, amount };
  }

  /** Fails unless the debt is still there. */
  confirm() {
    return confirmDebt(this.group, this.paymentOf(this.balance.amount));
  }

  /** The deposit that may have paid this debt already. */
  get unrecorded() {
    return UnrecordedPayments.getInstance().depositFor(this.group.id, this.balance);
  }

  /** For the transfer that pays this debt: what it has to call before and after it is sent. */
  follow() {
    let forget = () => {};
    return {
      beforePayment: async (from: PayingDeposit) => {
        await this.confirm();
        forget = UnrecordedPayments.getInstance().add({ groupId: this.group.id, debt: this.balance, from });
      },
      onNotPaid: () => forget(),
      updateSorvanikPayment: async (amount: Amount) => {
        if (await this.record(amount)) forget();
      },
    };
  }

  /** Writes down in the group what was sent, and returns whether that was done. The money has moved in any case. */
  private async record({ value: amount }: Amount) {
    const outcome = await outcomeOf(addPayment(this.group, this.paymentOf(amount)));
    if (outcome.state === 'sent') return true;
    const { recordTitle: title, notRecorded, maybeNotRecorded } = i18n.sorvanik.accountManager;
    const text =
      outcome.state === 'notSent'
        ? StringUtils.replacePlaceholders(notRecorded, textOfFailure(outcome.failure))
        : maybeNotRecorded;
    showOutcomeUnknown({ title, text, button: { text: i18n.general.iKnow } });
    return false;
  }
}
