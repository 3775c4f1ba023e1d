import { Services } from '@/services';

/** All deposits that the person has at a bank, also those that the app doesn't show. */
export const loadDeposits = async (bankId: number) => (await Services.deposit.allByBank({ bankId })).depositDtoList;

/** Tells the server which deposits at a bank the app shows. */
export const saveDeposits = (bankId: number, depositNumbers: string[]) =>
  Services.deposit.add({ bankId, depositInfoList: depositNumbers.map((depositNumber) => ({ depositNumber })) });
