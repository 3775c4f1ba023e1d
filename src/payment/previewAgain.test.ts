import { beforeEach, expect, test, vi } from 'vitest';
import { ownRecord } from '@/accounts/sources/ownRecords';
import { Bank } from '@/model/Bank';
import { Banks } from '@/model/Banks';
import { ContactInfo, Contacts } from '@/model/Contacts';
import { Services } from '@/services';
import { previewAgain } from './previewAgain';

const shown = vi.hoisted(() => ({ navigateTo: vi.fn(), showNotification: vi.fn() }));
vi.mock('@/shell', async (original) => ({ ...(await original<typeof import('@/shell')>()), ...shown }));
vi.mock('@/foundation', async (original) => ({ ...(await original<typeof import('@/foundation')>()), ...shown }));

const bank = new Bank(3, 'SABCIR', 'سامان');
const transfer = {
  source: new ContactInfo({ type: 'DEPOSIT', value: '0100-1', bank }),
  destination: new ContactInfo({ type: 'IBAN', value: 'IR1' }),
  amount: 5000,
};

beforeEach(() => {
  vi.clearAllMocks();
  transfer.source.value = '0100-1';
  Contacts.getInstance().destroy();
  Banks.getInstance().setBanks([bank]);
  bank.markAdded({ refreshTokenIsValid: true, isAwaited: true });
  vi.spyOn(Services.deposit, 'all').mockResolvedValue({
    bankDepositDtoList: [{ bankId: 3, depositDtoList: [{ id: 1, depositNumber: '0100-1', cards: [] }] }],
  });
});

test('an earlier transfer opens its preview, with the own account that it came from', async () => {
  // The server has lost the bank's dash.
  transfer.source.value = '01001';
  await previewAgain({ ...transfer, favoriteId: 7 });
  expect(shown.navigateTo.mock.lastCall![0].props).toMatchObject({
    amount: { value: 5000 },
    source: { depositNumber: '0100-1' },
    destination: { value: 'IR1' },
    favoriteId: 7,
  });
});

test('nothing opens for somebody who has gone elsewhere', async () => {
  await previewAgain(transfer, () => false);
  expect(shown.navigateTo).not.toHaveBeenCalled();
  expect(shown.showNotification).not.toHaveBeenCalled();
});

test.each<[string, RegExp, () => void]>([
  ['its account is gone', /ممکن نیست/, () => (transfer.source.value = '0100-2')],
  [
    'its bank was deleted since the accounts were loaded',
    /ممکن نیست/,
    () => {
      Contacts.getInstance().setMyselfInfo([ownRecord({ type: 'DEPOSIT', value: '0100-1', bank })]);
      vi.spyOn(Services.deposit, 'all').mockResolvedValue({ bankDepositDtoList: [] });
    },
  ],
  [
    'there is no network',
    /اینترنت/,
    () => vi.spyOn(Services.deposit, 'all').mockRejectedValue({ errorCode: 'ERR_NETWORK' }),
  ],
])('it says why not when %s', async (_, words, happen) => {
  happen();
  await previewAgain(transfer);
  expect(shown.showNotification).toHaveBeenCalledWith('error', expect.stringMatching(words));
  expect(shown.navigateTo).not.toHaveBeenCalled();
});
