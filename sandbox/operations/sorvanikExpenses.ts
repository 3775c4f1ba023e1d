/*
 * Lets the members of a group record, change, list and delete shared expenses. A request first
 * goes through openGroup, which refuses anyone who isn't a present member, and changes then end in
 * writeDown so that the group's activity list tells of them. Input is turned into a stored expense
 * by asExpense, and expenseDto and debtorsOf turn it back into the answer's form. Totals aren't
 * stored but summed from the shares whenever they are needed.
 */
import type { Expense } from '@/services/operations/sorvanik';
import { dateAsSent, everMember, memberKey, ofGroup, once, openGroup, writeDown } from './sorvanikGroups';
import { shareOf, totalOf } from './sorvanikSums';
import { dateText } from '../country/dates';
import type { CostExpense, CostGroup, CostMember } from '../State';
import type { Api, Sandbox, UserCall } from '../wire/Api';
import { list, nullable, optional, record, short, text, textIfGiven, whole } from '../wire/fields';
import { Refusal } from '../wire/Refusal';
import { hasMore, pageOf } from './period';

const ofExpense = { ...ofGroup, expenseId: whole };
/**
 * Shared by adding and changing. Creditor and debtors are read as text keys, because a member may
 * be named by id or by mobile number; asExpense turns these into member ids.
 */
const fields = {
  title: short(textIfGiven),
  category: short(text),
  creditorMemberId: memberKey,
  transactionDate: dateAsSent,
  encodedReceiptPhoto: nullable(text),
  debtors: list(record({ debtorMemberId: memberKey, amount: whole, unit: optional(whole) })),
};

