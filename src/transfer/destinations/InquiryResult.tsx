/*
 * Shows what is known so far about a destination number. The state of NewDestination drives it:
 * the bank's logo with a skeleton while typing, a waiting text while asking, the owner's name once
 * found, and after a failure either the problem with the number or a button that asks again.
 * Deposits get no logo.
 */
import { observer } from 'mobx-react';
import { useEffect, useRef } from 'react';
import { StyleSheet, View } from 'react-native';
import { TestIds, getTheme, i18n } from '@/foundation';
import { BankLogo } from '@/kit/BankLogo';
import { QorText } from '@/kit/QorText';
import { QorSkeletonLine } from '@/kit/Skeleton';
import { TryAgain } from '@/kit/TryAgain';
import type { NewDestination } from './NewDestination';

const ids = TestIds.transferDestinationScreen.addNewDestinationModal.addNewDestination.addNewCard.inquiryResult;

/** The bank of the number that is being typed, and once it is known its owner. */
export const InquiryResult = observer(function InquiryResult({
  destination: { kind, bank, state, contact, problem, ask },
}: {
  /**
   * The fields are read during render, so observer tracks them. `ask` can be taken off its object
   * because NewDestination binds its methods.
   */
  destination: NewDestination;
}) {
  const { text } = getTheme();
  const texts = i18n.transferScreen;
  const row = useRef<HTMLElement>(null);
  // The open keyboard may cover this row, and the owner's name must be seen.
  useEffect(() => {
    // 'nearest' scrolls only if the row is not fully in view. The optional calls skip this where
    // the element has no scrollIntoView.
    if (state !== 'typing') row.current?.scrollIntoView?.({ block: 'nearest' });
  }, [state]);
  return (
    <View ref={row as never} role="status" testID={ids.id} style={styles.row}>
      {bank && kind !== 'DEPOSIT' && (
        <BankLogo noBackground width={28} swiftCode={bank.swiftCode} style={styles.logo} />
      )}
      {state === 'typing' && bank && kind !== 'DEPOSIT' && <QorSkeletonLine width={50} bgColor="level3" />}
      {state === 'asking' && <QorText isSecondary>{texts.fetchData}</QorText>}
      {state === 'found' && (
        <QorText fontWeight="semiBold" testId={ids.text.id} style={styles.text}>
          {contact?.title}
        </QorText>
      )}
      {problem && (
        <QorText numberOfLines={3} style={[styles.text, { color: text.error }]}>
          {problem}
        </QorText>
      )}
      {state === 'failed' && !problem && (
        <>
          <QorText style={[styles.text, { color: text.error }]}>{texts.inquiryModalFailed}</QorText>
          <TryAgain testId={ids.tryAgainButton.id} onPress={() => ask()} />
        </>
      )}
    </View>
  );
});

/**
 * The minimum height keeps the row's space while there is nothing to show in it.
 */
const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: 10, minHeight: 40 },
  logo: { marginStart: 0 },
  text: { flex: 1 },
});
