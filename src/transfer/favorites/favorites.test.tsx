/*
 * Checks how saved transfers are listed, shown, changed, deleted and found again, mostly with
 * spies on `Services.favorite` whose answers the tests choose. The widgets, the form and the
 * functions of `savedTransfers` all work on the one `Favorites.getInstance()`, so what one test
 * leaves there is still there for the next. The first two tests therefore have to run before
 * anything has been loaded. Later tests put their own transfers in place, by a load or by setting
 * `transfers`, before they check the ids or receivers that remain.
 */
import { act, render, screen } from '@testing-library/react';
import { expect, test, vi } from 'vitest';
import { i18n } from '@/foundation';
import { Amount } from '@/kit/fields/Amount';
import { ContactInfo, MyselfContactInfo } from '@/model/Contacts';
import { Favorites } from '@/model/Favorites';
import { Services } from '@/services';
import { FavoriteDetails } from '../preview/FavoriteDetails';
import { PreviewSharedState } from '../preview/PreviewSharedState';
import { SharedProvider } from '../preview/SharedContext';
import { FavoriteTransactionList } from './FavoriteTransactionList';
import { FavoriteTransactionsWidget } from './FavoriteTransactionsWidget';
import { FavoriteTransferForm } from './FavoriteTransferForm';
import { addFavorite, removeFavorite } from './savedTransfers';

test('the strip of saved transfers can say that there are none', () => {
  render(<FavoriteTransactionList widget />);
  screen.getByText(i18n.homeScreen.emptyFavoriteTransactions);
});

// The five openings are one story and can't be reordered, because each starts from what the one
// before left in the store. An empty answer already ends the placeholders: after `has()` the next
// opening shows nothing at first, not the loading text.
test('only the first load of saved transfers has placeholders, and one that failed leaves them in sight', async () => {
  const saved = {
    id: 7,
    title: 'اجاره',
    favoriteData: { source: {}, destination: {}, amount: 1, transferType: undefined },
  };
  // `look` filters these three in this order, so the expected arrays must name the transfer before
  // the offer to try again.
  const [waiting, known, tryAgain] = [i18n.general.loading, saved.title, i18n.general.tryAgain];
  const load = vi.spyOn(Services.favorite, 'transfers');
  /** What stands there while the screen opens, and once the answer has come. */
  const open = async (answer: () => void) => {
    // The answer is queued before the render, so that it is ready for the request that the widget
    // makes as it opens.
    answer();
    const { container, unmount } = render(<FavoriteTransactionsWidget />);
    const look = () => [waiting, known, tryAgain].filter((text) => container.innerHTML.includes(text));
    const first = look();
    // An empty async `act` lets the settled answer and the renders that follow from it finish
    // before the second look.
    await act(async () => {});
    const then = look();
    unmount();
    return [first, then];
  };
  const fails = () => void load.mockRejectedValueOnce({});
  const has =
    (...favoriteTransfers: (typeof saved)[]) =>
    () =>
      void load.mockResolvedValueOnce({ favoriteTransfers });
  expect(await open(fails)).toEqual([[waiting], [tryAgain]]);
  expect(await open(has())).toEqual([[waiting], []]);
  expect(await open(has(saved))).toEqual([[], [known]]);
  expect(await open(fails)).toEqual([[known], [known, tryAgain]]);
  expect(await open(has(saved))).toEqual([[known], [known]]);
});

test.each([
  [true, 1],
  [false, 0],
])('a saved transfer without a note says so: %s', (hasEmptyNote, lines) => {
  // The reason code keeps the card in sight: with neither a reason nor a note `FavoriteDetails`
  // renders nothing, and the first case would find no line at all.
  const favorite = { id: 1, title: '', favoriteData: { source: {}, destination: {}, reasonCode: '7' } };
  const preview = new PreviewSharedState(new MyselfContactInfo(), new ContactInfo(), new Amount(1), favorite);
  const { unmount } = render(
    <SharedProvider value={preview}>
      <FavoriteDetails hasEmptyNote={hasEmptyNote} />
    </SharedProvider>,
  );
  expect(screen.queryAllByText(i18n.payment.note)).toHaveLength(lines);
  unmount();
});

