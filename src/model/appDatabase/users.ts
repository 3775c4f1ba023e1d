/*
 * Signs people in and out by a flag on their row in `users`, so that whoever has used the app
 * before keeps their row and id.
 */
import { sql } from '@/native';
import { database } from './database';
import { find, UserModel } from './models';
import { orderId } from './orderId';

const signOut = sql`update users set is_logged_in = 0 where is_logged_in = 1`;

export const logout = () => database.write(() => [signOut]);

/** Signs somebody in, and anybody else out. */
export const login = (typed: string) =>
  database.write(async () => {
    // The lookup runs within the write's turn, so two quick logins can't both insert one address.
    // `signOut` goes first, or it would clear the new flag.
    const email = typed.trim().toLowerCase();
    const [known] = await find(UserModel, sql`email = ${email}`);
    return [
      signOut,
      known
        ? sql`update users set is_logged_in = 1 where id = ${known.id}`
        : sql`insert into users (id, email, created_at, is_logged_in) values (${orderId()}, ${email}, ${Date.now()}, 1)`,
    ];
  });

export const getCurrentUser = async () => (await find(UserModel, sql`is_logged_in = 1`))[0] ?? null;
