/*
 * The English texts for financial reports; the pfm group must exist, while a text left out of it
 * would read as absent.
 */
import type { English } from '../TranslationTable';
import type { finance as persian } from '../persian/finance';

export const finance: English<typeof persian> = {
  pfm: {
    title: 'Financial Management',
    debit: 'Debit',
    credit: 'Credit',
    selectYear: 'Select Year',
    totalAmount: 'Total',
    uncategorized: 'Uncategorized',
    emptyHint: 'Add a bank to view financial reports',
    addBankTitle: 'Add Bank',
  },
};