test('a list that was asked for before a change brings back no deleted transfer and no old receiver', async () => {
  const source = { type: 'DEPOSIT' as const, depositNumber: '1', bankId: 3 };
  const to = (pan: string) => ({ type: 'CARD' as const, pan });
  const saved = ['6219861000000001', '6219861000000002'].map((pan, id) => ({
    id,
    title: 'اجاره',
    favoriteData: { source, destination: to(pan), amount: 5, transferType: undefined },
  }));
  // Each request leaves its resolver here, so the test decides when the first, second and third
  // list arrive.
  const answers: ((favoriteTransfers: typeof saved) => void)[] = [];
  vi.spyOn(Services.favorite, 'transfers').mockImplementation(
    () => new Promise((resolve) => answers.push((favoriteTransfers) => resolve({ favoriteTransfers }))),
  );
  vi.spyOn(Services.favorite, 'updateTransaction').mockResolvedValue();
  vi.spyOn(Services.favorite, 'removeTransaction').mockResolvedValue();
  const { list } = Favorites.getInstance();
  const first = list.refresh();
  // The store gets a copy, since changes made to its items would otherwise alter `saved`, which is
  // sent again later as the outdated answer.
  answers[0]!(structuredClone(saved));
  await first;
  const opened = Favorites.getItemById(0)!;

  // This request goes out before the two changes and is answered after them, with receiver …0001
  // and the deleted transfer 1 still in it.
  const late = list.refresh();
  const form = new FavoriteTransferForm(opened);
  form.destination = new ContactInfo({ type: 'CARD', value: '5022291000000003' });
  await form.save();
  await removeFavorite(1);
  answers[1]!(structuredClone(saved));
  // The outdated answer makes the list ask a third time. Until that is answered, the store keeps
  // the saved receiver …0003 and stays without transfer 1.
  await vi.waitFor(() => expect(answers).toHaveLength(3));
  const receivers = () => Favorites.getInstance().transfers.map(({ favoriteData }) => favoriteData.destination.pan);
  expect(receivers()).toEqual(['5022291000000003']);

  // What another phone has changed since also reaches the screens that hold the transfer.
  answers[2]!([{ ...saved[0]!, favoriteData: { ...saved[0]!.favoriteData, destination: to('5022291000000004') } }]);
  await late;
  // `opened` was taken from the store before all this and still shows the new receiver, so a load
  // has to update a known item in place and not replace it.
  expect([receivers(), opened.favoriteData.destination.pan]).toEqual([['5022291000000004'], '5022291000000004']);
});

test('after a lost answer a saved transfer counts as deleted only if the list no longer has it', async () => {
  const saved = { id: 7, title: 'اجاره', favoriteData: { source: {}, destination: {} } };
  const lost = { errorCode: 'TimeOut', status: -1 };
  const ids = () => Favorites.getInstance().transfers.map(({ id }) => id);
  Favorites.getInstance().transfers = [saved];
  vi.spyOn(Services.favorite, 'removeTransaction').mockRejectedValue(lost);
  // The list fails too at first, so nothing proves the deletion and `removeFavorite` passes on the
  // failure of the request itself.
  const listed = vi.spyOn(Services.favorite, 'transfers').mockRejectedValue(lost);
  await expect(removeFavorite(7)).rejects.toEqual(lost);
  listed.mockResolvedValue({
    favoriteTransfers: [{ ...saved, favoriteData: { ...saved.favoriteData, amount: 1, transferType: undefined } }],
  });
  // Now the list loads but still holds id 7, so the deletion counts as failed and the item stays.
  await expect(removeFavorite(7)).rejects.toEqual(lost);
  expect(ids()).toEqual([7]);
  listed.mockResolvedValue({ favoriteTransfers: [] });
  await removeFavorite(7);
  expect(ids()).toEqual([]);
});

test('a transfer whose saving got no answer is found in the list, or may be saved again', async () => {
  const model = {
    source: { type: 'DEPOSIT' as const, depositNumber: '1234.5', pan: null, bankId: 13 },
    destination: { type: 'IBAN' as const, iban: 'IR060170000000100324200001', pan: null, depositNumber: null },
    amount: 5000,
  };
  const lost = { errorCode: 'TimeOut', status: -1 };
  vi.spyOn(Services.favorite, 'addTransfer').mockRejectedValue(lost);
  // The deposit number comes back as 12345 although 1234.5 was sent; the comparison uses digits
  // alone, so both count as the same account.
  const row = (id: number, title: string, amount = 5000) => ({
    id,
    title,
    favoriteData: { ...model, source: { ...model.source, depositNumber: '12345' }, amount, transferType: undefined },
  });
  const listed = vi.spyOn(Services.favorite, 'transfers');
  // Row 8 differs in its title and row 7 in its amount, 1 instead of 5000, which leaves row 9 as
  // the match.
  listed.mockResolvedValue({ favoriteTransfers: [row(8, 'قسط'), row(7, 'پیش پرداخت', 1), row(9, 'پیش پرداخت')] });
  expect(await addFavorite('پیش\u200Cپرداخت', model)).toBe(9);
  // A fresh list without this title shows that nothing was saved, so the caller gets the failure
  // and can try again.
  await expect(addFavorite('اجاره', model)).rejects.toEqual(lost);
  // What was known before tells nothing.
  listed.mockRejectedValue(lost);
  // This is the title of row 8 from the earlier answer, yet it doesn't count, because the list
  // couldn't be loaded anew.
  await expect(addFavorite('قسط', model)).rejects.toEqual(lost);
});
