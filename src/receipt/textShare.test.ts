/*
 * Compares whole shared texts, so that order, line breaks and left-out lines are all checked at
 * once.
 */
import { expect, test } from 'vitest';
import { textShare } from './textShare';

const app = 'اپلیکیشن Zef';
const download = 'دانلود اپلیکیشن: https://zef.example/download\n';

// The amount loses its minus sign. The fee has only a title and the last item is empty, so neither
// gets a line; the title beside the destination's value is left out too.
test('a transfer as text has a line for each row with a value', () => {
  const text = textShare({
    amount: -150_000,
    date: '2025-03-21T09:00:00+0330',
    receiptType: 'ACH_TRANSFER',
    infoItems: [
      { label: 'مبدا', value: '0100123******1' },
      { label: 'مقصد', value: 'IR12', title: 'علی کریمی' },
      { label: 'کارمزد', title: '500 ریال' },
      {},
    ],
  });
  expect(text).toBe(
    `${app}\nانتقال پایا\nمبلغ: 150,000 ریال\nمبدا: 0100123******1\nمقصد: IR12\nتاریخ: جمعه 1 فروردین 1404\n${download}`,
  );
});

// An empty line goes before each part, whose own title isn't written. Without a date there is no
// date line.
test('the parts of a batch follow each other, and a title stands in place of the kind', () => {
  const part = (value: string) => ({ title: 'گاز', infoItems: [{ label: 'شناسه قبض', value }] });
  const text = textShare({
    amount: 20,
    title: 'قبض‌های خانه',
    receiptType: 'BILL_PAYMENT',
    infoItems: [],
    bunchyReceipts: [part('1'), part('2')],
  });
  expect(text).toBe(`${app}\nقبض‌های خانه\nمبلغ: 20 ریال\n\nشناسه قبض: 1\n\nشناسه قبض: 2\n${download}`);
});
