/*
 * Turns a deposit and its cards into contact records of the user's own. The deposit's record and
 * each card's record start from the same bank, deposit number and IBAN, and then get their own
 * type, value and title. The id, the balances and the customer reference go into the deposit's
 * record alone.
 */
import { StringUtils } from '@/foundation';
import { Banks } from '@/model/Banks';
import { MyselfContactInfo } from '@/model/Contacts';
import { BankTypeEnum } from '@/model/Enumerations';
import type { DepositAnswer } from '@/services';

/** Persian letters and Latin digits, as texts are searched for. */
export const normalized = (text: string) =>
  StringUtils.convertNumberToEnglish(StringUtils.convertToPersianString(text));

/**
 * A missing or empty part is dropped before joining, so a lone lastname gets no leading space and
 * a card without names gets an empty title.
 */
const fullName = ({ firstname, lastname }: { firstname?: string; lastname?: string }) =>
  [firstname, lastname].filter(Boolean).join(' ');

/** What the bank calls this kind of deposit. */
export const groupLabel = ({ depositGroupType }: Pick<DepositAnswer, 'depositGroupType'>) =>
  BankTypeEnum[depositGroupType ?? ''];

/**
 * Fields that are left out keep what the constructor gave them, but one passed as undefined
 * overwrites it.
 */
export const ownRecord = (fields: Partial<MyselfContactInfo>) => Object.assign(new MyselfContactInfo(), fields);

/** A deposit and its cards as sources of the user's own. */
export function ownRecords(
  bankId: number,
  { depositNumber, iban, nickname, ...deposit }: Omit<DepositAnswer, 'id'> & { id?: number },
  titleOf: (deposit: Pick<DepositAnswer, 'depositGroupType'>) => string | undefined = groupLabel,
) {
  // Looked up once and spread first into each record.
  const shared = { bank: Banks.getInstance().getBankById(bankId), depositNumber, iban };
  return {
    deposit: ownRecord({
      ...shared,
      type: 'DEPOSIT',
      value: depositNumber,
      title: nickname || titleOf(deposit),
      enabled: deposit.enabled,
      depositId: deposit.id,
      balances: deposit.balances,
      referenceCif: deposit.referenceCif ?? deposit.referenceCustomerCif,
      referenceCustomerName: deposit.referenceCustomerName,
    }),
    cards: (deposit.cards ?? []).map((card) =>
      ownRecord({ ...shared, type: 'CARD', value: card.pan, title: fullName(card) }),
    ),
  };
}
