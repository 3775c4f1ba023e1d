import { makeAutoObservable, observable } from 'mobx';
import { Icons, change, i18n } from '@/foundation';
import { Load } from '@/model/Load';
import { User } from '@/model/User';
import { queue } from '@/native';
import { type Expense, Services, type SorvanikGroup, type SorvanikMember } from '@/services';
import { getCategories } from './categories';
import { answerOf, getExpenses } from './data';
import type { ExpenseFields } from './expenses/ExpenseForm';
import { partOf } from './expenses/shares';
import { UnrecordedPayments } from './settling/UnrecordedPayments';

export type Id = SorvanikGroup['id'];

/** Whether a member with this mobile number, or this e-mail address, is the person who is signed in. */
export const isMyself = ({ mobileNumber }: { mobileNumber: string }) =>
  mobileNumber.toLowerCase() === User.getInstance().mobile?.toLowerCase();

/** Servers can leave out a figure of 0. Without this, the one before would stay. */
const noFigures: Partial<SorvanikGroup> = {
  totalAmountOfExpenses: 0,
  currentMemberTotalExpensesAmount: 0,
  balancedDebt: 0,
};

/** Somebody without a name is known by their number. */
function named(member: SorvanikMember): SorvanikMember {
  const { nickname, mobileNumber = '' } = member;
  return { ...member, mobileNumber, nickname: nickname || mobileNumber };
}

/** People who share costs. All screens have the same object, so a change shows on each of them. */
export class Group {
  declare readonly id: Id;
  title = '';
  logoCode = '';
  members: SorvanikMember[] = [];
  /** Members who have left. Older expenses and payments still name them. */
  formerMembers: NonNullable<SorvanikGroup['formerMembers']> = [];
  totalAmountOfExpenses = 0;
  /** The person's own part of the expenses. */
  currentMemberTotalExpensesAmount = 0;
  /** Above 0 the others owe the person, below 0 the person owes. */
  balancedDebt = 0;
  creatorMemberId: Id = '';

  /** The photos come with `getExpenseDetail` only. */
  readonly expenses = new Load(
    async () => answerOf(await getExpenses(this.id)).expenses,
    (expenses) => expenses.map(this.held),
  );

  /** The changes of expenses and payments that the server is still writing down. */
  writing: Promise<unknown> = Promise.resolve();
  /** Changes of expenses go out one after another: a new photo may still be on its way when the title changes. */
  readonly inTurn = queue();

  /** A new expense that could not be saved after the person had left its form. The next form begins with it. */
  unsaved: ExpenseFields | undefined;

  /** Who owes whom: the debts in which the person takes part, and the others. */
  readonly balances = new Load(
    async () => {
      // Until then an old debt would be shown, and could be paid again.
      await this.writing;
      return Services.sorvanik.balanceTransactions({ groupId: this.id });
    },
    ({ userBalancedTransactions: own, othersBalancedTransactions: others }) => {
      void UnrecordedPayments.getInstance().forgetSettled(this.id, own);
      return { own, others };
    },
  );

  constructor(record: SorvanikGroup) {
    makeAutoObservable(
      this,
      { id: false, expenses: false, balances: false, writing: false, inTurn: false, unsaved: false },
      { autoBind: true },
    );
    this.take(record);
  }

  /** Takes over what the server knows of the group now. */
  take(record: SorvanikGroup) {
    Object.assign(this, noFigures, record, {
      logoCode: record.logoCode || Icons.walletCheck,
      members: record.members.map(named),
    });
  }

  /** The name to show for a member, also for one who has left. */
  findMemberById(id: Id) {
    const member = this.members.find((each) => each.id === id);
    if (member && isMyself(member)) return i18n.general.myself;
    return (member ?? this.formerMembers.find((each) => each.id === id))?.nickname ?? '';
  }

  findMySelfMember() {
    return this.members.find(isMyself);
  }

  userIsCreator() {
    return this.findMySelfMember()?.id === this.creatorMemberId;
  }

  addMember(member: SorvanikMember) {
    // The list of groups may have brought the member already.
    this.members = [...this.members.filter(({ id }) => id !== member.id), named(member)];
    this.formerMembers = this.formerMembers.filter(({ id }) => id !== member.id);
  }

  /** A removed member stays known by name. */
  removeMember(member: SorvanikMember) {
    this.members = this.members.filter(({ id }) => id !== member.id);
    this.formerMembers = [...this.formerMembers, member];
  }

  takeUnsaved() {
    const { unsaved } = this;
    this.unsaved = undefined;
    return unsaved;
  }

  getExpenses() {
    return this.expenses.value ?? [];
  }

  setExpenses(expenses: Expense[]) {
    this.expenses.value = expenses;
  }

  foundExpense(id: Id) {
    return this.getExpenses().find((expense) => expense.id === id) ?? null;
  }

  /** Takes an expense out of what is shown, once it has been deleted. */
  deleteExpense(id: Id) {
    this.expenses.changed();
    this.setExpenses(this.getExpenses().filter((expense) => expense.id !== id));
  }

  getCategoriesM(expenses: Expense[]) {
    return getCategories(expenses, 'category');
  }

  getTotalAmountOfExpenses(expenses: Expense[] = []) {
    return expenses.reduce((sum, { totalAmount }) => sum + totalAmount, 0);
  }

  /** Open screens hold the expense's object, so it stays and takes over the new record. */
  private held(record: Expense): Expense {
    const known = this.foundExpense(record.id);
    // Servers can leave the parts to `getExpenseDetail`.
    const debtors = record.debtors.length ? record.debtors : (known?.debtors ?? []);
    const ownPart = partOf(debtors, this.findMySelfMember()?.id);
    const emptied: Partial<Expense> = { title: '', currentMemberExpenseShareAmount: ownPart };
    const whole = { ...emptied, ...record, debtors };
    return known ? change(known, whole) : observable(whole, {}, { deep: false });
  }
}
