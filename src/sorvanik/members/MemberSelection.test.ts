/*
 * Drives MemberSelection with made-up address books and typed people, and checks the rows, the
 * ticks, the messages and the names of those left out. Steps within a test build on each other,
 * because later ones act on the lists that earlier ones left behind. Messages are caught by a spy
 * on showNotification, and fake timers skip the wait after a warning. The last test switches the
 * shared System to English, where people need no number.
 */
import { afterEach, expect, test, vi } from 'vitest';
import { i18n } from '@/foundation';
import * as overlays from '@/foundation/overlays';
import { System } from '@/model/System';
import { groupAndSortContacts, MemberSelection } from './MemberSelection';

afterEach(() => {
  // The tests share this instance, so English would carry over into the next one.
  System.getInstance().isEnglish = false;
  vi.useRealTimers();
  vi.restoreAllMocks();
});

/**
 * The numbers in the order of the rows: typed people first, then the contacts section by section.
 */
const numbers = ({ sections }: MemberSelection) =>
  sections.flatMap(({ people }) => people.map(({ mobileNumber }) => mobileNumber));

test('each number is listed once, in whatever form it is written, unless its owner is a member', () => {
  const selection = new MemberSelection([{ nickname: 'Sara', mobileNumber: '09120000001' }]);
  selection.addContacts([
    { name: 'Sara', numbers: ['+98 912 000 0001'] },
    { name: 'Ali', numbers: ['0098 (912) 000-0002', '۰۹۱۲۰۰۰۰۰۰۲', '+98 21 8888 0000', '110'] },
  ]);
  // Sara's number belongs to a member, the Persian digits repeat Ali's first number, and 110 is
  // too short. The landline is as long as a mobile number, so it gets a row, but it can't be
  // ticked. That leaves one fitting number, which is why Ali is chosen at once.
  expect(numbers(selection)).toEqual(['09120000002', '02188880000']);

  // The phone's list has handed over those who were chosen there. A landline can't be.
  selection.toggle(selection.contacts[1]!);
  expect(selection.picked).toEqual([{ nickname: 'Ali', mobileNumber: '09120000002' }]);
  selection.addTyped({ nickname: 'Ali Amini', mobileNumber: '09120000002' });
  // The typed record has replaced the contact and its tick, so the number still has one row.
  expect(numbers(selection)).toEqual(['09120000002', '02188880000']);
  expect(selection.picked).toEqual([{ nickname: 'Ali Amini', mobileNumber: '09120000002' }]);
});

test('who was chosen in the phone and cannot be listed is told about', () => {
  const tell = vi.spyOn(overlays, 'showNotification').mockReturnValue();
  const selection = new MemberSelection([{ nickname: 'Sara', mobileNumber: '09120000001' }]);
  selection.addContacts([]);
  selection.addContacts([{ name: 'Sara', numbers: ['+98 912 000 0001'] }]);
  selection.addContacts([{ name: 'Grandmother', numbers: ['8888 0000'] }]);
  const { sorvanik, validation } = i18n;
  // Two messages for three calls: an empty choice tells nothing.
  expect(tell.mock.calls.map(([, text]) => text)).toEqual([
    sorvanik.memberAlreadyAdded,
    validation.selectedMobileNumberIsInvalid,
  ]);
});

