/*
 * Turns a movement of the statement into a receipt. The person's own side comes from the bank's
 * cards and the other side from the details of the movement. The sign of the amount then decides
 * which of them is the source, and the result goes to openReceipt.
 */
import { i18n } from '@/foundation';
import { Banks } from '@/model/Banks';
import { BankUtils } from '@/model/BankUtils';
import { StatementType } from '@/model/Enumerations';
import { ReceiptUtils } from '@/model/ReceiptUtils';
import { openReceipt } from '@/payment/openReceipt';
import type { DepositStatementItem } from '@/services';
import type { ShownDeposit } from '@/accounts/findDeposit';

interface Side {
  type: 'CARD' | 'DEPOSIT' | 'IBAN';
  value: string;
  swiftCode: string | undefined;
}

/** The deposit, or for a card transfer its card. Of several cards nobody knows which one was used. */
function ownSide({ bankId, depositNumber }: ShownDeposit, isCardTransfer: boolean): Side {
  // If the bank isn't found there are no cards and no swift code, and the side is just the deposit
  // number.
  const bank = Banks.find(bankId);
  const cards = bank?.cards.filter((card) => card.depositNumber === depositNumber) ?? [];
  const swiftCode = bank?.swiftCode;
  // Exactly one card has to belong to the deposit. With none, or with two as for deposit "two" in
  // the test, the deposit number is shown.
  return isCardTransfer && cards.length === 1
    ? { type: 'CARD', value: cards[0]!.pan, swiftCode }
    : { type: 'DEPOSIT', value: depositNumber, swiftCode };
}

function otherSide({ statementDetailDto }: DepositStatementItem): Side {
  // Movements without details end up as an IBAN side with an empty value, for which no bank is
  // looked up. Every type other than PAN is treated as an IBAN.
  const { sourceOrDestinationType: type, sourceOrDestinationValue: value = '' } = statementDetailDto ?? {};
  return type === 'PAN'
    ? { type: 'CARD', value, swiftCode: BankUtils.getByPan(value)?.swiftCode }
    : { type: 'IBAN', value, swiftCode: value ? BankUtils.getByIban(value).swiftCode : undefined };
}

/** Opens the receipt of a deposit's movement: all that it says is in the statement. */
export function openStatementReceipt(item: DepositStatementItem, deposit: ShownDeposit) {
  // This reference number gets the row of that name, while the one on the item itself fills the
  // row of the tracking number.
  const { statementType: kind, referenceNumber } = item.statementDetailDto ?? {};
  const own = ownSide(deposit, kind === 'CARD_TRANSFER');
  const other = otherSide(item);
  // An amount of 1000 came in, so the other side is the source. With -1000, and also with 0, the
  // deposit is.
  const [source, destination] = item.transferAmount > 0 ? [other, own] : [own, other];
  const logoOf = ({ type, swiftCode }: Side) => ReceiptUtils.transferTypeLogoMap(type, swiftCode);
  // The cast allows a lookup with any string: a kind that the enumeration lacks gives undefined,
  // and the receipt opens without a type.
  const receiptType = (StatementType as Partial<Record<string, string>>)[kind ?? ''];
  openReceipt({
    amount: item.transferAmount,
    balance: item.balance,
    date: item.statementDate,
    receiptType: receiptType || undefined,
    infoItems: [
      { label: i18n.transferScreen.source, value: source.value, logo: logoOf(source) },
      {
        label: i18n.transferScreen.destination,
        value: ReceiptUtils.masking(destination.value, destination.type),
        logo: logoOf(destination),
      },
      { label: i18n.payment.trackingNumber, value: item.referenceNumber },
      { label: i18n.receipt.referenceNumber, value: referenceNumber },
      { label: i18n.general.description, value: item.description },
    ],
  });
}
