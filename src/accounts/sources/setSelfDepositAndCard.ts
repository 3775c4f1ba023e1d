import { change } from '@/foundation';
import { Banks } from '@/model/Banks';
import { Contacts } from '@/model/Contacts';
import { normalised } from '@/model/searchable';
import type { SourceDepositDto } from '@/services';
import { groupLabel, ownRecords } from './ownRecords';

const label = (text: string | undefined) => (text ? normalised(text) : undefined);

/** A deposit that can be paid from, followed by its cards: they carry its nickname and balances. */
function recordsOf(source: SourceDepositDto, bankId: number) {
  const { depositId, cards: answers, status, withdrawType } = source;
  // Those that the bank's record holds are the newest, and stay so.
  const balances = Banks.find(bankId)?.findDepositByNumber(source.depositNumber)?.balances ?? source.balances;
  const { deposit, cards } = ownRecords(bankId, { ...source, balances, id: depositId, enabled: true });
  const nickname = label(source.nickname);
  const name = label(groupLabel(source));
  return [
    change(deposit, { title: nickname ?? name, nickname, name, pan: answers?.[0]?.pan, status, withdrawType }),
    ...cards.map((card, index) =>
      change(card, { title: nickname, balances, expireDateCard: answers?.[index]?.expireDate }),
    ),
  ];
}

/**
 * Puts a bank's usable deposits and their cards among the own sources, in place of records with the same numbers, and
 * returns them. Their balances count on all other screens too, unless newer ones have come than were `asked` for here.
 */
export function setSelfDepositAndCard(sourceDeposits: SourceDepositDto[], bankId: number, asked: number) {
  Banks.find(bankId)?.takeBalances(sourceDeposits, asked);
  const fresh = new Map(
    sourceDeposits.flatMap((source) => recordsOf(source, bankId)).map((record) => [record.value, record]),
  );
  const contacts = Contacts.getInstance();
  const others = contacts.getAllMyselfContactsInfo().filter(({ value }) => !fresh.has(value));
  contacts.setMyselfInfo([...others, ...fresh.values()]);
  return [...fresh.values()];
}
