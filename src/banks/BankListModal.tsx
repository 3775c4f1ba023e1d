/*
 * Holds two pickers behind refs: a full list of banks and, where a main bank exists, a short list
 * of two choices in front of it. `show` works out the banks, puts them in state and opens the
 * fitting picker. From the short list, a tap either leads on to the full one or is settled by the
 * main bank's own condition. A bank that is to be added goes to the parent through `onItemPress`.
 */
import { Component, createRef } from 'react';
import { StyleSheet, View } from 'react-native';
import { Const, Icons, Images, i18n, showNotification } from '@/foundation';
import { BankLogo } from '@/kit/BankLogo';
import { QorBadge } from '@/kit/QorBadge';
import { QorIcon } from '@/kit/QorIcon';
import { QorImage } from '@/kit/QorImage';
import { QorPicker } from '@/kit/fields/QorPicker';
import { QorText } from '@/kit/QorText';
import { StyleUtils } from '@/kit/StyleUtils';
import type { Bank } from '@/model/Bank';
import { BankUtils } from '@/model/BankUtils';
import { Banks } from '@/model/Banks';
import { Screens, navigateTo } from '@/shell';
import { showTokenIsNotValidModal } from './showTokenIsNotValidModal';

/** In the short list that a build with a main bank shows first: that bank, or the way to all others. */
type Choice = { bank: Bank } | { others: true };

/** The sheet in which a person picks the bank to add. */
export class BankListModal extends Component<{ onItemPress: (bank: Bank) => void }, { data: Bank[] }> {
  /**
   * Filled by `show`, not on mount, so the list is as fresh as the last opening.
   */
  override state = { data: [] as Bank[] };
  all = createRef<QorPicker<Bank>>();
  short = createRef<QorPicker<Choice>>();

  /**
   * Looked up among all banks, so it is found even when it has been added and is therefore missing
   * from `data`.
   */
  get mainBank() {
    return Banks.getInstance().banks.find(BankUtils.isMain);
  }

  show() {
    // Those that can still be added, and those whose authorisation was revoked.
    const data = Banks.getBanks({ active: true }).filter((bank) => !bank.refreshTokenIsValid);
    // This comes before the choice of picker: with nothing left to add, the short list doesn't
    // open either.
    if (!data.length) {
      showNotification('info', i18n.exceptions.noMoreBankToAdd);
      return;
    }
    // Opens in the callback of `setState`, once the new banks have been rendered into the picker.
    // Opened earlier, it could still show the banks of the last time.
    this.setState({ data }, () => (this.mainBank ? this.short : this.all).current?.show());
  }

  /**
   * Answers a tap in the short list. The full list needs no such step, since its banks go straight
   * to `onItemPress`.
   */
  choose = (choice: Choice) => {
    if ('others' in choice) {
      // Its data was already set by `show`.
      this.all.current?.show();
      return;
    }
    const { bank } = choice;
    // The error is tested before `added`, so a bank with both gets the sheet about its
    // authorisation and not its details page.
    if (bank.hasError) showTokenIsNotValidModal(bank);
    else if (bank.added) navigateTo({ screen: Screens.bank.details, props: { bank } });
    else this.props.onItemPress(bank);
  };

  /**
   * Neither picker has a visible field of its own; both appear only through their refs. The short
   * one is mounted only with a main bank, the same condition by which `show` chooses its ref.
   */
  override render() {
    const { mainBank } = this;
    const { addBankModalTitle } = i18n.homeScreen;
    return (
      <>
        <QorPicker
          ref={this.all}
          data={this.state.data}
          modalTitle={addBankModalTitle}
          showComboBox={false}
          showSelectedItem={false}
          keyExtractor={({ id }) => String(id)}
          renderItem={({ item }) => <BankRow bank={item} />}
          onSelectItem={this.props.onItemPress}
        />
        {mainBank && (
          <QorPicker<Choice>
            ref={this.short}
            data={[{ bank: mainBank }, { others: true }]}
            modalTitle={addBankModalTitle}
            showComboBox={false}
            showSelectedItem={false}
            renderItem={({ item }) => ('bank' in item ? <MainBankRow bank={item.bank} /> : <OtherBanksRow />)}
            onSelectItem={this.choose}
          />
        )}
      </>
    );
  }
}

/**
 * The badge marks the one bank at which an account can be opened from the app.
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
 * The second line tells what the tap will do: view the bank if it is added, otherwise add it.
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
 * `minWidth: 0` lets a long name shrink and be cut to one line instead of pushing its neighbours
 * out of the row.
 */
const styles = StyleSheet.create({
  row: { flexDirection: StyleUtils.flexDirection(), alignItems: 'center', gap: 12, width: '100%' },
  logo: { marginStart: 0 },
  name: { flex: 1, minWidth: 0 },
  others: { width: 50, height: 50, alignItems: 'center', justifyContent: 'center' },
  allBanks: { width: 25, height: 25 },
});
