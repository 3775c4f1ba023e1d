/*
 * Turns the server's codes for payment types, banks, companies and bills into logos, titles and
 * masked numbers. Sources and destinations have separate rules, because the same type can read
 * differently on each side. Texts are looked up on each call, so they follow the language in use
 * at that moment. A code without a text mostly gives an empty string, undefined or the raw value
 * instead of an error.
 */
import { Const, Images, StringUtils, getThemeName, i18n } from '@/foundation';
import { ThirdPartyClients } from './ThirdPartyClients';
import { getTitleOfCompany, imageOfCompanies } from './companies';

type Texts = Partial<Record<string, string>>;

/**
 * A function and not a constant, so that the titles are read from `i18n` when needed and not once
 * when the module loads.
 */
const billTitles = (): Texts => {
  const { gas, water, telephone, mobile, electricity, municipality, driving_offence, tax } = i18n.bill;
  return {
    GAS: gas,
    WATER: water,
    TELEPHONE: telephone,
    MOBILE: mobile,
    ELECTRICITY: electricity,
    MUNICIPALITY_BILL: municipality,
    DRIVING_OFFENCE_BILL: driving_offence,
    TAX_BILL: tax,
  };
};

const favorites = [
  'DEPOSIT_TO_DEPOSIT_TRANSFER',
  'CARD_TO_CARD_TRANSFER',
  'INSTANT_INTERBANK_TRANSFER',
  'ACH_TRANSFER',
  'RTGS_TRANSFER',
];

/** How receipts and reports show the two sides of a payment, by the codes that the server gives them. */
export const ReceiptUtils = {
  transferTypeLogoMap(type: string | undefined, swiftCode?: string, companyId?: number | string): string | undefined {
    // The company alone decides here; the swift code is ignored.
    if (type === 'CREDIT' || type === 'CREDIT_PURCHASE') return imageOfCompanies(Number(companyId));
    if (type === 'WALLET') return Images.zefLogo[getThemeName()];
    if (!['IPG', 'CARD', 'DEPOSIT', 'IBAN'].includes(type ?? '')) return undefined;
    const logos = Images.banksLogo.withoutText;
    // A bank without a logo in the current theme gets its light one. Without a swift code the
    // lookup uses an empty key.
    return logos[getThemeName()][swiftCode ?? ''] ?? logos.light[swiftCode ?? ''];
  },

  sourceValue(type: string | undefined, source?: string | number | null): string {
    // Has to come before the check for an empty value, since a wallet is named even if no source
    // is given.
    if (type === 'WALLET') return i18n.wallet.title;
    // Null and undefined become empty, but the number 0 stays as "0".
    const value = String(source ?? '');
    if (!value) return '';
    const { title, type: gateways } = i18n.wallet.paymentGateways;
    switch (type) {
      case 'CREDIT':
        return getTitleOfCompany(value);
      case 'IPG':
        // A gateway without a text of its own is shown by its code.
        return `${title} ${(gateways as Texts)[value] ?? value}`;
      case 'CARD':
      case 'DEPOSIT':
        return ReceiptUtils.masking(value, type);
      case 'THIRD_PARTY':
        return ThirdPartyClients.getInstance().getClientById(value)?.title ?? '';
      default:
        return value;
    }
  },

  // Unlike a source, a wallet is named by its kind here, and credit has one fixed title whatever
  // the company. Null becomes undefined for the types that are passed through.
  destinationValue(type: string | undefined, destination?: string | null): string | undefined {
    if (type === 'WALLET') return walletKind(destination);
    if (type === 'CREDIT') return i18n.credit.creditScreenTitle;
    if (type === 'THIRD_PARTY') return '';
    if (type === 'CARD' || type === 'DEPOSIT') return ReceiptUtils.masking(destination ?? '', type);
    return destination ?? undefined;
  },

  destinationOwnerNameValue: (type: string | undefined, ownerName?: string) =>
    type === 'WALLET' ? walletKind(ownerName) : ownerName,

  isFavoriteSupported: (transferType: string) => favorites.includes(transferType),

  billTitle: (kind: string) => billTitles()[kind] ?? i18n.bill.id,

  // A card is masked first and then split into groups: 6219861912345678 becomes 6219, two groups
  // of stars and 5678. Any other type is masked as a plain number.
  masking: (value: string, type: string) =>
    type === 'CARD'
      ? StringUtils.formatValue(StringUtils.cardMaskNumber(value), Const.panFormat)
      : StringUtils.maskNumbers(value),

  /** The row of `Const.billsItem` for a kind of bill, titled for this bill. */
  getBillItemInfo(kind: string, value = '', titleKey = '') {
    // Only the first entry of `type` is compared, so a kind that stands further back is not found.
    const item = Const.billsItem.find(({ type }) => type[0] === kind);
    if (!item) return undefined;
    const texts = i18n.bill as unknown as Texts;
    // OTHER covers several bills, so the caller must pass the key of the text. Without it the
    // title is empty.
    const key = kind === 'OTHER' ? titleKey : item.name;
    // Spread into a new object, so the shared row in `Const` keeps its own fields. Keys are
    // compared in lower case: TAX finds `tax`.
    return { ...item, title: kind === 'MOBILE' ? operatorOf(value) : (texts[key.toLowerCase()] ?? '') };
  },
};

/**
 * The server's kind may be in capitals, the keys are in lower case. A missing or unknown kind
 * gives an empty string.
 */
const walletKind = (kind: string | null | undefined) => (i18n.wallet.type as Texts)[(kind ?? '').toLowerCase()] ?? '';

/**
 * Goes by the leading digits, which must include the 0. Numbers that fit no prefix, 0922 for
 * example, or an empty one, get the general title for mobile bills.
 */
function operatorOf(mobile: string) {
  const { irancell, mtn, rightel } = i18n.mobile.operators;
  if (/^09[03]/.test(mobile)) return irancell;
  if (mobile.startsWith('091')) return mtn;
  return mobile.startsWith('0921') ? rightel : i18n.bill.mobile;
}
