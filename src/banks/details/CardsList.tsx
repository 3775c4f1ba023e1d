/*
 * Lists a bank's cards as tiles, each showing its name, masked number and expiry. The card's
 * status and its deposit decide what else a tile holds: a menu, a badge with the status, the
 * balance, or a button to set the first PIN. Changes made from a tile call the update function
 * that the screen passes down.
 */
import { observer } from 'mobx-react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { Const, Metrics, StringUtils, TestIds, dayInTehran, formatDate, i18n } from '@/foundation';
import { BankLogo } from '@/kit/BankLogo';
import { NumberText } from '@/kit/NumberText';
import { QorBadge } from '@/kit/QorBadge';
import { QorButton } from '@/kit/QorButton';
import { QorText } from '@/kit/QorText';
import type { Bank, Card } from '@/model/Bank';
import { CardStatus } from '@/model/Enumerations';
import { needsFirstPin } from '@/accounts/firstPin';
import { SetCardFirstPinModal } from '@/accounts/SetCardFirstPinModal';
import { AccountTile, TileBalance } from './AccountTile';
import { NicknameView } from './NicknameView';

const ids = TestIds.bankScreen.bankDetailScreen.cardList;

/**
 * Passed through the list to each tile unchanged.
 */
interface Shared {
  bank: Bank;
  /** Loads the accounts again after a change. */
  update: () => void;
}

/** The cards at a bank. */
export const CardsList = observer(function CardsList({ cards, ...shared }: Shared & { cards: Card[] }) {
  // The card number is the key, so the caller must pass each number once. The details screen has
  // removed repeated ones before.
  return (
    <ScrollView showsVerticalScrollIndicator={false} testID={ids.id} contentContainerStyle={styles.list}>
      {cards.map((card) => (
        <CardTile key={card.pan} card={card} {...shared} />
      ))}
    </ScrollView>
  );
});

const CardTile = observer(function CardTile({ bank, card, update }: Shared & { card: Card }) {
  const texts = i18n.bankDetailScreen;
  // A card that comes without a status counts as usable.
  const { pan, status = CardStatus.OK, expireDate } = card;
  // Can be undefined, as a card may name a deposit that the bank doesn't list. The tile then has
  // no balance and carries the badge of a disabled deposit. A deposit whose enabled field is
  // missing still counts as enabled, because only false disables it.
  const deposit = bank.findDepositByNumber(card.depositNumber);
  const isUsable = status === CardStatus.OK;
  // The button takes the place of the balance, so a card waiting for its first PIN shows no
  // amount. A usable card never gets the button, whatever needsFirstPin says.
  const mustBeActivated = needsFirstPin(card) && !isUsable;
  // The server may send a status that the texts don't know, and that one gets the general wording.
  // The result is seen only on cards that aren't usable.
  const statusText = (texts.statusCard as Partial<Record<string, string>>)[status] ?? texts.unknownStatus;
  return (
    <AccountTile
      bank={bank}
      deposit={deposit}
      card={card}
      testIds={{ press: ids.cardCardPress.id, more: ids.moreButton.id }}
      hasMenu={isUsable}
      update={update}
      foot={
        mustBeActivated ? (
          <QorButton size="XSmall" text={texts.enableCard} onPress={() => SetCardFirstPinModal(bank, card, update)} />
        ) : (
          deposit?.balances && <TileBalance bank={bank} deposit={deposit} testId={ids.balance.id} />
        )
      }
    >
      <View style={[styles.names, isUsable && styles.besideMenu]}>
        <BankLogo swiftCode={bank.swiftCode} width={40} />
        <View style={[styles.text, styles.state]}>
          <NicknameView deposit={deposit} card={card} />
          {!isUsable && <QorBadge color="red">{`${texts.statusCardTitle}: ${statusText}`}</QorBadge>}
        </View>
      </View>
      <View style={styles.line}>
        <View style={styles.text}>
          <NumberText style={styles.number}>
            {StringUtils.formatValue(StringUtils.cardMaskNumber(pan), Const.panFormat)}
          </NumberText>
        </View>
        {deposit && deposit.enabled !== false ? (
          <QorText isSecondary style={styles.small}>
            {`${texts.expires} ${formatDate(dayInTehran(expireDate), Const.dateFormat.yearMonth)}`}
          </QorText>
        ) : (
          <QorBadge color="red" testId={ids.activeState.notActive.id}>
            {texts.disableDeposit}
          </QorBadge>
        )}
      </View>
    </AccountTile>
  );
});

/**
 * The menu and star are laid over the tile's corner and take no room in the layout, so besideMenu
 * keeps the names clear of them. It is applied to usable cards only, since the others have no
 * menu.
 */
const styles = StyleSheet.create({
  list: { paddingHorizontal: Const.screenPaddingHorizontal, paddingVertical: 15 },
  names: { flexDirection: 'row', alignItems: 'center', gap: 10 },
  // The star has its room there, too.
  besideMenu: { marginEnd: 68 },
  text: { flex: 1, minWidth: 0 },
  // Below a long name, the state has a line of its own.
  state: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', justifyContent: 'space-between', gap: 6 },
  number: { fontSize: Metrics.fontSize.XL },
  line: { flexDirection: 'row', alignItems: 'center', gap: 10 },
  small: { fontSize: Metrics.fontSize.S },
});
