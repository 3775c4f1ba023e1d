/*
 * Types, pastes and picks up numbers in NewDestination and checks the digits it keeps, the state
 * it reaches and the contact it hands on. The inquiries and the clipboard are replaced, so a test
 * decides what comes back and in which order. A complete card number or IBAN is asked about at
 * once, and settled() lets the answer arrive; a deposit number may wait for TYPING_PAUSE, hence
 * the fake timers there.
 */
import fc from 'fast-check';
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { ClipboardUtils } from '@/foundation';
import { Bank } from '@/model/Bank';
import { Banks } from '@/model/Banks';
import type { DestinationTypeNames } from '@/model/Enumerations';
import { type OwnerAnswer, Services } from '@/services';
import { NewDestination, TYPING_PAUSE } from './NewDestination';

const { inquiry } = Services.transfer;
/**
 * A timer runs after the promise callbacks that are queued and those they queue in turn, so a
 * mocked answer has gone through ask() by then. This needs real timers.
 */
const settled = () => new Promise((resolve) => setTimeout(resolve));
const entry = (kind: DestinationTypeNames) => {
  const destination = new NewDestination();
  destination.show(kind);
  return destination;
};

beforeEach(() => {
  Banks.getInstance().destroy();
  Banks.getInstance().setBanks([new Bank(3, 'SABCIR', 'سامان'), new Bank(13, 'BKBPIR', 'پاسارگاد')]);
  vi.spyOn(inquiry, 'card').mockResolvedValue({ firstname: 'علی', lastname: 'کریمی' });
});
afterEach(() => {
  // The deposit test switches to fake timers; left on, settled() in a later test would never
  // resolve.
  vi.useRealTimers();
  vi.restoreAllMocks();
});

test('a card shows its bank from the sixth digit, and its owner after the last', async () => {
  const card = entry('CARD');
  card.type('62198');
  expect(card.bank).toBeUndefined();
  // The space is dropped, and the six digits that remain are enough to find bank 3.
  card.type('6219 86');
  expect([card.bank?.id, card.state]).toEqual([3, 'typing']);
  card.type('۶۲۱۹۸۶۱۰۰۰۰۰۰۰۰۱');
  expect(card.state).toBe('asking');
  await settled();
  expect([card.state, card.saveAsContact, card.contact]).toMatchObject([
    'found',
    true,
    { title: 'علی کریمی', value: '6219861000000001', type: 'CARD', bank: { id: 3 } },
  ]);
  // One digit fewer makes the number incomplete: type() forgets the owner that was found and asks
  // nothing.
  card.type('621986100000000');
  expect([card.contact, card.saveAsContact]).toEqual([undefined, false]);
});

test('the name that comes for a number typed before is never shown or handed on', async () => {
  // Keeps the questions open until the test answers them, in the order they were asked.
  const answers: ((owner: OwnerAnswer) => void)[] = [];
  vi.mocked(inquiry.card).mockImplementation(() => new Promise((resolve) => answers.push(resolve)));
  const card = entry('CARD');
  card.type('6219861000000001');
  card.type('621986100000000');
  // The shorter number has raised the question counter, so this answer belongs to an old question
  // and ask() drops it.
  answers[0]!({ firstname: 'دیر' });
  await settled();
  expect([card.state, card.contact]).toEqual(['typing', undefined]);

  card.type('6219861000000002');
  card.type('6219861000000003');
  // Index 0 was the first question, so 1 and 2 belong to the cards ending in 2 and 3. The newest
  // is answered first, and the older answer must not overwrite it.
  answers[2]!({ firstname: 'سوم' });
  answers[1]!({ firstname: 'دوم' });
  await settled();
  expect(card.contact).toMatchObject({ title: 'سوم', value: '6219861000000003' });
});

