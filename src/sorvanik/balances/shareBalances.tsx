/*
 * Lets the person share a group's debts, as text or as drawn rows. Sharing goes ahead only if the
 * balances are loaded and hold at least one debt; otherwise a warning is shown. Both forms take
 * their heading, debts and names from the same helpers, so they say the same.
 */
import { observer } from 'mobx-react';
import { StyleSheet } from 'react-native';
import { i18n, rials, showNotification } from '@/foundation';
import { QorText } from '@/kit/QorText';
import { showShare } from '@/kit/share/QorShare';
import { User } from '@/model/User';
import type { Group, Id } from '../Group';
import { DebtRow } from './DebtRow';

/**
 * The Unicode mark that makes a line run from right to left even if it begins with a digit.
 */
const RIGHT_TO_LEFT = '\u200f';

const headOf = ({ title }: Group) => `${i18n.sorvanik.accountManager.title} ${title}`;

/**
 * The person's own debts come first; without a loaded value there are none.
 */
const debtsOf = ({ balances: { value } }: Group) => (value ? [...value.own, ...value.others] : []);

/** Others read this, so the person stands there by name. */
const nameIn = (group: Group) => (id: Id) =>
  id === group.findMySelfMember()?.id ? (User.getInstance().displayName() ?? '') : group.findMemberById(id);

/** Lets the person share who owes whom, as a text or as a PDF. */
export function shareBalances(group: Group) {
  const { balances } = group;
  const { notLoaded, nothingToShare } = i18n.sorvanik.accountManager;
  // Others would take old debts for today's.
  if (balances.state !== 'loaded') {
    // A load that is already running is left alone. Sharing does not go on by itself afterwards:
    // the person has to ask again.
    if (!balances.isLoading) void balances.refresh();
    showNotification('warning', notLoaded);
  } else if (!debtsOf(group).length) showNotification('warning', nothingToShare);
  else {
    // The contents are passed as functions, so each reads the debts when it is called.
    showShare({
      pdf: true,
      imageContent: () => <SharedBalances group={group} />,
      imageTextContent: () => headOf(group),
      textContent: () => balancesAsText(group),
    });
  }
}

export function balancesAsText(group: Group) {
  const { accountManager, activity } = i18n.sorvanik;
  const nameOf = nameIn(group);
  const debts = debtsOf(group).map(({ debtorMemberId, creditorMemberId, amount }) =>
    [`${nameOf(debtorMemberId)} ${accountManager.debtor} ${activity.to} ${nameOf(creditorMemberId)}`, rials(amount)]
      .map((line) => `${RIGHT_TO_LEFT} ${line}`)
      .join('\n'),
  );
  // Each debt takes two lines, who owes whom and then the amount, and a dashed line stands before
  // each debt. A group with one debt thus gives four lines.
  return [headOf(group), ...debts].join(`\n${RIGHT_TO_LEFT}---------\n`);
}

const SharedBalances = observer(function SharedBalances({ group }: { group: Group }) {
  return (
    <>
      <QorText fontWeight="semiBold" style={styles.head}>
        {headOf(group)}
      </QorText>
      {debtsOf(group).map((debt) => (
        <DebtRow
          key={`${debt.debtorMemberId}-${debt.creditorMemberId}`}
          group={group}
          debt={debt}
          nameOf={nameIn(group)}
        />
      ))}
    </>
  );
});

const styles = StyleSheet.create({ head: { marginBottom: 10 } });
