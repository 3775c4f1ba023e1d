import { makeAutoObservable, observable } from 'mobx';
import { change, i18n } from '@/foundation';
import { Load } from '@/model/Load';
import { Pages } from '@/model/Pages';
import { User } from '@/model/User';
import { type ExpenseDto, Services, type SorvanikGroup, type SorvanikMemberDto } from '@/services';
import { groupsData } from './data';

export type Id = SorvanikGroup['id'];

/** More than these are never shown. */
const MAX_EXPENSES = 1000;

/** Whether a member with this mobile number, or this e-mail address, is the person who is signed in. */
export const isMyself = ({ mobileNumber }: { mobileNumber: string }) =>
  mobileNumber.toLowerCase() === User.getInstance().mobile?.toLowerCase();

/** People who share costs. All screens have the same object, so a change shows on each of them. */
export class Group {
  declare readonly id: Id;
  declare title: string;
  declare logoCode: string;
  declare members: SorvanikMemberDto[];
  declare formerMembers: NonNullable<SorvanikGroup['formerMembers']>;
  declare totalAmountOfExpenses: number;
  /** The person's own part of the expenses. */
  declare currentMemberTotalExpensesAmount: number;
  /** Above 0 the others owe the person, below 0 the person owes. */
  declare balancedDebt: number;
  declare creatorMemberId: Id;

  /** Each expense can be changed in place. The photos come with `expenseDetail` only. */
  readonly expenses: Pages<ExpenseDto> = new Pages<ExpenseDto>(
    async () => {
      const { expenses } = await groupsData().loadExpenses({ groupId: this.id, offset: 0, length: MAX_EXPENSES });
      return { items: expenses };
    },
    ({ id }) => id,
    // Open screens hold the expense's object, so it stays and takes over the new record.
    (record, known) => (known ? change(known, record) : observable(record, {}, { deep: false })),
  );

  /** The payments that the server is still writing down. */
  writing: Promise<unknown> = Promise.resolve();

  /** Who owes whom: the debts in which the person takes part, and the others. */
  readonly balances = new Load(async () => {
    // Until then an old debt would be shown, and could be paid again.
    await this.writing;
    const answer = await Services.sorvanik.balanceTransactions({ groupId: this.id });
    return { own: answer.userBalancedTransactions ?? [], others: answer.othersBalancedTransactions ?? [] };
  });

  constructor(record: SorvanikGroup) {
    Object.assign(this, { ...record, members: record.members ?? [], formerMembers: record.formerMembers ?? [] });
    makeAutoObservable(this, { id: false, expenses: false, balances: false, writing: false }, { autoBind: true });
  }

  /** The name to show for a member, also for one who has left. */
  findMemberById(id: Id) {
    const member = this.members.find((each) => each.id === id);
    if (member && isMyself(member)) return i18n.general.myself;
    return (member ?? this.formerMembers.find((each) => each.id === id))?.nickname ?? '';
  }

  /** Who isn't among them any more is remembered by name. */
  setMembers(members: SorvanikMemberDto[]) {
    const isFormer = ({ id }: { id: Id }) => !members.some((member) => member.id === id);
    this.formerMembers = [...this.formerMembers, ...this.members].filter(isFormer);
    this.members = members;
  }

  findMySelfMember() {
    return this.members.find(isMyself);
  }

  userIsCreator() {
    return this.findMySelfMember()?.id === this.creatorMemberId;
  }
}
