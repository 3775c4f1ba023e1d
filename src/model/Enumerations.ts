/** A table whose values equal their names, in the order given. */
export const names = <Name extends string>(...list: Name[]) =>
  Object.fromEntries(list.map((name) => [name, name])) as { readonly [K in Name]: K };

type ValueOf<Table> = Table[keyof Table];

/** The direction of money: in (CREDIT) or out (DEBIT). */
export const BillActionType = names('CREDIT', 'DEBIT');
export type BillActionType = ValueOf<typeof BillActionType>;

/** Kinds of deposit-statement items, with the transfer type that their receipts show. */
export const StatementType = {
  CARD_TRANSFER: 'CARD_TO_CARD_TRANSFER',
  INTERNAL_TRANSFER: 'DEPOSIT_TO_DEPOSIT_TRANSFER',
  POL_TRANSFER: 'INSTANT_INTERBANK_TRANSFER',
  ACH_TRANSFER: 'ACH_TRANSFER',
  RTGS_TRANSFER: 'RTGS_TRANSFER',
  LOAN_PAYMENT: 'LOAN_PAYMENT',
  BILL_PAYMENT: 'BILL_PAYMENT',
  COMMISSION: 'COMMISSION',
  PURCHASE: 'PURCHASE',
} as const;
export type StatementType = ValueOf<typeof StatementType>;

export const DepositStatusEnum = names(
  'CLOSE',
  'OPEN',
  'NEGATIVE_BLOCK',
  'POSITIVE_BLOCK',
  'BLOCK',
  'RESTING',
  'OLD',
  'OPENING',
);
export type DepositStatusEnum = ValueOf<typeof DepositStatusEnum>;

/** Who may withdraw from a deposit: nobody, under conditions, or the user alone. */
export const WithdrawTypeEnum = names('NONE', 'MASHRUT', 'BE_TANHAYEE');
export type WithdrawTypeEnum = ValueOf<typeof WithdrawTypeEnum>;

/** The kind of the counterpart's number in a deposit-statement item. */
export const SourceOrDestinationType = names('PAN', 'IBAN');
export type SourceOrDestinationType = ValueOf<typeof SourceOrDestinationType>;

/** What the source chooser is opened for. */
export const SourceOperation = names('TRANSFER', 'BILL_PAYMENT', 'CHARGE_WALLET', 'MOBILE_RECHARGE', 'CREDIT_WITHDRAW');
export type SourceOperation = ValueOf<typeof SourceOperation>;

/** The two pages of the screen for top-ups. */
export const RECHARGE_TYPE = { INTERNET: 'internet', MOBILE: 'mobile' } as const;
export type RECHARGE_TYPE = ValueOf<typeof RECHARGE_TYPE>;

/** What the preview can show before it is sent: a transfer, or cash from a credit line. Of the wallet it has nothing. */
export const PreviewConfirmScreenTypes = names('TRANSFER', 'CREDIT', 'WALLET');
export type PreviewConfirmScreenTypes = ValueOf<typeof PreviewConfirmScreenTypes>;

/** What the server allows on a card. */
export const CardActions = names('SET_CARD_FIRST_PIN');
export type CardActions = ValueOf<typeof CardActions>;

export const CardStatus = names(
  'OK',
  'HOT',
  'WARM',
  'BLOCKED',
  'CAPTURED',
  'EXPIRED',
  'INACTIVE',
  'SETTLEMENT',
  'CLOSED',
);
export type CardStatus = ValueOf<typeof CardStatus>;

export const SourceTypeNames = names('CARD', 'DEPOSIT');
export type SourceTypeNames = ValueOf<typeof SourceTypeNames>;

/** What money can be sent to. */
export const DestinationTypeNames = names('CARD', 'DEPOSIT', 'IBAN');
export type DestinationTypeNames = ValueOf<typeof DestinationTypeNames>;

/** What the person can pay from. A payment gateway only fills the wallet. */
export const SourceRecordType = names('DEPOSIT', 'CARD', 'CREDIT', 'WALLET', 'CHARGE_WALLET_BY_PAYMENT_GATEWAY');
export type SourceRecordType = ValueOf<typeof SourceRecordType>;

/** Kinds of transactions in reports and on receipts. The positions serve as keys of the report's chips. */
export const TransactionTransferType = names(
  'DEPOSIT_TO_DEPOSIT_TRANSFER',
  'CARD_TO_CARD_TRANSFER',
  'INSTANT_INTERBANK_TRANSFER',
  'ACH_TRANSFER',
  'RTGS_TRANSFER',
  'BILL_PAYMENT',
  'CREDIT_WITHDRAW',
  'CREDIT_PURCHASE',
  'BILL_PAYMENT_REVERSE',
  'CREDIT_WITHDRAW_REVERSE',
  'CAR_SERVICES',
  'CAR_SERVICES_REVERSE',
  'CHARGE_WALLET_BY_PAYMENT_SERVICE',
  'CHARGE_WALLET_WITH_IPG',
  'WALLET_WITHDRAW',
  'MOBILE_RECHARGE',
);
export type TransactionTransferType = ValueOf<typeof TransactionTransferType>;

