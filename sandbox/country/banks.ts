import { BANKS_INFO } from '@/model/BANKS_INFO';

/** How payments from a bank are confirmed: by a code that it sends by SMS, or by a signature with the phone's key. */
type AuthorizationMethod = 'TICKET' | 'DIGITAL_SIGNATURE';

const rows: [id: number, name: string, method: AuthorizationMethod][] = [
  [3, 'سامان', 'DIGITAL_SIGNATURE'],
  [11, 'ملی', 'TICKET'],
  [10, 'ملت', 'TICKET'],
  [13, 'پاسارگاد', 'DIGITAL_SIGNATURE'],
  [12, 'پارسیان', 'TICKET'],
  [20, 'تجارت', 'TICKET'],
  [15, 'صادرات', 'DIGITAL_SIGNATURE'],
  [17, 'سپه', 'TICKET'],
  [9, 'مسکن', 'TICKET'],
  [8, 'کشاورزی', 'TICKET'],
  [14, 'رفاه', 'DIGITAL_SIGNATURE'],
  [6, 'اقتصاد نوین', 'DIGITAL_SIGNATURE'],
  [18, 'آینده', 'TICKET'],
  [1, 'شهر', 'TICKET'],
  [5, 'Quv', 'DIGITAL_SIGNATURE'],
  [28, 'رسالت', 'DIGITAL_SIGNATURE'],
  [27, 'مهر ایران', 'TICKET'],
  [25, 'کارآفرین', 'TICKET'],
  [19, 'سینا', 'TICKET'],
  [7, 'خاورمیانه', 'DIGITAL_SIGNATURE'],
  [2, 'پست', 'TICKET'],
  [4, 'صنعت و معدن', 'TICKET'],
  [16, 'سرمایه', 'TICKET'],
  [21, 'توسعه صادرات', 'TICKET'],
  [22, 'توسعه تعاون', 'TICKET'],
  [23, 'گردشگری', 'TICKET'],
  [24, 'ایران ونزوئلا', 'TICKET'],
  [26, 'ایران زمین', 'TICKET'],
];

/** The bank at which accounts are opened from inside the app. */
export const partnerBankId = 5;
/** A bank that lets the app see balances but no movements. */
const bankWithoutStatements = 17;

export const banks = rows.map(([id, name, authorizationMethod]) => {
  const info = BANKS_INFO.find((row) => row.id === id)!;
  return {
    id,
    name,
    swiftCode: info.swiftCode,
    authorizationMethod,
    depositNumberParts: info.depositNumberParts.map((part) => part.maxLength),
    separator: info.separator,
    ticketLength: 6,
    ticketTtl: 120,
    active: true,
    givesStatements: id !== bankWithoutStatements,
    ibanCode: info.iban[0]!.number,
    cardPrefix: info.pan[0]!.number,
  };
});

export type Bank = (typeof banks)[number];

export const bankById = (id: number) => banks.find((bank) => bank.id === id);
