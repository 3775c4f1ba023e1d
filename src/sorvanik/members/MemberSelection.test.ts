import { expect, test } from 'vitest';
import { byLetter, MemberSelection } from './MemberSelection';

const numbers = ({ sections }: MemberSelection) =>
  sections.flatMap(({ people }) => people.map(({ mobileNumber }) => mobileNumber));

test('each number is listed once, in whatever form it is written, unless its owner is a member', () => {
  const selection = new MemberSelection([{ nickname: 'Sara', mobileNumber: '09120000001' }]);
  selection.addContacts([
    { name: 'Sara', numbers: ['+98 912 000 0001'] },
    { name: 'Ali', numbers: ['0098 (912) 000-0002', '۰۹۱۲۰۰۰۰۰۰۲', '+98 21 8888 0000', '110'] },
  ]);
  expect(numbers(selection)).toEqual(['09120000002', '02188880000']);

  for (const person of selection.contacts.slice()) selection.toggle(person);
  expect(selection.picked).toEqual([{ nickname: 'Ali', mobileNumber: '09120000002' }]);
  selection.addTyped({ nickname: 'Ali Amini', mobileNumber: '09120000002' });
  expect(numbers(selection)).toEqual(['09120000002', '02188880000']);
  expect(selection.picked).toEqual([{ nickname: 'Ali Amini', mobileNumber: '09120000002' }]);
});

test('names stand under their first letters: Persian, Latin, digits, then all others', () => {
  const names = ['🙂', 'bahar', '2nd floor', 'بابک', 'Ali', 'آرش', 'amir', '', 'بهار'];
  const sections = byLetter(names.map((nickname) => ({ nickname, mobileNumber: '' })));
  expect(sections.map(({ title, people }) => [title, ...people.map(({ nickname }) => nickname)])).toEqual([
    ['آ', 'آرش'],
    ['ب', 'بابک', 'بهار'],
    ['A', 'Ali', 'amir'],
    ['B', 'bahar'],
    ['2', '2nd floor'],
    ['#', '', '🙂'],
  ]);
});
