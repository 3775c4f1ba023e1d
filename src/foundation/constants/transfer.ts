/**
 * Groups the fixed words of transfers: transaction types, source and destination, filter fields
 * and kinds of scanned text.
 */
export const transfer = {
  transactionTypes: { TRANSFER: 'TRANSFER', BILL: 'BILL', TOPUP: 'TOPUP', billPayment: 'BILL_PAYMENT' },
  transfer: {
    destination: 'destination',
    source: 'source',
    filteringName: { depositNumber: 'depositNumber', pan: 'pan', iban: 'iban' },
  },
  favorite: { transferModal: 'transferModal' },
  ScannerTextType: { CARD: 'CARD', IBAN: 'IBAN', LIST: 'LIST' },
} as const;
