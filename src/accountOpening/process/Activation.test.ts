/*
 * Checks which text Activation returns for a refused code when the bank's codes have no end.
 */
import { expect, test, vi } from 'vitest';
import { i18n } from '@/foundation';
import { Bank } from '@/model/Bank';
import { Banks } from '@/model/Banks';
import { Services } from '@/services';
import { Activation } from './Activation';

test('a wrong code is called wrong, not expired, if the codes of the bank never expire', async () => {
  // complete looks the bank up here. If it found none, it would choose the text for codes that can
  // expire.
  Banks.getInstance().setBanks([new Bank(5, 'QUVBIR', 'Quv', '', 6, 0)]);
  vi.spyOn(Services.defineCustomer, 'completeBankActivation').mockRejectedValue({
    errorCode: 'InvalidTicketException',
    status: 400,
  });
  // The rejection arrives as a returned reason, not as a thrown error.
  expect(await new Activation('session').complete('000000')).toBe(i18n.exceptions.InvalidTicketException);
});
