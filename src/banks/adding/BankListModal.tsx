/*
 * Offers banks to pick from in two forms that share the same lists and rows: a field inside a
 * form, and a sheet opened on demand. A mode selects which banks are listed. The sheet can also be
 * opened without the component, through `showBankListModal`, to which the component's `show`
 * merely hands its props. Where a main bank exists, the sheet starts with two rows and reaches the
 * full list through the second.
 */
import { observer } from 'mobx-react';
import { Component, type ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { Const, Icons, Images, TestIds, i18n, showModal, showNotification } from '@/foundation';
import { BankLogo } from '@/kit/BankLogo';
import { QorBadge } from '@/kit/QorBadge';
import { QorIcon } from '@/kit/QorIcon';
import { QorImage } from '@/kit/QorImage';
import { QorText } from '@/kit/QorText';
import { ChoiceCard } from '@/kit/fields/ChoiceCard';
import { QorPicker } from '@/kit/fields/QorPicker';
import type { Bank } from '@/model/Bank';
import { BankUtils } from '@/model/BankUtils';
import { Banks } from '@/model/Banks';
import { Screens, navigateTo } from '@/shell';
import { showTokenIsNotValidModal } from '../showTokenIsNotValidModal';
import { getAddedBanks } from '../synchronising/getAddedBanks';

const ids = TestIds.bankScreen.bankListModal;

/**
 * A function and not a constant, so the banks are read anew each time a list is asked for.
 */
const activeBanks = () => Banks.getBanks({ active: true });

/** The banks that each mode lists. */
const lists = {
  /** Also those whose authorisation was revoked: they can be authorised again. */
  onlyNotAdded: () => activeBanks().filter((bank) => !bank.refreshTokenIsValid),
  // Goes by `added` alone, so a bank whose authorisation was revoked can appear both here and in
  // `onlyNotAdded`.
  onlyAdded: () => activeBanks().filter((bank) => bank.added),
  /** Also those that the app can't work with at the moment. */
  all: () => Banks.getBanks(),
  active: activeBanks,
};

/**
 * Shared by the component and `showBankListModal`, which fill in the same defaults for mode and
 * title.
 */
interface Options {
  mode?: keyof typeof lists;
  title?: string;
  /** Is marked in the list, except among banks to add. */
  chosen?: Bank;
  /**
   * Gets the picked bank. For the main bank in the short list it is called only if that bank has
   * no error and isn't added yet.
   */
  onItemPress: (bank: Bank) => void;
}

/** Lets a person pick a bank: in a field of a form if it has `showComboBox`, else in the sheet that `show` opens. */
export const BankListModal = observer(
  class BankListModal extends Component<Options & { showComboBox?: boolean }> {
    /**
     * For use through a ref; it works with or without `showComboBox`.
     */
    show() {
      showBankListModal(this.props);
    }

    /**
     * Reads the banks while rendering, so under `observer` the field follows changes of the
     * observable data it reads. Without `showComboBox` nothing is drawn, and the component serves
     * only to carry `show`.
     */
    override render() {
      const { mode = 'onlyNotAdded', title = i18n.homeScreen.addBankModalTitle, chosen, onItemPress } = this.props;
      if (!this.props.showComboBox) return null;
      return (
        <QorPicker
          data={lists[mode]()}
          chosen={chosen}
          modalTitle={title}
          noSelectedView={<QorText isSecondary>{i18n.transferScreen.chooseBank}</QorText>}
          renderItem={(bank) => <BankRow bank={bank} />}
          onSelectItem={onItemPress}
        />
      );
    }
  },
);

/** Opens a sheet with the banks of a mode. A build with a main bank first offers that one alone. */
export function showBankListModal({
  mode = 'onlyNotAdded',
  title = i18n.homeScreen.addBankModalTitle,
  chosen,
  onItemPress,
}: Options) {
  // Read once per opening. The full list shows this selection even if it is reached later through
  // the short one.
  const banks = lists[mode]();
  if (!banks.length) {
    showNotification('info', i18n.exceptions.noMoreBankToAdd);
    return;
  }
  // The chosen bank is compared by identity, so `chosen` has to be the same object that the list
  // holds; a copy with the same id stays unmarked.
  const showAll = () =>
    showRows(
      title,
      banks.map((bank) => ({
        view: <BankRow bank={bank} />,
        isChosen: mode !== 'onlyNotAdded' && bank === chosen,
        onPress: () => onItemPress(bank),
      })),
    );
  // Searched among all banks and not in the mode's list, so the main bank is offered first even if
  // the mode leaves it out.
  const mainBank = Banks.getInstance().banks.find(BankUtils.isMain);
  if (!mainBank) {
    showAll();
    return;
  }
  showRows(i18n.homeScreen.addBankModalTitle, [
    { view: <MainBankRow bank={mainBank} />, onPress: () => chooseMainBank(mainBank, onItemPress) },
    { view: <OtherBanksRow />, onPress: showAll },
  ]);
}

/**
 * The order matters: a bank that is added but has an error must first be authorised again, so the
 * error is tested before `added`. Only a bank with neither goes on to the caller.
 */
function chooseMainBank(bank: Bank, onItemPress: (bank: Bank) => void) {
  if (bank.hasError) showTokenIsNotValidModal(bank.id, bank.errorType, undefined, getAddedBanks);
  else if (bank.added) navigateTo({ screen: Screens.bank.details, props: { bank } });
  else onItemPress(bank);
}

/**
 * Draws both the short and the full list. The index serves as key and as the end of the test id,
 * which suits rows that are fixed for the life of a sheet.
 */
const showRows = (title: string, rows: { view: ReactNode; isChosen?: boolean; onPress: () => void }[]) =>
  showModal({
    title,
    innerView: (sheet) => (
      <View testID={ids.id} style={styles.list}>
        {rows.map(({ view, isChosen = false, onPress }, index) => (
          <ChoiceCard
            key={index}
            isChosen={isChosen}
            testId={`${ids.bankPicker.list.item.id}-${index}`}
            // Before the sheet closes: the tap may open a bank's page.
            onPress={() => {
              onPress();
              sheet.close();
            }}
          >
            {view}
          </ChoiceCard>
        ))}
      </View>
    ),
  });

/**
 * Used in the field and in the full sheet alike, so a bank looks the same in both.
 */
const BankRow = ({ bank: { id, swiftCode, name } }: { bank: Bank }) => (
  <View style={styles.row}>
    <BankLogo noBackground width={40} swiftCode={swiftCode} style={styles.logo} />
    <QorText numberOfLines={1} style={styles.name}>
      {name}
    </QorText>
    {id === Const.defineCustomer.QuvbankId && (
      <QorBadge color="green">{i18n.defineCustomer.startScreen.title}</QorBadge>
    )}
  </View>
);

/**
 * The second line follows `added`, as `chooseMainBank` does: it promises a view of the bank or the
 * adding of it. The error case has no wording of its own here.
 */
const MainBankRow = ({ bank: { swiftCode, name, added } }: { bank: Bank }) => {
  const { viewQuvBank, addQuvBank } = i18n.homeScreen.specificBank;
  return (
    <View style={styles.row}>
      <BankLogo swiftCode={swiftCode} />
      <View style={styles.name}>
        <QorText numberOfLines={1}>{name}</QorText>
        <QorText isSecondary numberOfLines={1}>
          {added ? viewQuvBank : addQuvBank}
        </QorText>
      </View>
    </View>
  );
};

/**
 * The picture is 25 wide in a box of 50, which keeps it centred in a space of its own beside the
 * text.
 */
const OtherBanksRow = () => (
  <View style={styles.row}>
    <View style={styles.others}>
      <QorImage png={Images.allBanks} style={styles.allBanks} />
    </View>
    <QorText style={styles.name}>{i18n.homeScreen.specificBank.otherbanks}</QorText>
    <QorIcon icon={Icons.left} size={20} />
  </View>
);

/**
 * `flex: 1` gives the name the room left over, which moves a badge or arrow to the end of the row.
 */
const styles = StyleSheet.create({
  list: { marginHorizontal: Const.screenPaddingHorizontal },
  row: { width: '100%', flexDirection: 'row', alignItems: 'center', gap: 12 },
  logo: { marginStart: 0 },
  name: { flex: 1, minWidth: 0 },
  others: { width: 50, height: 50, alignItems: 'center', justifyContent: 'center' },
  allBanks: { width: 25, height: 25 },
});
