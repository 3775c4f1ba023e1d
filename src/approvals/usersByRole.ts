import { parseDate } from '@/foundation';
import { KartablUserRole } from '@/model/Kartabl';
import type { KartablDetailAnswer } from '@/services';

type User = NonNullable<KartablDetailAnswer['kartablUsers']>[number];

const roles = Object.values(KartablUserRole);
const timeOf = ({ lastActionDate }: User) => parseDate(lastActionDate)?.getTime() ?? Number.MAX_VALUE;

/** The people of an order in the roles that it has: who acted first stands first, who hasn't acted yet last. */
export function usersByRole({ kartablUsers }: KartablDetailAnswer) {
  const users = kartablUsers.toSorted((one, other) => timeOf(one) - timeOf(other));
  return roles
    .map((role) => ({ role, users: users.filter((user) => user.role === role) }))
    .filter((group) => group.users.length > 0);
}
