import { Images, i18n } from '@/foundation';
import { logoAddress } from '@/model/logoAddress';
import { billImage } from '@/model/billImage';
import { BankUtils } from '@/model/BankUtils';
import { BANKS_INFO } from '@/model/BANKS_INFO';
import { TransactionDestinationType } from '@/model/Enumerations';
import { ReceiptUtils } from '@/model/ReceiptUtils';
import { ThirdPartyClients } from '@/model/ThirdPartyClients';
import type { TransactionReportItem } from '@/services';

type Texts = Partial<Record<string, string>>;

const ofBill = /_BILL$/;
const isBill = (type = '') => ofBill.test(type);
/** The kind by which texts and pictures name a bill: "GAS" for "GAS_BILL". */
export const billKind = (type = '') => type.replace(ofBill, '');

const isMobile = (type = '') => type.startsWith('MOBILE_');

/** The picture of one side of a payment, by its type and number. `swiftCode` is the code of a deposit's bank. */
function logoOf(type: string | undefined, value: string, swiftCode: string | undefined) {
  if (isBill(type)) return billImage(billKind(type), value);
  if (isMobile(type)) return billImage('MOBILE', value);
  if (type === 'THIRD_PARTY') return logoAddress(ThirdPartyClients.getInstance().getClientById(value));
  const logo = ReceiptUtils.transferTypeLogoMap(type, swiftCode, value);
  return logo ?? (type === 'CREDIT' ? undefined : Images.bankPlaceholder);
}

export function sourceLogo({ transferSourceType: type, transferSource, bank }: TransactionReportItem) {
  const gateway = type === 'IPG' && BANKS_INFO.find(({ paymentGateway }) => paymentGateway === transferSource);
  return logoOf(type, transferSource, gateway ? gateway.swiftCode : bank?.swiftCode);
}

/** The code of the bank that received the money. */
export function getSwiftCode({
  transferDestinationType: type,
  transferDestination,
  destinationBank,
  bank,
}: Partial<TransactionReportItem>): string | undefined {
  if (type === 'IBAN') return BankUtils.getByIban(transferDestination).swiftCode;
  if (type === 'CARD') return BankUtils.getByPan(transferDestination)?.swiftCode;
  return type === 'DEPOSIT' ? (destinationBank ?? bank)?.swiftCode : undefined;
}

/** What is bought on credit goes to a partner, also where the server has another word for it. */
const destinationType = ({ transferType, transferDestinationType }: TransactionReportItem) =>
  transferType === 'CREDIT_PURCHASE' ? 'THIRD_PARTY' : transferDestinationType;

export const destinationLogo = (item: TransactionReportItem) =>
  logoOf(destinationType(item), item.transferDestination, getSwiftCode(item));

/** Bills for water, power and the like, which a person can give a name; fines and taxes have none. */
export const isUtilityBill = (type = '') =>
  isBill(type) && !isBill(TransactionDestinationType[type as keyof typeof TransactionDestinationType] ?? type);

const billName = (type = '') => (i18n.bill as unknown as Texts)[billKind(type).toLowerCase()] ?? '';

export const sourceText = ({ transferSourceType: type, transferSource }: TransactionReportItem) =>
  isBill(type) ? billName(type) : ReceiptUtils.sourceValue(type, transferSource);

/** The name of who received the money, as far as it has one. */
export function receiverName(item: TransactionReportItem) {
  const { transferDestination, destinationOwnerName } = item;
  const type = destinationType(item);
  if (isBill(type)) return (isUtilityBill(type) && destinationOwnerName) || billName(type);
  const client = type === 'THIRD_PARTY' && ThirdPartyClients.getInstance().getClientById(transferDestination);
  return (client && client.title) || ReceiptUtils.destinationOwnerNameValue(type, destinationOwnerName);
}

export const destinationText = (item: TransactionReportItem) =>
  receiverName(item) || ReceiptUtils.destinationValue(destinationType(item), item.transferDestination) || '';

/** What kind of payment it was; for a bill with a name of its own, what kind of bill. */
export function kindText(item: TransactionReportItem) {
  const { transferType, transferDestinationType: type } = item;
  const bought =
    transferType === 'MOBILE_RECHARGE' && (i18n.recharge.transactions as Texts)[(type ?? '').toLowerCase()];
  if (bought) return bought;
  if (isBill(type) && receiverName(item) !== billName(type)) return billName(type);
  const { transferType: names, chipsType } = i18n.transaction;
  return (names as Texts)[transferType] ?? (chipsType as Texts)[transferType] ?? '';
}
