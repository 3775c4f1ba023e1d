import { sql } from '@/native';
import { database } from './database';
import { orderId } from './orderId';

/** Somebody who has opened the group expenses with an e-mail address. */
export interface LocalUser {
  id: string;
  /** Trimmed and in lower case. It is also the id of their member in each group. */
  email: string;
}

const signOut = sql`update users set is_logged_in = 0 where is_logged_in = 1`;

export const logout = () => database.write(() => [signOut]);

/** Signs somebody in, whoever was before. */
export const login = (typed: string) =>
  database.write(async () => {
    const email = typed.trim().toLowerCase();
    const [known] = await database.read<LocalUser>(sql`select id from users where email = ${email} and not is_deleted`);
    return [
      signOut,
      known
        ? sql`update users set is_logged_in = 1 where id = ${known.id}`
        : sql`insert into users (id, email, created_at, is_logged_in) values (${orderId()}, ${email}, ${Date.now()}, 1)`,
    ];
  });

export const getCurrentUser = async (): Promise<LocalUser | null> =>
  (await database.read<LocalUser>(sql`select id, email from users where is_logged_in = 1 and not is_deleted`))[0] ??
  null;
