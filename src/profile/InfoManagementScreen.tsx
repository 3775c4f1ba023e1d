/*
 * Shows a fixed list of menu rows and sends each tap to another screen through navigateTo. Two of
 * the targets, the transfer source and destination screens, are shared with the transfer flow, so
 * the props sent from here give them their title and switch on the add, edit and delete features.
 * The rows are built anew at each render, so texts, theme colour and permissions are read at that
 * time.
 */
import { observer } from 'mobx-react';
import { Const, Icons, getTheme, i18n } from '@/foundation';
import { QorListView } from '@/kit/lists/QorListView';
import { BankUtils } from '@/model/BankUtils';
import { BaseScreen, ScreenView, Screens, navigateTo } from '@/shell';

/** A menu of what the person has saved: accounts, destinations, bills and favourite transfers. */
export const InfoManagementScreen = observer(
  class InfoManagementScreen extends BaseScreen {
    openMyDeposits = () =>
      navigateTo({
        screen: Screens.transfer.source,
        props: {
          from: 'InfoManagementScreen',
          screenTitle: i18n.myDepositsScreen.title,
          hasAddBankButton: true,
          hasDisabledDeposits: true,
          hasItemMoreOperationsCapability: true,
        },
      });

    openSavedDestinations = () =>
      navigateTo({
        screen: Screens.transfer.destination,
        props: {
          from: 'InfoManagementScreen',
          screenTitle: i18n.savedDestinationsScreen.title,
          addDestinationButtonTitle: i18n.savedDestinationsScreen.addNew.MYSELF,
          emptyListViewSubtext: i18n.savedDestinationsScreen.empty.subText,
          hasAddDestination: true,
          hasDeleteDestination: true,
          hasEditDestination: true,
        },
      });

    /**
     * Each id must be unique, and 'myBills' is also what the permission filter looks for, so
     * renaming it in one place only would show the bills row to everybody.
     */
    _getMenuItems() {
      const { myDeposits, savedDestinations, myBills, frequentTransactions } = i18n.infoManagementScreen.list;
      const rows = [
        { id: 'myDeposits', title: myDeposits, iconStart: Icons.deposit, onPress: this.openMyDeposits },
        {
          id: 'savedDestinations',
          title: savedDestinations,
          iconStart: Icons.profileCircle1,
          onPress: this.openSavedDestinations,
        },
        {
          id: 'myBills',
          title: myBills,
          iconStart: Icons.note,
          onPress: () => navigateTo({ screen: Screens.savedBills }),
        },
        {
          id: 'frequentTransactions',
          title: frequentTransactions,
          iconStart: Icons.cards,
          onPress: () => navigateTo({ screen: Screens.favoriteTransactions }),
        },
      ];
      const iconStartColor = getTheme().text.success;
      // A row passes when it is not the bills row or when the permission is there: without it
      // three rows remain, in the same order. The colour is added last, so it is the same for all.
      return rows
        .filter(({ id }) => id !== 'myBills' || BankUtils.checkPermissions(Const.permissions.bill.getBills))
        .map((row) => ({ ...row, iconStartColor }));
    }

    override render() {
      return (
        <ScreenView title={i18n.infoManagementScreen.title}>
          <QorListView showItemSeparator data={this._getMenuItems()} />
        </ScreenView>
      );
    }
  },
);