test('whoever was chosen in the phone but has no chosen number here is named, before they are left out', () => {
  vi.useFakeTimers();
  const tell = vi.spyOn(overlays, 'showNotification').mockReturnValue();
  const selection = new MemberSelection([{ nickname: 'Sara', mobileNumber: '09120000001' }]);
  selection.addContacts([
    { name: 'Ali', numbers: ['0912 000 0002', '0912 000 0003'] },
    { name: 'Sara', numbers: ['+98 912 000 0001'] },
    { name: 'Mina', numbers: ['0912 000 0004', '0912 000 0005'] },
    { name: 'Grandmother', numbers: ['8888 0000'] },
    { name: 'Reza', numbers: ['0912 000 0006'] },
  ]);
  // Who is taken out of the choice again is left out on purpose.
  selection.toggle(selection.picked[0]!);
  // Ali and Mina have two fitting numbers each, so neither was ticked for them, and Grandmother
  // has none. Sara is not named because a member has her number. Reza was ticked at once and so
  // was not noted as somebody without a tick.
  expect(selection.withoutNumber).toEqual(['Ali', 'Mina', 'Grandmother']);

  // A double tap is one answer.
  expect([selection.confirm(), selection.confirm()]).toEqual([false, false]);
  vi.runAllTimers();
  selection.toggle(selection.contacts[1]!);
  selection.addTyped({ nickname: 'Grandmother', mobileNumber: '09120000007' });
  selection.addContacts([]);
  // Ali now has a ticked number, and Grandmother is matched by her typed name, as her numbers
  // differ. The empty choice brings nobody new, so the warning still counts as given.
  expect([selection.isWarned, selection.withoutNumber]).toEqual([true, ['Mina']]);

  // A new choice in the phone can leave out others.
  selection.addContacts([{ name: 'Mina', numbers: ['0912 000 0004'] }]);
  expect(tell).not.toHaveBeenCalled();
  selection.addContacts([
    { name: 'Tom', numbers: [] },
    { name: '', numbers: ['+98 912 000 0008', '0912 000 0009'] },
    { name: '', numbers: [] },
  ]);
  // Mina was noted twice but is named once. Somebody without a name goes by their first number,
  // and with neither there is nothing to show.
  expect(selection.withoutNumber).toEqual(['Mina', 'Tom', '09120000008']);
  expect(selection.confirm()).toBe(false);
  vi.runAllTimers();
  expect(selection.confirm()).toBe(true);
  expect(selection.picked.map(({ nickname }) => nickname)).toEqual(['Grandmother', 'Ali']);
});

test('names stand under their first letters: Persian, Latin, digits, then all others', () => {
  const names = ['🙂', 'bahar', '2nd floor', 'بابک', 'Ali', 'آرش', 'amir', '', 'بهار'];
  // The empty name and the emoji have no letter or digit to stand under, so both go to '#'. Small
  // and capital letters share a title.
  const sections = groupAndSortContacts(names.map((nickname) => ({ nickname, mobileNumber: '' })));
  expect(sections.map(({ title, people }) => [title, ...people.map(({ nickname }) => nickname)])).toEqual([
    ['آ', 'آرش'],
    ['ب', 'بابک', 'بهار'],
    ['A', 'Ali', 'amir'],
    ['B', 'bahar'],
    ['2', '2nd floor'],
    ['#', '', '🙂'],
  ]);
});

test('in a group on this phone people can do without a contact, and whoever was chosen can be left out again', () => {
  System.getInstance().isEnglish = true;
  const selection = new MemberSelection([{ nickname: 'me', mobileNumber: 'me@x.com' }]);
  selection.addContacts([{ name: 'Tom', numbers: ['+44 7700 900123'] }]);
  for (const [nickname, mobileNumber] of [
    ['Ali', ''],
    ['Sara', ''],
    ['Mina', 'mina@x.com'],
    ['Mina again', 'Mina@X.com '],
  ])
    selection.addTyped({ nickname: nickname!, mobileNumber: mobileNumber! });
  const picked = () => selection.picked.map(({ nickname }) => nickname);
  // Both addresses of Mina are equal once trimmed and in small letters, so the later one replaces
  // the earlier. Ali and Sara have no contact, and two empty ones don't count as the same.
  expect(picked()).toEqual(['Mina again', 'Sara', 'Ali', 'Tom']);
  const [mina, sara] = selection.typed;
  selection.toggle(mina!);
  selection.toggle(sara!);
  expect(picked()).toEqual(['Ali', 'Tom']);
});
