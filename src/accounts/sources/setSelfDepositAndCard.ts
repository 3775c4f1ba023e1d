import { change } from '@/foundation';
import { Contacts } from '@/model/Contacts';
import { normalised } from '@/model/searchable';
import type { SourceDepositDto } from '@/services';
import { groupLabel, ownRecords } from './ownRecords';

const label = (text: string | undefined) => (text ? normalised(text) : undefined);

/** A deposit that can be paid from, followed by its cards: they carry its nickname and balances. */
function recordsOf(source: SourceDepositDto, bankId: number) {
  const { depositId, balances, cards: answers, status, withdrawType } = source;
  const { deposit, cards } = ownRecords(bankId, { ...source, id: depositId, enabled: true });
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
 * returns them.
 */
export function setSelfDepositAndCard(sourceDeposits: SourceDepositDto[], bankId: number) {
  const fresh = new Map(
    sourceDeposits.flatMap((source) => recordsOf(source, bankId)).map((record) => [record.value, record]),
  );
  const contacts = Contacts.getInstance();
  const others = contacts.getAllMyselfContactsInfo().filter(({ value }) => !fresh.has(value));
  contacts.setMyselfInfo([...others, ...fresh.values()]);
  return [...fresh.values()];
}
