/*
 * Checks which numbers the receipt of a deposit's movement names as source and destination. One
 * bank is put into the shared Banks instance, openReceipt is replaced by a mock, and each case
 * reads what that mock was last given.
 */
import { expect, test, vi } from 'vitest';
import { Bank } from '@/model/Bank';
import { Banks } from '@/model/Banks';
import type { DepositStatementItem } from '@/services';
import { openStatementReceipt } from './receipt';

/**
 * Vitest moves vi.mock above the imports, so the mock must be created by vi.hoisted to exist by
 * then.
 */
const openReceipt = vi.hoisted(() => vi.fn());
vi.mock('@/payment/openReceipt', () => ({ openReceipt }));

const card = (depositNumber: string, pan: string) => ({ depositNumber, pan });
/**
 * Deposit "one" has a single card and "two" has a pair, which covers both outcomes for the
 * person's own side.
 */
const bank = new Bank(3, 'SABCIR', 'سامان');
bank.takeAnswer({
  bankDeposits: {
    addedDepositDtoList: [
      { id: 1, depositNumber: 'one', cards: [card('one', '6219861011111111')] },
      { id: 2, depositNumber: 'two', cards: [card('two', '6219861022222222'), card('two', '6219861033333333')] },
    ],
  },
});
Banks.getInstance().setBanks([bank]);

const other = '5022291012345678';
const maskedOther = '5022  ****  ****  5678';

// The source is expected whole and the destination masked. A positive amount swaps the sides, and
// zero counts as money going out.
test.each<[amount: number, depositNumber: string, from: string, to: string]>([
  [-1000, 'one', '6219861011111111', maskedOther],
  [1000, 'one', other, '6219  ****  ****  1111'],
  // Nobody can say which of two cards it was.
  [-1000, 'two', 'two', maskedOther],
  [0, 'two', 'two', maskedOther],
])('a movement of %d on the deposit "%s" went from %s to %s', (transferAmount, depositNumber, from, to) => {
  const item: DepositStatementItem = {
    statementId: 1,
    statementDate: '2025-03-20T18:00:00+0330',
    transferAmount,
    balance: 5000,
    statementDetailDto: {
      statementType: 'CARD_TRANSFER',
      sourceOrDestinationType: 'PAN',
      sourceOrDestinationValue: other,
    },
  };
  openStatementReceipt(item, { bankId: 3, depositNumber });
  const { infoItems, receiptType, balance } = openReceipt.mock.lastCall![0];
  expect([infoItems[0].value, infoItems[1].value]).toEqual([from, to]);
  expect([receiptType, balance]).toEqual(['CARD_TO_CARD_TRANSFER', 5000]);
});
