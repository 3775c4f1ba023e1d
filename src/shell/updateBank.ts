import type { Bank } from '@/model/Bank';

/** Loads a bank's deposits and cards again. Rejects if they don't come. */
export const updateBank = async (bank: Bank, options?: { isUnseen: boolean }) =>
  (await import('@/banks/details/updateBank')).updateBank(bank, options);