/** What a group has spent: who has paid it, each one's share, and the photo of the receipt. */
export function sorvanikExpenses(api: Api, { state, photos, switches }: Sandbox) {
  // Renames memberId for the answer and passes the rest of a share through, so amount and unit
  // reach the app as they were stored.
  const debtorsOf = ({ shares }: CostExpense) =>
    shares.map(({ memberId, ...share }) => ({ debtorMemberId: memberId, ...share }));

  const asSubject = (expense: CostExpense) => ({ expense: { title: expense.title, debtors: debtorsOf(expense) } });

  // The share is that of the member who asks, so two members get different answers for the same
  // expense. Somebody without a share gets 0, the sum of an empty list.
  const expenseDto = (expense: CostExpense, self: CostMember): Expense => ({
    id: expense.id,
    title: expense.title,
    category: expense.category,
    creditorMemberId: expense.payerId,
    debtors: debtorsOf(expense),
    transactionDate: expense.transactionDate,
    createdDate: dateText(expense.createdAt),
    totalAmount: totalOf(expense),
    currentMemberExpenseShareAmount: shareOf(expense, self.id),
  });

  // Searches within the opened group, so an expense id from another group is refused like an
  // unknown one.
  const expenseOf = ({ expenses }: CostGroup, expenseId: number) => {
    const expense = expenses.find(({ id }) => id === expenseId);
    if (!expense) throw new Refusal('SorvanikGroupExpenseNotFoundException');
    return expense;
  };

  type Given = UserCall<typeof fields>['data'];
  // Checks and converts everything before anything is stored, so a refusal here leaves the group
  // as it was. An absent title becomes an empty one.
  const asExpense = (group: CostGroup, { title = '', category, creditorMemberId, transactionDate, debtors }: Given) => {
    if (debtors.some(({ amount }) => amount < 0)) throw new Refusal('ValidationException');
    const shares = debtors.map(({ debtorMemberId, ...share }) => ({
      memberId: everMember(group, debtorMemberId),
      ...share,
    }));
    // Compared after the keys are resolved, because one member can be named in two ways. If "12"
    // and a mobile number both lead to member 12, the set has size 1 against 2 shares, and the
    // expense is refused.
    if (new Set(shares.map(({ memberId }) => memberId)).size < shares.length) throw new Refusal('ValidationException');
    return { title, category, payerId: everMember(group, creditorMemberId), transactionDate, shares };
  };

  /** Null takes the photo away, and an absent one leaves it. */
  const changePhoto = async (expense: CostExpense, photo: string | null | undefined) => {
    if (photo === undefined) return;
    const old = expense.photo;
    // The new photo is added before the old one is removed. If adding fails, the expense still
    // refers to the old photo, which is still there.
    expense.photo = photo ? await photos.add(photo) : undefined;
    if (old) await photos.remove(old);
  };

  api.user(
    'GET /api/sorvanik/group/:groupId/expenses',
    { fields: { ...ofGroup, offset: optional(whole), length: optional(whole) } },
    (call) => {
      const { group, self } = openGroup(state, call);
      const { offset = 0, length = 1000 } = call.data;
      // Sorts a copy, so the group keeps its own order. With equal transaction dates the
      // difference is 0 and the higher id, the one added later, comes first. The fixed order keeps
      // pages from overlapping.
      const newestFirst = group.expenses.toSorted(
        (one, other) => Date.parse(other.transactionDate) - Date.parse(one.transactionDate) || other.id - one.id,
      );
      return {
        expenses: pageOf(newestFirst, { offset, length }).map((expense) => expenseDto(expense, self)),
        hasMoreItem: hasMore(newestFirst, { offset, length }),
      };
    },
  );

  api.user('GET /api/sorvanik/group/:groupId/expense/:expenseId', { fields: ofExpense }, async (call) => {
    const { group, self } = openGroup(state, call);
    const expense = expenseOf(group, call.data.expenseId);
    return {
      // Another server may tell only what the list lacks.
      ...(switches.now.otherServer ? { debtors: debtorsOf(expense) } : expenseDto(expense, self)),
      encodedReceiptPhoto: expense.photo ? await photos.read(expense.photo) : null,
    };
  });

  api.user(
    'POST /api/sorvanik/group/:groupId/expense',
    { ...once, fields: { ...ofGroup, ...fields } },
    async (call) => {
      const { group, self } = openGroup(state, call);
      const expense: CostExpense = {
        id: ++state.lastId,
        createdAt: Date.now(),
        ...asExpense(group, call.data),
      };
      // Comes before the push, so an expense whose photo can't be added never appears in the
      // group.
      await changePhoto(expense, call.data.encodedReceiptPhoto);
      group.expenses.push(expense);
      writeDown(group, self, 'EXPENSE', 'ADD', asSubject(expense));
    },
  );

  api.user(
    'PUT /api/sorvanik/group/:groupId/expense/:expenseId',
    { fields: { ...ofExpense, ...fields, totalAmount: whole } },
    async (call) => {
      const { group, self } = openGroup(state, call);
      const expense = expenseOf(group, call.data.expenseId);
      const changes = asExpense(group, call.data);
      // The sent total must match the shares: 300 and 200 pass with 500 and are refused with 600.
      // It is checked before the photo and the expense are touched.
      if (totalOf(changes) !== call.data.totalAmount) throw new Refusal('ValidationException');
      await changePhoto(expense, call.data.encodedReceiptPhoto);
      // The changes hold no id, createdAt or photo, so these survive.
      Object.assign(expense, changes);
      writeDown(group, self, 'EXPENSE', 'MODIFY', asSubject(expense));
    },
  );

  api.user(
    'PATCH /api/sorvanik/group/:groupId/expense/:expenseId/receipt',
    { fields: { ...ofExpense, encodedReceiptPhoto: nullable(text) } },
    async (call) => {
      const { group, self } = openGroup(state, call);
      const expense = expenseOf(group, call.data.expenseId);
      await changePhoto(expense, call.data.encodedReceiptPhoto);
      writeDown(group, self, 'EXPENSE', 'MODIFY', asSubject(expense));
    },
  );

  api.user('DELETE /api/sorvanik/group/:groupId/expense/:expenseId', { ...once, fields: ofExpense }, async (call) => {
    const { group, self } = openGroup(state, call);
    const expense = expenseOf(group, call.data.expenseId);
    group.expenses = group.expenses.filter((each) => each !== expense);
    // The expense object is still held here after leaving the list, so the activity can name its
    // title and debtors.
    writeDown(group, self, 'EXPENSE', 'DELETE', asSubject(expense));
    await changePhoto(expense, null);
  });
}