test('a number whose owner is unknown can be used, but not saved; a wrong one is never handed on', async () => {
  // This failure says nothing about the number, so the contact stays, without a title. The
  // InvalidCardException below gives a problem, and the contact is dropped.
  vi.mocked(inquiry.card).mockRejectedValue({ errorCode: 'ERR_NETWORK' });
  const card = entry('CARD');
  card.type('6037991234567890');
  await settled();
  expect([card.state, card.saveAsContact, card.problem]).toEqual(['failed', false, undefined]);
  expect([card.contact?.title, card.contact?.value]).toEqual([undefined, '6037991234567890']);
  vi.mocked(inquiry.card).mockRejectedValue({ errorCode: 'InvalidCardException' });
  await card.ask();
  expect(card.problem).toContain('این شماره کارت درست نیست');
  expect(card.contact).toBeUndefined();
});

test.each<[DestinationTypeNames, text: string, digits: string]>([
  ['CARD', '۶۰۳۷-۹۹۱۲-۳۴۵۶-۷۸۹۰', '6037991234567890'],
  ['CARD', 'به کارت 6037991234567890 مبلغ 500 ریال', '6037991234567890'],
  ['CARD', '6037991234567890\n6219861000000001', ''],
  ['IBAN', 'IR06 0170 0000 0010 0324 2000 01', '060170000000100324200001'],
  ['IBAN', 'شبا: IR060170000000100324200001 بانک 17', '060170000000100324200001'],
])('as a %s, "%s" pasted gives "%s"', (kind, text, digits) => {
  // A complete IBAN is asked about at once, so the inquiry must be replaced before the text is
  // typed.
  vi.spyOn(inquiry, 'iban').mockResolvedValue({ ownersInfo: [{ firstname: 'م' }] });
  const destination = entry(kind);
  destination.type(text);
  expect(destination.digits).toBe(digits);
});

test('whatever is pasted, a number of digits is taken or nothing', () => {
  vi.spyOn(inquiry, 'iban').mockRejectedValue({});
  const pasted = fc.array(fc.oneof(fc.string(), fc.constantFrom('IR', 'ir', '6037', '۰۱۲۳', ' ', '-', '\n')));
  fc.assert(
    fc.property(fc.constantFrom<DestinationTypeNames>('CARD', 'IBAN'), pasted, (kind, pieces) => {
      const destination = entry(kind);
      destination.type(pieces.join(''));
      expect(destination.digits).toMatch(kind === 'CARD' ? /^\d{0,16}$/ : /^\d{0,24}$/);
    }),
  );
});

test('an IBAN is handed on with its "IR"; one without owners counts as unknown', async () => {
  // An empty list of owners is an answer, not a rejection, yet it ends as 'failed' without a
  // problem, so the number stays usable.
  const asked = vi.spyOn(inquiry, 'iban').mockResolvedValue({ ownersInfo: [] });
  const iban = entry('IBAN');
  iban.type('IR06 0170 0000 0010 0324 2000 01');
  await settled();
  expect(asked).toHaveBeenCalledWith({ iban: 'IR060170000000100324200001' });
  expect([iban.state, iban.contact?.value]).toEqual(['failed', 'IR060170000000100324200001']);
});

test.each(['IR06-0170 0000-0010 0324 2000 01', '060170000000100324200001'])(
  'an IBAN pasted among the cards is taken as one: %s',
  async (text) => {
    vi.spyOn(inquiry, 'iban').mockResolvedValue({ ownersInfo: [{ firstname: 'م' }] });
    vi.spyOn(ClipboardUtils, 'get').mockResolvedValue(text);
    const destination = entry('CARD');
    destination.pasteIban(text);
    // The clipboard holds the IBAN that was just pasted; type() sees the same digits and returns
    // early.
    await destination.readClipboard();
    expect([destination.kind, destination.digits]).toEqual(['IBAN', '060170000000100324200001']);
    destination.show('CARD');
    // This doesn't give a full IBAN, so pasteIban() returns before show() and the kind stays
    // 'CARD'.
    destination.pasteIban('مبلغ 12345678901234567');
    expect([destination.kind, destination.digits]).toEqual(['CARD', '']);
  },
);

