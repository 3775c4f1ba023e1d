/*
 * Shows a sheet for a deposit, a card, or a card together with its deposit. `showAccountMenu`
 * fixes the title and the statement button when it opens, while the observing `AccountMenu` builds
 * its rows anew on each render. Steps that lead elsewhere run in the callback of `sheet.close`,
 * whereas a change of the default deposit runs within the sheet. `update` is handed on to the
 * first PIN and to switching the deposit on or off, not to the nickname or the default deposit.
 */
import { observer } from 'mobx-react';
import { useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import {
  ClipboardUtils,
  Const,
  Icons,
  type Sheet,
  StringUtils,
  TestIds,
  getTheme,
  i18n,
  showModal,
} from '@/foundation';
import { QorText } from '@/kit/QorText';
import { QorView } from '@/kit/QorView';
import { QorSwitch } from '@/kit/fields/QorSwitch';
import { type ListViewRow, QorListView } from '@/kit/lists/QorListView';
import { runInSheet } from '@/kit/overlays/runInSheet';
import type { Bank, Card, Deposit } from '@/model/Bank';
import { changeDefaultDeposit, isDefaultDeposit } from './changeDefaultDeposit';
import { needsFirstPin } from './firstPin';
import { navigateToStatement, openStatement } from './navigateToStatement';
import { showConfirmActivationDeposit } from './showConfirmActivationDeposit';
import { NicknameModal } from './NicknameModal';
import { SetCardFirstPinModal } from './SetCardFirstPinModal';

const ids = TestIds.bankScreen.bankDetailScreen.depositList.informationModal;

interface Account {
  bank: Bank;
  /** Absent for a card whose deposit isn't known. */
  deposit: Deposit | undefined;
  card?: Card;
  /** Opened from the list of all accounts, which leaves the card's PIN and the default deposit to the bank's own screen. */
  isFromList?: boolean;
  /** Called once something was changed that the bank tells more about. */
  update?: () => void;
}

/** What can be seen of a deposit or a card of one's own, and done with it. */
export function showAccountMenu(account: Account) {
  const { bank, deposit, isFromList } = account;
  // From the list of all accounts the statement opens without being remembered. Otherwise
  // `navigateToStatement` stores the deposit number first, and `openLastStatement` will start from
  // it.
  const open = isFromList ? openStatement : navigateToStatement;
  const { success } = getTheme().text;
  showModal({
    title: accountNumber(account),
    showHeader: false,
    innerView: (sheet) => <AccountMenu {...account} sheet={sheet} />,
    buttons: deposit
      ? [
          {
            text: i18n.depositStatementScreen.title,
            type: 'secondary',
            startIcon: Icons.hidden,
            iconStartColor: success,
            textColor: success,
            testID: ids.seeTransactions.id,
            onPress: (sheet) => sheet.close(() => open(bank, deposit)),
          },
        ]
      : [],
  });
}

const tickDuration = 1500;

/** What was copied last, for as long as its row shows a tick. */
function useCopied() {
  // The text is wrapped in an object so that copying the same text again still changes the state.
  // With a bare string React would see no change, and the running timer would end the second tick
  // early.
  const [copied, setCopied] = useState<{ text: string }>();
  // Each copy clears the timer of the one before. Copies at 0 ms and 1000 ms therefore leave a
  // tick until 2500 ms, not 1500 ms. The cleanup also stops the timer when the sheet goes away.
  useEffect(() => {
    const timer = setTimeout(() => setCopied(undefined), tickDuration);
    return () => clearTimeout(timer);
  }, [copied]);
  return [copied?.text, (text: string) => setCopied({ text })] as const;
}

const AccountMenu = observer(function AccountMenu({
  bank,
  deposit,
  card,
  isFromList,
  update,
  sheet,
}: Account & { sheet: Sheet }) {
  const [copied, setCopied] = useCopied();
  const texts = i18n.bankDetailScreen;
  const { success, gray400 } = getTheme().text;

  // `title` is what the row shows and `text` is what gets copied, so a formatted IBAN or a masked
  // card number is copied as the model holds it. The tick is found by comparing that text, not by
  // row.
  const copyRow = (upTitle: string, title: string, text: string, { id: testId }: { id: string }): ListViewRow => ({
    testId,
    upTitle,
    title: StringUtils.leftToRight(title),
    iconEnd: copied === text ? Icons.tick : Icons.copy,
    // The tick waits for the callback of `ClipboardUtils.set`; the press alone doesn't set it.
    onPress: () => ClipboardUtils.set(text, () => setCopied(text)),
  });
  const rows: ListViewRow[] = [];
  if (deposit) {
    const { nickname, iban, depositNumber } = deposit;
    rows.push({
      upTitle: texts.changeNickname,
      title: nickname || '...',
      iconEnd: Icons.left,
      testId: ids.changeNickNamePress.id,
      onPress: () => sheet.close(() => NicknameModal.show(bank, deposit)),
    });
    if (iban)
      rows.push(copyRow(texts.ibanNumber, StringUtils.formatValue(iban, Const.ibanIRFormat), iban, ids.copyIban));
    rows.push(copyRow(texts.depositNumber, depositNumber, depositNumber, ids.copyDeposit));
  }
  // A card whose deposit is known gets these rows below those of the deposit, while the sheet's
  // title is the card's number.
  if (card) {
    rows.push(copyRow(texts.cardNumber, maskedPan(card), card.pan, ids.copyCard));
    if (needsFirstPin(card) && !isFromList) {
      rows.push({
        title: texts.changeFirstPinTitle,
        iconEnd: Icons.password,
        testId: ids.setFirstPinCard.id,
        onPress: () => sheet.close(() => SetCardFirstPinModal(bank, card, update)),
      });
    }
  }
  if (deposit && !isFromList) {
    // Read before the press, and the handler keeps that value. Pressing the row of a default
    // deposit thus reports `defaultRemoved`, even if the row is drawn anew during the change.
    const isDefault = isDefaultDeposit(deposit.depositNumber);
    rows.push({
      title: isDefault ? texts.defaultDeactive : texts.defaultActivation,
      iconEnd: Icons.star,
      testId: ids.defaultActivation.id,
      iconEndColor: isDefault ? success : gray400,
      onPress: () =>
        runInSheet(sheet, () => changeDefaultDeposit(deposit), {
          success: isDefault ? texts.defaultRemoved : texts.successChangeDefault,
          textOf: () => texts.failedChangeDefault,
        }),
    });
  }
  // A deposit without `enabled` counts as switched on; only `false` turns the row off. In the list
  // the green comes before the spread, so a row's own `iconEndColor` wins, as the grey star of a
  // deposit that isn't the default does.
  return (
    <View>
      {deposit && (
        <StatusRow
          isEnabled={deposit.enabled !== false}
          onPress={() => sheet.close(() => showConfirmActivationDeposit(bank, deposit, update))}
        />
      )}
      <QorListView data={rows.map((row) => ({ iconEndColor: success, ...row }))} />
    </View>
  );
});

/** The number by which the person knows the account. */
export const accountNumber = ({ deposit, card }: Pick<Account, 'deposit' | 'card'>) =>
  card ? maskedPan(card) : (deposit?.depositNumber ?? '');

/**
 * For showing only, in the title and the card's row; the copy action takes `card.pan` itself.
 */
const maskedPan = ({ pan }: Card) => StringUtils.formatValue(StringUtils.cardMaskNumber(pan), Const.panFormat);

/**
 * The whole row takes the press. The switch is readonly and merely mirrors `isEnabled`, and it is
 * hidden from screen readers because the words beside it already tell the state.
 */
const StatusRow = observer(function StatusRow({ isEnabled, onPress }: { isEnabled: boolean; onPress: () => void }) {
  const { depositStatus, enableDeposit, disableDeposit } = i18n.bankDetailScreen;
  return (
    <QorView
      bgColor="transparent"
      activeOpacity={0.8}
      testId={ids.activationDeposit.id}
      onPress={onPress}
      style={styles.status}
    >
      <View style={styles.words}>
        <QorText>{`${depositStatus}:`}</QorText>
        <QorText fontWeight="semiBold" color={isEnabled ? 'success' : 'error'}>
          {isEnabled ? enableDeposit : disableDeposit}
        </QorText>
      </View>
      <View aria-hidden>
        <QorSwitch readonly isOn={isEnabled} />
      </View>
    </QorView>
  );
});

const styles = StyleSheet.create({
  status: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    paddingStart: 30,
    // The switch ends where the icons of the other rows do.
    paddingEnd: 16,
    minHeight: 56,
  },
  words: { flexDirection: 'row', alignItems: 'center', gap: 6 },
});
