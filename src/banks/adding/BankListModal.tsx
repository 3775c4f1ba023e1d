import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { Const, Icons, Images, Metrics, TestIds, i18n, showModal, showNotification } from '@/foundation';
import { BankLogo } from '@/kit/BankLogo';
import { CardView } from '@/kit/CardView';
import { QorBadge } from '@/kit/QorBadge';
import { QorIcon } from '@/kit/QorIcon';
import { QorImage } from '@/kit/QorImage';
import { QorText } from '@/kit/QorText';
import type { Bank } from '@/model/Bank';
import { BankUtils } from '@/model/BankUtils';
import { Banks } from '@/model/Banks';
import { Screens, navigateTo } from '@/shell';
import { showTokenIsNotValidModal } from '../showTokenIsNotValidModal';

const ids = TestIds.bankScreen.bankListModal;

/** Opens the sheet in which a person picks the bank to add. A build with a main bank first offers that one alone. */
export function showBankListModal(onItemPress: (bank: Bank) => void) {
  // Banks that aren't added yet, and those whose authorisation was revoked.
  const banks = Banks.getBanks({ active: true }).filter((bank) => !bank.refreshTokenIsValid);
  if (!banks.length) {
    showNotification('info', i18n.exceptions.noMoreBankToAdd);
    return;
  }
  const showAll = () =>
    showRows(banks.map((bank) => ({ view: <BankRow bank={bank} />, onPress: () => onItemPress(bank) })));
  const mainBank = Banks.getInstance().banks.find(BankUtils.isMain);
  if (!mainBank) {
    showAll();
    return;
  }
  showRows([
    { view: <MainBankRow bank={mainBank} />, onPress: () => chooseMainBank(mainBank, onItemPress) },
    { view: <OtherBanksRow />, onPress: showAll },
  ]);
}

function chooseMainBank(bank: Bank, onItemPress: (bank: Bank) => void) {
  if (bank.hasError) showTokenIsNotValidModal(bank);
  else if (bank.added) navigateTo({ screen: Screens.bank.details, props: { bank } });
  else onItemPress(bank);
}

const showRows = (rows: { view: ReactNode; onPress: () => void }[]) =>
  showModal({
    title: i18n.homeScreen.addBankModalTitle,
    innerView: (sheet) => (
      <View testID={ids.id} style={styles.list}>
        {rows.map(({ view, onPress }, index) => (
          <CardView
            key={index}
            testId={`${ids.bankPicker.list.item.id}-${index}`}
            radius={Metrics.radius.M}
            borderColor="transparent"
            onPress={() => {
              onPress();
              sheet.close();
            }}
            style={styles.row}
          >
            {view}
          </CardView>
        ))}
      </View>
    ),
  });

const BankRow = ({ bank: { id, swiftCode, name } }: { bank: Bank }) => (
  <>
    <BankLogo noBackground width={40} swiftCode={swiftCode} style={styles.logo} />
    <QorText numberOfLines={1} style={styles.name}>
      {name}
    </QorText>
    {id === Const.defineCustomer.QuvbankId && (
      <QorBadge color="green">{i18n.defineCustomer.startScreen.title}</QorBadge>
    )}
  </>
);

const MainBankRow = ({ bank: { swiftCode, name, added } }: { bank: Bank }) => {
  const { viewQuvBank, addQuvBank } = i18n.homeScreen.specificBank;
  return (
    <>
      <BankLogo swiftCode={swiftCode} />
      <View style={styles.name}>
        <QorText numberOfLines={1}>{name}</QorText>
        <QorText isSecondary numberOfLines={1}>
          {added ? viewQuvBank : addQuvBank}
        </QorText>
      </View>
    </>
  );
};

const OtherBanksRow = () => (
  <>
    <View style={styles.others}>
      <QorImage png={Images.allBanks} style={styles.allBanks} />
    </View>
    <QorText style={styles.name}>{i18n.homeScreen.specificBank.otherbanks}</QorText>
    <QorIcon icon={Icons.left} size={20} />
  </>
);

const styles = StyleSheet.create({
  list: { marginHorizontal: Const.screenPaddingHorizontal },
  row: { flexDirection: 'row', alignItems: 'center', gap: 12 },
  logo: { marginStart: 0 },
  name: { flex: 1, minWidth: 0 },
  others: { width: 50, height: 50, alignItems: 'center', justifyContent: 'center' },
  allBanks: { width: 25, height: 25 },
});
