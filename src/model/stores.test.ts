/*
 * Exercises the shared stores through their public methods: emptying them between two people, the
 * order of the inbox and the report, the observable app state and the shown name. The stores
 * outlive a single test, so what one test leaves behind can reach the next. The inbox and report
 * tests therefore expect lists without the entries that the first test added before it called
 * destroyStores.
 */
import { autorun } from 'mobx';
import { expect, it } from 'vitest';
import { Const, change, i18n, loadTexts } from '@/foundation';
import { Session } from '@/services/Session';
import { Bank, Banks, Favorites, System, User } from '.';
import { Company } from './Company';
import { Contact, Contacts } from './Contacts';
import { Credits } from './Credits';
import { Kartabls } from './Kartabls';
import { destroyStores } from './stores';
import { TransactionsReport } from './TransactionsReport';

const payment = (trackingNumber: string) => ({
  amount: 1,
  transactionDate: new Date(),
  trackingNumber,
  transferType: 'ACH_TRANSFER' as const,
});

it('leaves nothing of a person for the next one', () => {
  // Every personal record below carries the word "first" in some text, secrets included, so that a
  // single search can find whatever is left over.
  change(User.getInstance(), { token: 'secret-of-first', name: 'first', mobile: 'first' });
  Banks.getInstance().setBanks([new Bank(11, 'first', 'first')]);
  Contacts.getInstance().setContacts([new Contact(1, 'first')]);
  Contacts.getInstance().initMyself();
  Credits.getInstance().componies = [new Company(1, 'first')];
  Credits.getInstance().userSecretKey = 'secret-of-first';
  Favorites.addItem('Transfer', { id: 1, title: 'first', favoriteData: { source: {}, destination: {} } });
  const inbox = Kartabls.getInstance();
  inbox.add(11, [{ kartablId: 1, status: 'APPROVED', description: 'first' }]);
  TransactionsReport.addItem(payment('first'));
  System.getInstance().serverAddress = 'https://bank.example';

  destroyStores();

  // The stores are asked for again, since one that was destroyed may have been replaced by a new
  // instance.
  const stores = [User, Banks, Contacts, Credits, Favorites, Kartabls, TransactionsReport].map((Store) =>
    Store.getInstance(),
  );
  // Searching the JSON covers whatever the stores serialise. A new personal field is covered too
  // once the setup above fills it with the same word.
  expect(JSON.stringify(stores)).not.toContain('first');
  // This looks at the instance taken before the stores were destroyed: code that still holds it
  // must find it empty as well.
  expect([inbox.items.length, inbox.count]).toEqual([0, null]);
  // The server address belongs to the app and not to the person, so it has to survive.
  expect(System.getInstance().serverAddress).toBe('https://bank.example');
});

it('keeps one entry for each bank of the approval inbox, the last loaded at the end', () => {
  const store = Kartabls.getInstance();
  const order = (kartablId: number) => ({ kartablId, status: 'APPROVED' as const });
  store.add(3, [order(1)]);
  store.add(5, []);
  // A second add for bank 3 replaces [1] with [2] and moves the entry behind bank 5. The append
  // then extends it to [2, 3], whereas the append for bank 9, which has no entry, changes nothing.
  store.add(3, [order(2)]);
  store.append(3, [order(3)]);
  store.append(9, [order(4)]);
  expect(store.items.map(({ bankId, data }) => [bankId, data.map((item) => item.kartablId)])).toEqual([
    [5, []],
    [3, [2, 3]],
  ]);
});

it('lists finished payments, the newest first, and says that the report has something new', () => {
  const report = TransactionsReport.getInstance();
  TransactionsReport.addItem(payment('1'));
  // Lowered by hand, because otherwise the first payment could have left it true and the check
  // below would prove nothing about the second.
  report.transactionsNeedToUpdate = false;
  TransactionsReport.addItem(payment('2'));
  expect(report.transactionItems.map(({ trackingNumber }) => trackingNumber)).toEqual(['2', '1']);
  expect(report.transactionsNeedToUpdate).toBe(true);
});

it("shows the connection and the language as the app's own state", async () => {
  const system = System.getInstance();
  const seen: unknown[] = [];
  // autorun runs once immediately and again after each change of a value it has read. That gives
  // the starting pair and one pair for each of the three assignments. The network error is set on
  // Session but read from System, so the test also covers the link between them.
  const stop = autorun(() => seen.push([system.noNetworkError, system.isEnglish]));
  Session.noNetworkError = true;
  system.isEnglish = true;
  await loadTexts();
  // Has to be read before the language is switched back, because the same expression gives the
  // Persian word afterwards.
  const english = i18n.general.yes;
  system.isEnglish = false;
  stop();
  expect(seen).toEqual([
    [false, false],
    [true, false],
    [true, true],
    [true, false],
  ]);
  expect([english, i18n.general.yes]).toEqual(['Yes', 'بله']);
});

it('never shows the name of the built-in user', () => {
  const user = User.getInstance();
  // A missing name gives undefined, even if it was null, while the built-in user's name gives an
  // empty text.
  const shown = [undefined, null, 'مریم', Const.auth.systemUser.username].map((name) => {
    user.name = name;
    return user.displayName();
  });
  expect(shown).toEqual([undefined, undefined, 'مریم', '']);
});
