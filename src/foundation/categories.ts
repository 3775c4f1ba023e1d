/*
 * Ties the server's words for bills and credit transactions to the titles, pictures and colours
 * that go with them. The bill rows are built on the first call of `billsItem` and then kept,
 * whereas the credit categories and operator pictures are read as soon as the module loads.
 */
import { Icons } from './Icons';
import { Images } from './Images';
import { i18n } from './i18n';
import { light } from './palettes';

/**
 * `name` looks up the title as well as both pictures, so it must be a key of the texts and of
 * `Images.bill`. The title is copied into the row at this call.
 */
const bill = (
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

/**
 * Undefined until the first `billsItem` call. Later calls return the same array, so titles keep
 * the language of that first call, and a row changed by one caller is changed for all.
 */
let bills: ReturnType<typeof bill>[] | undefined;

/** The kinds of bills, built when first read: their titles are then in the app's language. */
export const billsItem = () =>
  (bills ??= [
    bill('gas', ['GAS', 'GAS_BY_BILL_ID'], 'subscriptionCodeAndBill', 'gas', 0, 'gaz'),
    bill('electricity', ['ELECTRICITY'], 'id', 'electricity', 1, 'bargh'),
    bill('water', ['WATER'], 'id', 'water', 2, 'ab'),
    bill('payById', ['OTHER', 'MUNICIPALITY', 'DRIVING_OFFENCE', 'TAX'], 'billId', 'other', 5, 'other'),
    bill('telephone', ['TELEPHONE'], 'phoneNumberByCode', 'telephone', 3, 'mokhaberat'),
    bill('mobile', ['MOBILE'], 'mobileNumber', 'mobile', 4, 'mobile'),
  ]);

/** The mobile operators' pictures. */
export const operatorPrefix = Images.mobileOperators;

/**
 * Taken from the light palette whatever theme is in use.
 */
const colors = light.summeryCreditColors;

/** What a credit line is used for, with the kinds of transactions that each category covers. */
export const creditCategories = [
  {
    name: 'billPaymentAmount',
    color: colors.bill,
    icon: Icons.note,
    transactionType: ['BILL_PAYMENT', 'BILL_PAYMENT_REVERSE'],
  },
  {
    name: 'mobileRechargePaymentAmount',
    color: colors.mobile,
    icon: Icons.mobile,
    transactionType: ['MOBILE_RECHARGE'],
  },
  {
    name: 'thirdPartyPurchaseAmount',
    color: colors.third,
    icon: Icons.car,
    transactionType: ['CAR_SERVICES', 'CAR_SERVICES_REVERSE'],
  },
  { name: 'vendorPurchaseAmount', color: colors.vendor, icon: Icons.dress, transactionType: ['CREDIT_PURCHASE'] },
  {
    name: 'withdrawAmount',
    color: colors.withdraw,
    icon: Icons.moneys,
    transactionType: ['CREDIT_WITHDRAW', 'CREDIT_WITHDRAW_REVERSE'],
  },
] as const;
