/*
 * Looks up a deposit by card, by number or by IBAN and tells whose it is. The three endpoints
 * differ in the lookup and the error code, and share answer for the rest.
 */
import type { Deposit } from '../ledger';
import type { Api, Sandbox } from '../wire/Api';
import { text, whole } from '../wire/fields';
import { Refusal } from '../wire/Refusal';

/** The owner's name of a card, a deposit or an IBAN: people check it before they pay. */
export function owners(api: Api, { ledger }: Sandbox) {
  // An unknown number is refused before the bank is asked, since only a found deposit tells which
  // bank to ask.
  const answer = async (deposit: Deposit | undefined, errorCode: string) => {
    if (!deposit) throw new Refusal(errorCode);
    await api.askBank(deposit.bankId);
    return { ...deposit.owner, depositNumber: deposit.number, iban: deposit.iban };
  };

  api.user('GET /api/card/inquiry', { fields: { pan: text } }, ({ data: { pan } }) =>
    answer(ledger.depositByPan(pan), 'InvalidCardException'),
  );

  api.user(
    'GET /api/bank/:bankId/deposit/iban',
    { fields: { bankId: whole, depositNumber: text } },
    ({ data: { bankId, depositNumber } }) =>
      answer(ledger.depositByNumber(bankId, depositNumber), 'InvalidDepositNumberException'),
  );

  api.user('POST /api/general/iban/info', { fields: { iban: text } }, async ({ data: { iban } }) => {
    // This endpoint gives the names in a list of owners, so they are taken out of the common
    // answer and the deposit number and IBAN stay beside it.
    const { firstname, lastname, ...account } = await answer(ledger.depositByIban(iban), 'InvalidIbanException');
    return { ...account, ownersInfo: [{ firstname, lastname }] };
  });
}
