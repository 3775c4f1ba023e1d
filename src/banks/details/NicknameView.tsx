/*
 * Renders the name of a deposit or a card as one or two lines of text. With a card it stops at a
 * single line, the nickname or else the holder's name; without one it shows the deposit's group
 * label and, below, its nickname, leaving out whichever is empty.
 */
import { observer } from 'mobx-react';
import { StyleSheet } from 'react-native';
import { Metrics } from '@/foundation';
import { QorText } from '@/kit/QorText';
import type { Card, Deposit } from '@/model/Bank';
import { fullName } from '@/model/fullName';
import { groupLabel } from '@/accounts/sources/ownRecords';

/** Longer names have smaller letters. */
const longName = 30;
/**
 * Exactly 30 characters still get size M; from 31 on it is XS.
 */
const sizeOf = (name: string) => ({ fontSize: name.length > longName ? Metrics.fontSize.XS : Metrics.fontSize.M });

/** What a deposit is called: by the bank, and below that by the person. A card has its deposit's name, or its holder's. */
export const NicknameView = observer(function NicknameView({
  deposit,
  card,
  nickNameTestID,
  depositTypeTextId,
}: {
  deposit: Deposit | undefined;
  card?: Card;
  nickNameTestID?: string;
  depositTypeTextId?: string;
}) {
  const nickname = deposit?.nickname ?? '';
  // The size depends on the nickname alone: a holder's name standing in for it keeps the normal
  // size, however long.
  if (card) {
    return (
      <QorText fontWeight="semiBold" testId={nickNameTestID} style={nickname.length > longName && styles.small}>
        {nickname || fullName(card)}
      </QorText>
    );
  }
  const kind = deposit && groupLabel(deposit);
  return (
    <>
      {kind && (
        <QorText fontWeight="semiBold" testId={depositTypeTextId}>
          {kind}
        </QorText>
      )}
      {nickname && (
        <QorText isSecondary fontWeight="light" testId={nickNameTestID} style={sizeOf(nickname)}>
          {nickname}
        </QorText>
      )}
    </>
  );
});

const styles = StyleSheet.create({ small: { fontSize: Metrics.fontSize.S } });
