/*
 * Builds a message line by line from the translated texts, puts the optional IBAN and note in
 * their places, and closes with the download line.
 */
import { i18n, StringUtils } from '@/foundation';
import { downloadLine } from '@/kit/share/shareText';
import type { ContactInfo, MyselfContactInfo } from '@/model/Contacts';

/**
 * An invisible mark that keeps the account number in left-to-right order within right-to-left
 * text.
 */
const LEFT_TO_RIGHT = '\u200e';

interface Request {
  groupTitle: string;
  amount: number;
  /** Only own accounts have an IBAN besides their number. */
  destination: ContactInfo & Pick<MyselfContactInfo, 'iban'>;
  note: string;
}

/** The message in which somebody is asked to pay what they owe. */
export function requestText({ groupTitle, amount, destination: { type, value, bank, iban, title }, note }: Request) {
  const { sendMessage, toName, message } = i18n.sorvanik;
  const { general, transferScreen, currencies } = i18n;
  // A type without a label here gets no bank name, just the number.
  const kind = (transferScreen.number as Partial<Record<string, string>>)[type ?? ''];
  const lines = [
    StringUtils.replacePlaceholders(sendMessage, groupTitle),
    `${kind ? `${kind} ${general.bank} ${bank?.name}:` : ''} ${LEFT_TO_RIGHT}${value}`,
    iban && `${general.iban}: ${iban}`,
    `${toName}: ${title}`,
    `${general.amount}: ${amount.toLocaleString('fa-IR')} ${currencies.IRR}`,
    note && `${message}: ${note}`,
  ];
  // A missing IBAN or an empty note is dropped here, so it leaves no blank line.
  return `${lines.filter(Boolean).join('\n')}\n${downloadLine()}`;
}
