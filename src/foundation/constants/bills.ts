import { Images } from '../Images';
import { i18n } from '../i18n';

const kind = (
  name: keyof typeof Images.bill,
  type: string[],
  inputRequiredName: string,
  validationId: string,
  key: number,
  imageTag: string,
) => ({
  name,
  type,
  inputRequiredName,
  validationId,
  key,
  imageTag,
  active: false,
  title: i18n.bill[name],
  imageLight: Images.bill[name].light,
  imageDark: Images.bill[name].dark,
});

let kinds: ReturnType<typeof kind>[] | undefined;

/** The kinds of bills. They are made when first needed, because the texts are not there when this file loads. */
export const billsItem = () =>
  (kinds ??= [
    kind('gas', ['GAS', 'GAS_BY_BILL_ID'], 'subscriptionCodeAndBill', 'gas', 0, 'gaz'),
    kind('electricity', ['ELECTRICITY'], 'id', 'electricity', 1, 'bargh'),
    kind('water', ['WATER'], 'id', 'water', 2, 'ab'),
    kind('payById', ['OTHER', 'MUNICIPALITY', 'DRIVING_OFFENCE', 'TAX'], 'billId', 'other', 5, 'other'),
    kind('telephone', ['TELEPHONE'], 'phoneNumberByCode', 'telephone', 3, 'mokhaberat'),
    kind('mobile', ['MOBILE'], 'mobileNumber', 'mobile', 4, 'mobile'),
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
