/*
 * Pins the behaviour of the text and clipboard helpers with tables of examples, and with generated
 * input where a rule should hold for many texts. The language is state shared by the tests, so it
 * is set to Persian before each of them, and a test that needs English switches inside its own
 * body. Clipboard access is replaced by spies where a test needs a given text or a refusal, and
 * each of those tests restores the real method at its end. Several expectations fix exact spacing
 * and wording, so a change in a Persian sentence or a separator shows up here.
 */
import fc from 'fast-check';
import { beforeEach, describe, expect, test, vi } from 'vitest';
import { Clipboard } from '@/native';
import { ClipboardUtils } from './ClipboardUtils';
import { StringUtils } from './StringUtils';
import { changeI18n } from './i18n';

// The conversions depend on the current language, and one test below switches it to English.
// Without this reset the tests after it would run in whatever language was left behind.
beforeEach(() => changeI18n('fa'));

// Grouping works from the right and leaves the sign outside: '-1234567' becomes '-1,234,567',
// while '100' is too short for a separator. Strings and numbers are both accepted.
describe('digits and amounts', () => {
  test.each([
    ['-1234567', '-1,234,567'],
    ['100', '100'],
    [1000, '1,000'],
  ])('formatAmount(%s)', (amount, shown) => expect(StringUtils.formatAmount(amount)).toBe(shown));

  // Ten rials make one toman, and the last digit stays behind as rials. So 15005 splits into 1500
  // tomans, spoken as 1 thousand and 500, and 5 rials, while 7 has no toman part at all. Zero has
  // a wording of its own, empty input stays empty, and the two spaces before the word for toman
  // are part of the expected text.
  test.each([
    ['0', 'صفر ریال'],
    ['7', '۷ ریال'],
    ['10', '۱  تومان'],
    ['15000', '۱ هزار و ۵۰۰  تومان'],
    ['15005', '۱ هزار و ۵۰۰  تومان و ۵ ریال'],
    ['', ''],
  ])('%s rials in words', (amount, words) => expect(StringUtils.convertIRRAmountToLetters(amount)).toBe(words));

  // The generated values are non-negative integers written as text, so signs, separators and
  // leading zeros are outside what this property covers.
  test('digits come back from Persian as they went in', () =>
    fc.assert(
      fc.property(fc.nat().map(String), (digits) => {
        expect(StringUtils.convertNumberToEnglish(StringUtils.convertToPersianString(digits))).toBe(digits);
      }),
    ));

  test('a number stays as it is in the English mode', () => {
    // An array is converted element by element: the number 1402 turns into a string of Persian
    // digits, the Arabic forms of yeh and kaf turn into the Persian ones, and an object passes
    // through untouched, its inner number included.
    expect(StringUtils.convertToPersianString([1402, 'علي ك', { id: 1 }])).toEqual(['۱۴۰۲', 'علی ک', { id: 1 }]);
    changeI18n('en');
    // toBe tells 0 from '0', so this checks that English mode neither turns the number into text
    // nor treats zero as a missing value.
    expect(StringUtils.convertToPersianString(0)).toBe(0);
  });
});

test('placeholders are filled once, with values as they are', () => {
  // The first {0} becomes '$&', which a plain string replacement would read as "insert the match",
  // so it must be taken literally. {1} becomes the text '{0}', which is not filled again. The last
  // {0} belongs to the template and stays, because a value is used for one occurrence only.
  expect(StringUtils.replacePlaceholders('{0} {1} {0}', '$&', '{0}')).toBe('$& {0} {0}');
});

// Each # takes the next character of the value, and the pattern's other characters are copied
// between them. When the value runs out the result stops: 8 digits fill two groups and leave no
// trailing spaces, and an empty value gives an empty string.
test.each([
  ['6219861012345678', '####  ####  ####  ####', '6219  8610  1234  5678'],
  ['62198610', '####  ####  ####  ####', '6219  8610'],
  ['', '####', ''],
])('%s in a pattern', (value, pattern, laid) => expect(StringUtils.formatValue(value, pattern)).toBe(laid));

// The same subscriber number written with 0 or with +98 has to lead to the same operator. A number
// with neither, such as 9121234567, gives undefined instead of an error, so callers must expect a
// missing operator.
test.each([
  ['09121234567', 'MTN'],
  ['+989121234567', 'MTN'],
  ['0098 912', undefined],
  ['09401234567', 'IRANCELL_DATA'],
  ['9121234567', undefined],
])('operator of %s', (number, operator) => expect(StringUtils.getOperator(number)).toBe(operator));

test('a return link gives its query over the fields that callers rely on', () => {
  // bankId is absent from the link and still comes back as an empty string, while fields found in
  // the query, known or not, are laid over such defaults. The value of a ends at its second equals
  // sign, so 'a=1=2' gives '1'.
  expect(StringUtils.getDeepLinkData('https://app/return?errorCode=X&a=1=2')).toEqual({
    bankId: '',
    errorCode: 'X',
    a: '1',
  });
  // A link without any query still yields the default fields, so status can be read without a
  // check for undefined.
  expect(StringUtils.getDeepLinkDataPaymentGateWay('https://app/return').status).toBe('');
});

