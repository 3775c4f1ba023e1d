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
import { fullName } from '@/model/fullName';
import { needsFirstPin } from '@/accounts/firstPin';
import { showSetCardFirstPinModal } from '@/accounts/showSetCardFirstPinModal';
import { AccountTile, DefaultStar, TileBalance } from './AccountTile';

const ids = TestIds.bankScreen.bankDetailScreen.cardList;

/** The cards at a bank. */
export const CardsList = observer(function CardsList({ bank, cards }: { bank: Bank; cards: Card[] }) {
  return (
    <ScrollView showsVerticalScrollIndicator={false} testID={ids.id} contentContainerStyle={styles.list}>
      {cards.map((card) => (
        <CardTile key={card.pan} bank={bank} card={card} />
      ))}
    </ScrollView>
  );
});

const CardTile = observer(function CardTile({ bank, card }: { bank: Bank; card: Card }) {
  const texts = i18n.bankDetailScreen;
  const { pan, status = CardStatus.OK, expireDate } = card;
  const deposit = bank.findDepositByNumber(card.depositNumber);
  const isUsable = status === CardStatus.OK;
  const mustBeActivated = needsFirstPin(card) && !isUsable;
  const statusText = (texts.statusCard as Partial<Record<string, string>>)[status] ?? texts.unknownStatus;
  return (
    <AccountTile
      bank={bank}
      deposit={deposit}
      card={card}
      testIds={{ press: ids.cardCardPress.id, more: ids.moreButton.id }}
      badge={
        !isUsable && (
          <View style={styles.badge}>
            <QorBadge color="red">{`${texts.statusCardTitle}: ${statusText}`}</QorBadge>
          </View>
        )
      }
      foot={
        mustBeActivated ? (
          <QorButton size="XSmall" text={texts.enableCard} onPress={() => showSetCardFirstPinModal(bank, card)} />
        ) : (
          deposit?.balances && <TileBalance bank={bank} deposit={deposit} testId={ids.balance.id} />
        )
      }
    >
      <View style={[styles.names, isUsable ? styles.besideMenu : styles.besideBadge]}>
        <BankLogo swiftCode={bank.swiftCode} width={40} />
        {isUsable && <DefaultStar depositNumber={deposit?.depositNumber} />}
        <View style={styles.text}>
          <QorText fontWeight="semiBold">{deposit?.nickname || fullName(card)}</QorText>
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

const styles = StyleSheet.create({
  list: { paddingHorizontal: Const.screenPaddingHorizontal, paddingVertical: 15 },
  names: { flexDirection: 'row', alignItems: 'center', gap: 10 },
  besideMenu: { marginEnd: 40 },
  besideBadge: { marginEnd: 150 },
  text: { flex: 1, minWidth: 0 },
  number: { fontSize: Metrics.fontSize.XL },
  line: { flexDirection: 'row', alignItems: 'center', gap: 10 },
  small: { fontSize: Metrics.fontSize.S },
  badge: { paddingEnd: 8 },
});
