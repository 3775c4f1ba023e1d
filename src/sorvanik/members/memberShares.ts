import { Load } from '@/model/Load';
import { groupsData } from '../data';
import type { Group } from '../Group';

/** How a group's costs divide among the person and the other members. */
export const memberShares = (group: Group) =>
  new Load(async () => {
    const { totalExpensesOfGroup: total, memberTotalExpenses: all } = await groupsData().memberShare({
      groupId: group.id,
    });
    const own = all.find(({ memberId }) => memberId === group.findMySelfMember()?.id);
    return { total, own: own?.totalAmountOfExpenses ?? 0, others: all.filter((each) => each !== own) };
  });

export type Shares = NonNullable<ReturnType<typeof memberShares>['value']>;
