import { available, type Ledger } from '../ledger';
import type { Connection } from '../State';
import type { Api, Sandbox } from '../wire/Api';
import { optional, whole } from '../wire/fields';
import { Refusal } from '../wire/Refusal';
import { addedBanks, describe, type Registered, registeredAt, registeredByNumber } from './depositAnswers';

/** The deposits and cards that a user can pay from. */
export function sources(api: Api, { ledger }: Sandbox) {
  api.bank('GET /api/bank/:bankId/deposit/source', {}, ({ connection }) => ({
    sourceDeposits: registeredAt(ledger, connection).filter(isEnabled).map(describeSource),
  }));

  // One part for each bank that has a deposit with enough on it.
  api.user('POST /api/deposit/source/all', { fields: { amount: optional(whole) } }, ({ user, data: { amount = 0 } }) =>
    api.askBanksFor(
      user,
      addedBanks(user).map(({ bankId }) => bankId),
      (connection) => {
        const usable = registeredAt(ledger, connection).filter(
          ([deposit, own]) => own.isEnabled && deposit.withdrawType === 'BE_TANHAYEE' && available(deposit) >= amount,
        );
        return { sourceDepositResponseDto: { sourceDeposits: usable.map(describeSource) } };
      },
    ),
  );
}

/** The registered deposit of this number, on which the user can draw alone. */
export function ownSource(ledger: Ledger, connection: Connection, number: string) {
  const deposit = registeredByNumber(ledger, connection, number);
  if (deposit.withdrawType !== 'BE_TANHAYEE') throw new Refusal('InvalidSourceDepositStateException');
  return deposit;
}

const isEnabled = ([, own]: Registered) => own.isEnabled;

function describeSource([deposit, own]: Registered) {
  const { id, enabled: _, cards, ...rest } = describe(deposit, own);
  return { depositId: id, ...rest, cards: cards.filter(({ status }) => status === 'OK') };
}
