/*
 * Serves the sandbox's control page and the routes behind it. The reading routes show messages,
 * people, bills, switches and a summary of the ledger. The posting routes change switches, start a
 * new month, hand out or send notifications and reset everything. They work on the same state as
 * the app's API, so a change here takes effect there, and routes that change the state save it
 * before they answer.
 */
import { fileURLToPath } from 'node:url';
import type { FastifyInstance } from 'fastify';
import { serveFile, serveFolder } from '../appFiles';
import { bankById, banks } from '../country/banks';
import { sampleBills } from '../country/bills';
import { fullName, mobilesOf, nameOf } from '../country/people';
import { payoutDeposit } from '../country/wallets';
import { newMonth } from '../newMonth';
import { isPushAction, sendExample, takePushMessages } from '../notifications';
import type { Api, Sandbox } from '../wire/Api';
import { json, text } from '../wire/fields';
import { Refusal } from '../wire/Refusal';

/**
 * Resolves against this module's own place, so the server can be started from any directory.
 */
const folder = (path: string) => fileURLToPath(new URL(path, import.meta.url));
const pages = folder('.');
const fonts = folder('../../node_modules/vazirmatn/fonts/webfonts');

/** The bank's page for the person who tries the app: text messages, card and deposit numbers, switches. */
export function personPage(server: FastifyInstance, sandbox: Sandbox, api: Api, reset: () => Promise<void>) {
  const { state, ledger, switches, save } = sandbox;
  serveFolder(server, '/sandbox/pages/', pages);
  serveFile(server, '/sandbox/pages/vazirmatn.woff2', fonts, 'Vazirmatn[wght].woff2');
  serveFile(server, '/sandbox', pages, 'sandbox.html');

  server.get('/sandbox/sms', () => state.messages);

  server.get('/sandbox/people', async () => {
    // Also somebody who has added no bank needs a card to pay with.
    const poor = state.users.filter((user) => !ledger.deposits.some(({ customer }) => customer === user.nationalId));
    // Reading the people can therefore change the state, which is saved only if somebody lacked a
    // deposit.
    for (const user of poor) payoutDeposit(state, user);
    if (poor.length) await save();
    const users = state.users.map(({ nationalId }) => nationalId);
    const mobileOf = (id: string) => state.users.find(({ nationalId }) => nationalId === id)?.mobile;
    // Users come first, then the inhabitants who aren't users, so nobody who is both appears
    // twice. A user has the one mobile from the state and others have those from `mobilesOf`;
    // `flat` makes a list of either.
    return [...users, ...state.inhabitants.filter((nationalId) => !users.includes(nationalId))].map((nationalId) => ({
      nationalId,
      name: fullName(nameOf(nationalId)),
      isUser: users.includes(nationalId),
      mobiles: [mobileOf(nationalId) ?? mobilesOf(nationalId)].flat(),
      deposits: ledger.deposits
        .filter(({ customer }) => customer === nationalId)
        .map(({ bankId, number, iban, cards }) => ({ bankId, bank: bankById(bankId)!.name, number, iban, cards })),
    }));
  });

  server.get('/sandbox/bills', () => sampleBills);

  // Tells whether money was lost or paid twice: the sum of all balances, and everything that people have paid.
  server.get('/sandbox/ledger', () => ({
    sum: state.accounts.reduce((sum, { balance }) => sum + balance, 0),
    payments: state.accounts.flatMap((account) => {
      // An empty list makes `flatMap` leave the tills out, which belong to no customer.
      if (account.type === 'TILL') return [];
      // Money going out is negative. Fees are left out, so they don't show as payments of their
      // own.
      const payments = account.entries.filter(({ amount, kind }) => amount < 0 && kind !== 'COMMISSION');
      return payments.map(({ id, amount, trackingNumber }) => ({
        id,
        amount,
        trackingNumber,
        nationalId: account.customer,
      }));
    }),
  }));

  server.get('/sandbox/switches', () => ({
    switches: switches.now,
    banks: banks.map(({ id, name }) => ({ id, name })),
    operations: api.routes.toSorted(),
  }));

  server.post('/sandbox/switches', async (request) => {
    const changes = json(request.body);
    // Checked before `set`, so an unknown operation changes no switch. A falsy value skips the
    // check.
    if (changes.refusedOperation && !api.routes.includes(text(changes.refusedOperation))) {
      throw new Refusal('ValidationException', `There is no operation ${text(changes.refusedOperation)}`);
    }
    switches.set(changes);
    // These two are no lasting switches: they end the logins and a bank's permissions once.
    if (changes.expireLogins) state.logins = [];
    // Without `revokeBank` the comparison is with `undefined` and touches no connection. A revoked
    // connection stays in the list and is only marked as invalid.
    for (const { connections } of state.users) {
      for (const connection of connections) if (connection.bankId === changes.revokeBank) connection.isValid = false;
    }
    await save();
    return switches.now;
  });

  // Answers only when the month is done, which the page waits for before it enables its button
  // again.
  server.post('/sandbox/month', async () => {
    await newMonth(api, sandbox);
    return {};
  });

  server.post('/sandbox/push/:id', async ({ url }) => {
    const messages = takePushMessages(state, url);
    // A request that finds no messages writes nothing.
    if (messages.length) await save();
    return messages;
  });

  server.post('/sandbox/notify', async (request) => {
    const action = text(json(request.body).action);
    // Refused before anything is sent, with the wrong name in the message.
    if (!isPushAction(action)) throw new Refusal('ValidationException', `There is no action ${action}`);
    const phones = sendExample(state, action);
    await save();
    return { phones };
  });

  server.post('/sandbox/reset', async () => {
    switches.reset();
    await reset();
    return {};
  });
}
