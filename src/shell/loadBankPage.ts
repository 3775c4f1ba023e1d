/**
 * Loads the function that opens a bank's own page. To be called before it is needed: browsers open a window only in the tap
 * itself.
 */
export const loadBankPage = async () => (await import('@/banks/adding/openBankPage')).openBankPage;
