import { inQueueCallServices } from '@/services';
import { getAddedBanks } from './getAddedBanks';

/** Makes a change at the server, and then loads these banks again. After a failure they stay as they are. */
export const asyncUpdateBanksAndDeposit = (call: () => unknown, bankIds: number[]) =>
  inQueueCallServices([call, () => getAddedBanks({ bankIds })]);
