import { Images } from '../Images';
import { i18n } from '../i18n';

interface Kind {
  /** Names its title and its picture. */
  name: keyof typeof Images.bill;
  /** The server's words for such bills. Without a choice by the person the first one holds. */
  type: string[];
  /** Names the text that asks for the bill's number. */
  inputRequiredName: 'id' | 'billId' | 'subscriptionCodeAndBill' | 'phoneNumberByCode' | 'mobileNumber';
  /** Names the rule for that number. */
  validationId: 'gas' | 'electricity' | 'water' | 'other' | 'telephone' | 'mobile';
  // The rest is only read outside this repository.
  key: number;
  imageTag: string;
}

const kind = (row: Kind) => ({
  ...row,
  active: false,
  title: i18n.bill[row.name],
  imageLight: Images.bill[row.name].light,
  imageDark: Images.bill[row.name].dark,
});

let kinds: ReturnType<typeof kind>[] | undefined;

/** The kinds of bills. They are made when first needed, because the texts are not there when this file loads. */
export const billsItem = () =>
  (kinds ??= [
    kind({
      name: 'gas',
      type: ['GAS', 'GAS_BY_BILL_ID'],
      inputRequiredName: 'subscriptionCodeAndBill',
      validationId: 'gas',
      key: 0,
      imageTag: 'gaz',
    }),
    kind({
      name: 'electricity',
      type: ['ELECTRICITY'],
      inputRequiredName: 'id',
      validationId: 'electricity',
      key: 1,
      imageTag: 'bargh',
    }),
    kind({
      name: 'water',
      type: ['WATER'],
      inputRequiredName: 'id',
      validationId: 'water',
      key: 2,
      imageTag: 'ab',
    }),
    kind({
      name: 'payById',
      type: ['OTHER', 'MUNICIPALITY', 'DRIVING_OFFENCE', 'TAX'],
      inputRequiredName: 'billId',
      validationId: 'other',
      key: 5,
      imageTag: 'other',
    }),
    kind({
      name: 'telephone',
      type: ['TELEPHONE'],
      inputRequiredName: 'phoneNumberByCode',
      validationId: 'telephone',
      key: 3,
      imageTag: 'mokhaberat',
    }),
    kind({
      name: 'mobile',
      type: ['MOBILE'],
      inputRequiredName: 'mobileNumber',
      validationId: 'mobile',
      key: 4,
      imageTag: 'mobile',
    }),
  ]);

export const bills = {
  bill: {
    autoPayment: 'autoPayment',
    fromGroupBills: 'fromGroupBills',
    termTypes: { midTerm: 'MID_TERM', endTerm: 'END_TERM' },
    billPayment: 'BILL_PAYMENT',
    billPaymentWithMavolin: 'BILL_PAYMENT_WITH_MAVOLIN',
    billPaymentWithWallet: 'BILL_PAYMENT_WITH_WALLET',
    credit: 'CREDIT',
    wallet: 'WALLET',
  },
} as const;