/** The transaction kinds that use a credit line, in the order of their chips. */
export const CreditTransaction = names(
  'BILL_PAYMENT_REVERSE',
  'BILL_PAYMENT',
  'CREDIT_WITHDRAW',
  'CREDIT_WITHDRAW_REVERSE',
  'CREDIT_PURCHASE',
  'CAR_SERVICES',
  'CAR_SERVICES_REVERSE',
  'MOBILE_RECHARGE',
);
export type CreditTransaction = ValueOf<typeof CreditTransaction>;

export const CREDIT_REPORT_TYPES_ARRAY: readonly CreditTransaction[] = Object.values(CreditTransaction);

/** The transaction kinds of outside client services. */
export const ThirdPartyTransferTypes: readonly TransactionTransferType[] = ['CAR_SERVICES', 'CAR_SERVICES_REVERSE'];

export const TransactionDestinationType = {
  CARD: 'CARD',
  DEPOSIT: 'DEPOSIT',
  IBAN: 'IBAN',
  GAS_BILL: 'GAS',
  WATER_BILL: 'WATER',
  MOBILE_BILL: 'MOBILE',
  TELEPHONE_BILL: 'TELEPHONE',
  ELECTRICITY_BILL: 'ELECTRICITY',
  THIRD_PARTY: 'THIRD_PARTY',
  CREDIT_PURCHASE: 'CREDIT_PURCHASE',
  CREDIT: 'CREDIT',
  MUNICIPALITY_BILL: 'MUNICIPALITY_BILL',
  DRIVING_OFFENCE_BILL: 'DRIVING_OFFENCE_BILL',
  TAX_BILL: 'TAX_BILL',
  WALLET: 'WALLET',
} as const;
export type TransactionDestinationType = ValueOf<typeof TransactionDestinationType>;

export const TransferSourceType = {
  DEPOSIT: 'DEPOSIT',
  CARD: 'CARD',
  CREDIT: 'CREDIT',
  GAS_BILL: 'GAS',
  WATER_BILL: 'WATER',
  MOBILE_BILL: 'MOBILE',
  TELEPHONE_BILL: 'TELEPHONE',
  ELECTRICITY_BILL: 'ELECTRICITY',
  WALLET: 'WALLET',
  MUNICIPALITY_BILL: 'MUNICIPALITY_BILL',
  DRIVING_OFFENCE_BILL: 'DRIVING_OFFENCE_BILL',
  TAX_BILL: 'TAX_BILL',
  IPG: 'IPG',
  THIRD_PARTY: 'THIRD_PARTY',
} as const;
export type TransferSourceType = ValueOf<typeof TransferSourceType>;

/** The labels of deposit groups, by the server's code. */
export const BankTypeEnum: Readonly<Partial<Record<string, string>>> = {
  JARI_ACCOUNT: 'سپرده جاری',
  SPECIAL_LONG_ACCOUNT: 'سپرده‌های بلند مدت خاص',
  OTHERS: 'سایر سپرده‌ها',
  EDARE_SHODE: 'وجوه اداره شده',
  ANDOKHTE_ACCOUNT: 'سپرده اندوخته',
  SPECIAL_SHORT_ACCOUNT: 'سپرده سرمایه‌گذاری-کوتاه مدت ویژه',
  PASANDAZ: 'سپرده پس‌انداز',
  SHORT_ACCOUNT: 'سپرده کوتاه مدت',
  LONG_ACCOUNT: 'سپرده بلند مدت',
};

/** Transfer and payment kinds that the flows send, and the types of their receipts. */
export const TransferTypeNames = names(
  'CARD_TO_CARD_TRANSFER',
  'DEPOSIT_TO_DEPOSIT_TRANSFER',
  'INSTANT_INTERBANK_TRANSFER',
  'ACH_TRANSFER',
  'RTGS_TRANSFER',
  'BILL_PAYMENT',
  'CREDIT',
  'LOAN_PAYMENT',
  'CREDIT_WITHDRAW',
  'BILL_PAYMENT_REVERSE',
  'CREDIT_WITHDRAW_REVERSE',
  'CAR_SERVICES',
  'CAR_SERVICES_REVERSE',
  'CHARGE_WALLET_BY_PAYMENT_SERVICE',
  'CHARGE_WALLET_BY_PAYMENT_GATEWAY',
  'CHARGE_WALLET_WITH_IPG',
  'WALLET_WITHDRAW',
  'MUNICIPALITY_BILL',
  'DRIVING_OFFENCE_BILL',
  'TAX_BILL',
);
export type TransferTypeNames = ValueOf<typeof TransferTypeNames>;

/** What an SMS security ticket is asked for. A card-to-card transfer needs none: it takes the card's second PIN. */
export const ticketTypeNames = {
  DEPOSIT_TO_DEPOSIT_TRANSFER: 'NORMAL_TRANSFER',
  INSTANT_INTERBANK_TRANSFER: 'INSTANT_INTERBANK_TRANSFER',
  ACH_TRANSFER: 'ACH_TRANSFER',
  RTGS_TRANSFER: 'RTGS_TRANSFER',
  LOGIN: 'LOGIN',
} as const;
