/*
 * Lists the country's banks, opens a request for permission at one of them, and lists or removes
 * the banks that a user has added. A permission request is kept in the state under a new token,
 * which also goes into the address that the user is sent to. Removing a bank first looks through
 * the saved bills, because automatic payments may depend on its deposits.
 */
import { banks, bankById } from '../country/banks';
import { newToken } from '../logins';
import type { Api, Sandbox } from '../wire/Api';
import { whole } from '../wire/fields';
import { Refusal } from '../wire/Refusal';
import { addedBanks } from './depositAnswers';

/**
 * Ten minutes in milliseconds: 600,000.
 */
const requestLifetime = 10 * 60 * 1000;

/** The banks of the country, and which of them the user has added. */
export function bankList(api: Api, sandbox: Sandbox) {
  const { state } = sandbox;

  // The format shows a deposit number's shape: parts of 3 and 2 digits with the separator "-"
  // become "###-##".
  api.user('GET /api/bank/all', {}, () => ({
    banks: banks.map(
      ({
        id,
        swiftCode,
        name,
        depositNumberParts,
        separator,
        ticketLength,
        ticketTtl,
        active,
        authorizationMethod,
      }) => ({
        id,
        swiftCode,
        name,
        depositNumberFormat: depositNumberParts.map((length) => '#'.repeat(length)).join(separator),
        ticketLength,
        ticketTtl,
        active,
        authorizationMethod,
      }),
    ),
  }));

  api.user('GET /api/bank/:bankId/oauth/url', { fields: { bankId: whole } }, ({ user, data: { bankId } }) => {
    if (!bankById(bankId)) throw new Refusal('InvalidBankIdException');
    const request = newToken();
    // Expired requests are cleared whenever a new one is made, which keeps the list from growing.
    // A user's earlier requests that still run stay valid beside the new one.
    state.permissionRequests = state.permissionRequests.filter((other) => other.expires > Date.now());
    const expires = Date.now() + requestLifetime;
    state.permissionRequests.push({ request, nationalId: user.nationalId, bankId, expires });
    return { oauthUrl: `${sandbox.appAddress}/bank/${bankId}?request=${request}` };
  });

  api.user('GET /api/user/banks/all', {}, ({ user }) => ({
    userBankDtoList: addedBanks(user).map(({ bankId, isValid }) => ({ id: bankId, refreshTokenIsValid: isValid })),
  }));

  api.user('DELETE /api/user/bank/:bankId', { fields: { bankId: whole } }, ({ user, data: { bankId } }) => {
    // A bank that the user hasn't added gives an empty list, so nothing blocks the removal and
    // repeating it changes nothing.
    const deposits = user.connections.find((each) => each.bankId === bankId)?.deposits ?? [];
    // Only the user's own bills with automatic payment switched on count, and only if they are
    // paid from a deposit in this connection.
    const isUsed = state.savedBills.some(
      ({ nationalId, autoPaymentEnabled, source }) =>
        nationalId === user.nationalId && autoPaymentEnabled && deposits.some(({ id }) => id === source?.depositId),
    );
    if (isUsed) throw new Refusal('hasAutoPaymentBill');
    user.connections = user.connections.filter((each) => each.bankId !== bankId);
  });
}
