import { Load } from '@/model/Load';
import { groupsData } from '../data';
import type { Group } from '../Group';
import { Sorvanik } from '../Sorvanik';

/**
 * How a group's costs divide among the person and the other members. What the person owes comes with the list of groups,
 * and has to fit.
 */
export const memberShares = (group: Group) =>
  new Load(async () => {
    const { list } = Sorvanik.getInstance();
    const [answer, isFresh] = await Promise.all([groupsData().memberShare({ groupId: group.id }), list.refresh()]);
    if (!isFresh) throw list.failure;
    const { totalExpensesOfGroup: total, memberTotalExpenses: all } = answer;
    const own = all.find(({ memberId }) => memberId === group.findMySelfMember()?.id);
    return { total, own: own?.totalAmountOfExpenses ?? 0, others: all.filter((each) => each !== own) };
  });

export type Shares = NonNullable<ReturnType<typeof memberShares>['value']>;
