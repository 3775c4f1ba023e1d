import { beforeEach, expect, test, vi } from 'vitest';
import { Bank } from '@/model/Bank';
import { Banks } from '@/model/Banks';
import { Navigation } from '@/native';
import type { CompanyCreditInfo, CompanyListItem } from '@/services';
import { CashOut } from './CashOut';

const navigateTo = vi.hoisted(() => vi.fn());
vi.mock('@/shell', async (original) => ({ ...(await original<typeof import('@/shell')>()), navigateTo }));
vi.mock('./showCashOutAmount', () => ({
  showCashOutAmount: (_id: number, _info: object, onAmount: (amount: number, preview: object) => void) =>
    onAmount(2_000_000, {}),
}));
vi.mock('./showDefineCustomerModal', () => ({
  showDefineCustomerModal: (_bank: Bank, onAddBank: () => void) => onAddBank(),
}));

const company = { id: 101, name: 'رودخانه' } as CompanyListItem;
const info = { availableWithdrawAmount: 5_000_000 } as CompanyCreditInfo;
const deposit = (id: number) => ({ id, depositNumber: `5-${id}`, cards: [] });

let partner: Bank;
/** The partner bank has let the app in, and its accounts have come. */
const arrive = (...ids: number[]) => {
  partner.markAccessGranted();
  partner.takeAnswer({ bankDeposits: { addedDepositDtoList: ids.map(deposit) } });
};
const opened = () => navigateTo.mock.calls.map(([{ screen }]) => screen.name);

beforeEach(() => {
  navigateTo.mockClear();
  partner = new Bank(5, 'QUV', 'Quv');
  Banks.getInstance().setBanks([partner]);
  const cashOut = new CashOut();
  vi.spyOn(Navigation, 'shownScreen').mockReturnValue('credit');
  cashOut.start(company, info);
  return cashOut.stop;
});

test('once the partner bank has been added, the cash can go to the deposit that is chosen there', () => {
  // Another window has asked for cash meanwhile.
  localStorage.setItem('zef:amount', '4500000');
  arrive(1, 2);
  expect(opened()).toEqual(['TransferSourceScreen']);
  navigateTo.mock.lastCall![0].props.onSelectSource({
    depositId: 2,
    depositNumber: '5-2',
    title: 'سپرده 2',
    referenceCustomerName: 'سارا یزدی',
  });
  expect(navigateTo.mock.lastCall![0].props).toMatchObject({
    amount: 2_000_000,
    destination: { depositId: 2, depositNumber: '5-2', owner: 'سپرده 2', bankId: 5 },
  });
});

test('a person who has gone to another screen while the bank was loading stays there', () => {
  vi.spyOn(Navigation, 'shownScreen').mockReturnValue('home');
  arrive(1);
  expect(opened()).toEqual([]);
});