test('a user name may start with a capital, though the list says otherwise', () => {
  const { valid, status } = StringUtils.validateUsername('Abc12');
  expect(valid).toBe(true);
  // A status of true marks a rule that the text breaks. 'Abc12' breaks one rule because of its
  // capital A and is valid all the same, so a caller must read valid and not work it out from the
  // list.
  expect(status.filter((rule) => rule.status).map(({ key }) => key)).toEqual(['startWithSmallLetter']);
});

test('a sentence tells of the first rule that is broken, or of a wrong character', () => {
  // Binds the field's name and the length limits 8 and 50, so that the lines below differ only in
  // the keys of the failing rules.
  const about = (...failing: string[]) => StringUtils.getErrorMessage('رمز عبور', failing, 8, 50);
  // Both rules fail, yet the sentence speaks of the missing digit alone: one call reports one
  // problem.
  expect(about('hasNumber', 'lengthOk')).toBe('رمز عبور باید شامل حداقل یک عدد باشد.');
  expect(about('lengthOk')).toBe('رمز عبور باید شامل طول بین 8 تا 50 کاراکتر باشد.');
  // The wrong character is listed second and still wins over hasNumber. The pattern looks for the
  // opening "must not", since the other sentences here say "must". The key has to be spelled
  // exactly as it stands.
  expect(about('hasNumber', 'invaliCharachter')).toMatch(/^رمز عبور نباید /);
  expect(about()).toBe('');
});

test('nothing counts as copied that the browser refused', async () => {
  // The two outcomes are queued in order: the first write is refused, the second succeeds.
  const write = vi.spyOn(Clipboard, 'setString').mockRejectedValueOnce(new Error('refused')).mockResolvedValueOnce();
  const copied = vi.fn();
  await expect(ClipboardUtils.set('6219861012345678', copied)).rejects.toThrow('refused');
  // This has to follow the awaited rejection; checked earlier, it would pass before the write had
  // settled.
  expect(copied).not.toHaveBeenCalled();
  await ClipboardUtils.set('6219861012345678', copied);
  // The same mock serves both attempts, so exactly one call proves that the success was reported
  // and the refusal was not.
  expect(copied).toHaveBeenCalledOnce();
  write.mockRestore();
});

// Persian digits in groups come back as 16 Latin digits without spaces. When the text holds
// further digits, such as 50000 before the card or a second card on the next line, the result is
// an empty string and not a choice between them.
describe('numbers found in copied text', () => {
  test.each([
    ['۶۲۱۹ ۸۶۱۰ ۱۲۳۴ ۵۶۷۸', '6219861012345678'],
    ['50000 6219861012345678', ''],
    ['6219861012345678\n6037991234567890', ''],
  ])('card in %s', (text, card) => expect(ClipboardUtils.getCardFromString(text)).toBe(card));

  // Both spellings give the same 24 digits: the letters IR and the spaces are dropped, and a bare
  // number is found between Persian words. A caller that needs the full form has to put IR in
  // front itself.
  test('IBAN with and without its country', () => {
    expect(ClipboardUtils.getIban('شبا: IR06 0170 0000 0010 0324 2000 01')).toBe('060170000000100324200001');
    expect(ClipboardUtils.getIban('به 060170000000100324200001 بزن')).toBe('060170000000100324200001');
  });

  // A number with hyphens is recognised by its shape and keeps them, even next to an amount. The
  // plain 1234567891 is found where the word for deposit stands before it; in the last row, with
  // no such word, the result is undefined.
  test.each([
    ['مبلغ ۵۰۰۰۰۰ به 12-345-6789-1', '12-345-6789-1'],
    ['500000 سپرده 1234567891 و 77777', '1234567891'],
    ['500000 و 1234567891', undefined],
  ])('deposit in %s', async (text, deposit) => {
    // This helper takes no text but reads the clipboard itself, unlike the card and IBAN helpers,
    // so the text has to be supplied through a spy.
    const read = vi.spyOn(Clipboard, 'getString').mockResolvedValue(text);
    expect(await ClipboardUtils.getDepositFromClipboard()).toBe(deposit);
    read.mockRestore();
  });

  // The 'binary' unit draws characters from all over Unicode, far beyond printable ASCII, since
  // copied text can hold anything.
  test('never fail, whatever was copied', () =>
    fc.assert(
      fc.property(fc.string({ unit: 'binary' }), (text) => {
        // Either exactly 16 Latin digits or nothing: \d does not match Persian digits in
        // JavaScript, so an unconverted digit would fail here too.
        expect(ClipboardUtils.getCardFromString(text)).toMatch(/^(\d{16})?$/);
        expect(typeof ClipboardUtils.getIban(text)).toBe('string');
        // There is no expectation on the result; the property fails if the call throws.
        StringUtils.getDeepLinkData(text);
      }),
    ));
});