test('what was copied is picked up once, and never takes the place of a typed card', async () => {
  vi.spyOn(inquiry, 'iban').mockResolvedValue({ ownersInfo: [{ firstname: 'م' }] });
  const clipboard = vi.spyOn(ClipboardUtils, 'get').mockResolvedValue('IR060170000000100324200001');
  const iban = entry('IBAN');
  await iban.readClipboard();
  expect(iban.digits).toBe('060170000000100324200001');
  iban.type('12');
  // The text is the one taken before, so the typed 12 stays. The new text below replaces it, since
  // a copied IBAN may overwrite digits while a card needs an empty field.
  await iban.readClipboard();
  expect(iban.digits).toBe('12');
  clipboard.mockResolvedValue('IR270570000000100324200001');
  await iban.readClipboard();
  expect(iban.digits).toBe('270570000000100324200001');

  const card = entry('CARD');
  card.type('60');
  clipboard.mockResolvedValue('6037991234567890');
  await card.readClipboard();
  expect(card.digits).toBe('60');
});

test('a deposit number is asked for in the parts and with the separators of its bank', async () => {
  vi.useFakeTimers();
  const asked = vi.spyOn(inquiry, 'deposit').mockResolvedValue({ firstname: 'علی' });
  const deposit = entry('DEPOSIT');
  deposit.chooseBank(Banks.getInstance().banks[0]!);
  ['1234', '567', '89012345'].forEach((part, index) => deposit.changePart(index, part));
  deposit.changePart(3, '67');
  expect(asked).not.toHaveBeenCalled();
  // Three digits fill the last part, so the question goes out at once. changePart() also cancels
  // the pause that '67' had started, which leaves a single question.
  deposit.changePart(3, '678');
  await vi.advanceTimersByTimeAsync(TYPING_PAUSE);
  expect(asked.mock.calls).toEqual([[{ bankId: 3, depositNumber: '1234-567-89012345-678' }]]);
  expect(deposit.contact).toMatchObject({ type: 'DEPOSIT', value: '1234-567-89012345-678' });

  expect(deposit.pasteDeposit('1234-567-89012345-6789')).toBe(false);
  expect(deposit.pasteDeposit('4321-567-89012345-678')).toBe(true);
  expect(asked).toHaveBeenLastCalledWith({ bankId: 3, depositNumber: '4321-567-89012345-678' });

  deposit.changePart(0, '1234');
  // A last part below its full length may still go on, so this question waits for the pause. The
  // change of the first part alone asks nothing.
  deposit.changePart(3, '6');
  await vi.advanceTimersByTimeAsync(TYPING_PAUSE);
  expect(asked).toHaveBeenLastCalledWith({ bankId: 3, depositNumber: '1234-567-89012345-6' });

  // Typed for a bank with longer parts.
  deposit.changePart(0, '1234567890');
  // Ten digits are too many for the first part, so isDepositComplete is false and even a full last
  // part starts neither a question nor a pause.
  asked.mockClear();
  deposit.changePart(3, '678');
  await vi.advanceTimersByTimeAsync(TYPING_PAUSE);
  expect(asked).not.toHaveBeenCalled();
});

// The "ir" in a web address or in "Their" and "first" is no start of an IBAN. In the third text a
// dash and an invisible direction mark stand between the digits; in the fourth no "IR" stands
// directly before the number.
test.each([
  ['https://www.example.ir/product/12345678/some-thing', '12'],
  ['Their first word', '12'],
  ['www.example.ir: IR06–0170\u200e0000 0010 0324 2000 01', '060170000000100324200001'],
  ['example.ir 060170000000100324200001', '060170000000100324200001'],
])('beside a typed IBAN, only another one is picked up: "%s" was copied', async (text, digits) => {
  vi.spyOn(inquiry, 'iban').mockResolvedValue({ ownersInfo: [{ firstname: 'م' }] });
  vi.spyOn(ClipboardUtils, 'get').mockResolvedValue(text);
  const iban = entry('IBAN');
  iban.type('12');
  await iban.readClipboard();
  expect(iban.digits).toBe(digits);
});
