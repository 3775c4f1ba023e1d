/*
 * Turns an entry of the activity log into the title, icon and detail to show. The part that the
 * entry carries (group, member, payment or expense) decides the form, and its action is looked up
 * among the texts for that kind. Amounts share one helper, so payments and expenses look alike.
 */
import { i18n, Icons, rials } from '@/foundation';
import type { ActivityEnum, SorvanikActivity } from '@/services';
import type { Group } from '../Group';
import { totalOf } from '../expenses/shares';

interface Description {
  title: string;
  icon: string;
  detail: string;
  /** Somebody has paid money to the person. */
  isIncome?: boolean;
}

/** What an entry of the log says. */
export function describe(activity: SorvanikActivity, of: Group): Description | undefined {
  const { group, member, payment, expense } = activity;
  const { from, to } = i18n.sorvanik.activity;
  if (group) return { title: actionOf(activity, 'GROUP'), icon: group.logoCode, detail: group.title };
  if (member) return { title: actionOf(activity, 'MEMBER'), icon: Icons.user, detail: member.nickName };
  if (payment) {
    // The creditor of a payment is the one who paid, the debtor the one who received it.
    const [payer, receiver] = [payment.creditorMemberId, payment.debtorMemberId].map(of.findMemberById);
    return {
      title: `${actionOf(activity, 'PAYMENT')} ${from} ${payer} ${to} ${receiver}`,
      ...money(payment.amount),
      isIncome: payment.debtorMemberId === of.findMySelfMember()?.id,
    };
  }
  if (expense) {
    return { title: `${actionOf(activity, 'EXPENSE')} ${expense.title}`, ...money(totalOf(expense.debtors)) };
  }
  // Callers must expect this for an entry that carries none of the four parts.
  return undefined;
}

/** A newer server may know actions for which there are no words here. */
function actionOf({ actionType }: SorvanikActivity, kind: ActivityEnum) {
  // Both keys are in lower case: EXIT_GROUP of the kind GROUP is found under `group`, then
  // `exit_group`.
  const texts = i18n.sorvanik.activity[kind.toLowerCase() as Lowercase<ActivityEnum>];
  return texts[actionType.toLowerCase() as keyof typeof texts] ?? '';
}

const money = (amount: number) => ({ icon: Icons.money, detail: `${i18n.general.amount} ${rials(amount)}` });
