import { asTheyCome } from '../asTheyCome';
import { digitsOf } from '../country/numbers';
import { available, type Ledger } from '../ledger';
import type { Connection } from '../State';
import type { Api, Sandbox } from '../wire/Api';
import { optional, whole } from '../wire/fields';
import { Refusal } from '../wire/Refusal';
import { addedBanks, describe, type Registered, registeredAt } from './depositAnswers';

/** What a user can pay from. */
export function sources(api: Api, { ledger }: Sandbox) {
  api.bank('GET /api/bank/:bankId/deposit/source', {}, ({ connection }) => ({
    sourceDeposits: registeredAt(ledger, connection).filter(isEnabled).map(describeSource),
  }));

  // One part for each bank that has a deposit with enough on it.
  api.user('POST /api/deposit/source/all', { fields: { amount: optional(whole) } }, ({ user, data: { amount = 0 } }) =>
    asTheyCome(
      addedBanks(user).map(async ({ bankId }) => {
        try {
          const { connection } = await api.askBankFor(user, bankId);
          const usable = registeredAt(ledger, connection).filter(
            ([deposit, own]) => own.isEnabled && deposit.withdrawType === 'BE_TANHAYEE' && available(deposit) >= amount,
          );
          return { bankId, sourceDepositResponseDto: { sourceDeposits: usable.map(describeSource) } };
        } catch (error) {
          return { bankId, exceptionOccurred: true, exceptionParam: { errorCode: Refusal.from(error).errorCode } };
        }
      }),
    ),
  );
}

/** The registered deposit of this number, on which the user can draw alone. */
export function ownSource(ledger: Ledger, connection: Connection, number: string) {
  const digits = digitsOf(number);
  const [deposit] = registeredAt(ledger, connection).find((each) => digitsOf(each[0].number) === digits) ?? [];
  if (!deposit) throw new Refusal('DepositNotFoundException');
  if (deposit.withdrawType !== 'BE_TANHAYEE') throw new Refusal('InvalidSourceDepositStateException');
  return deposit;
}

const isEnabled = ([, own]: Registered) => own.isEnabled;

function describeSource([deposit, own]: Registered) {
  const { id, enabled: _, ...rest } = describe(deposit, own);
  return { depositId: id, ...rest };
}
