import { observer } from 'mobx-react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { Const, Icons, TestIds, i18n, showNotification } from '@/foundation';
import { Chips } from '@/kit/lists/Chips';
import { EmptyListView } from '@/kit/lists/EmptyListView';
import { LoadView } from '@/kit/lists/LoadView';
import { Banks } from '@/model/Banks';
import type { MyselfContactInfo } from '@/model/Contacts';
import { onBankArrived } from '@/model/onBankArrived';
import { BaseScreen, Screens, addBank } from '@/shell';
import { EdgeToEdge } from '@/kit/EdgeToEdge';
import { SearchableScreen } from '@/shell/SearchableScreen';
import { showAccountMenu } from '../showAccountMenu';
import { MySelfRowSource } from './MySelfRowSource';
import { SmartSource } from './SmartSource';
import { RevokedBankView } from './RevokedBankView';
import { SMART, SourceChooser } from './SourceChooser';
import { SourceScreenSkleton } from './SourceScreenSkleton';
import { type SourceRequest, problemWith } from './sourceRules';

export interface SourceScreenProps extends SourceRequest {
  /** Takes the choice. Without it the accounts are only looked at, and another bank can be added. */
  onSelectSource?: (source: MyselfContactInfo) => void;
  /** The first chip holds what the server recommends. */
  hasSmartSource?: boolean;
  screenTitle?: string;
  /**
   * The choice fills a field: the screen slides up above it, and closes with the choice. Otherwise it stays open below
   * what the choice leads to, so that another source can be taken after a refusal.
   */
  isModal?: boolean;
}

const ids = TestIds.transferSourceScreen;

/** Where the money comes from: the person's own cards and deposits, bank by bank. */
export const TransferSourceScreen = observer(
  class TransferSourceScreen extends BaseScreen<SourceScreenProps> {
    chooser = new SourceChooser(this.props, this.props);
    stopWatching: (() => void) | undefined;

    override componentDidMount() {
      this.chooser.load();
      this.stopWatching = onBankArrived(({ id }) => this.chooser.showNewAccounts(id));
    }

    override componentWillUnmount() {
      super.componentWillUnmount();
      this.stopWatching?.();
    }

    _onSelect = (source: MyselfContactInfo) => {
      const { onSelectSource, isModal, operation, amount } = this.props;
      if (!onSelectSource) {
        showMenuOf(source);
        return;
      }
      const problem = problemWith(source, this.props);
      if (problem) {
        showNotification('error', problem);
        return;
      }
      if (isModal) this.navigatePop();
      else if (operation !== 'CHARGE_WALLET' && source.type === Const.wallet.chargeWalletByPaymentGateway) {
        // A gateway can only fill the wallet, whatever the money is for.
        this.navigateTo({ screen: Screens.wallet.confirm, props: { amount, source } });
        return;
      }
      onSelectSource(source);
    };

    addBankButton = {
      text: i18n.myDepositsScreen.addBankButton.title,
      startIcon: Icons.add,
      onPress: () => addBank(),
    };

    override render() {
      const { chooseSource, searchSourcePlaceholder, searchSourcePlaceholderBill } = i18n.transferScreen;
      const { screenTitle = chooseSource, isModal = false, onSelectSource, operation } = this.props;
      const { chips, current, revokedBank, missingMoney, show, setSearch } = this.chooser;
      return (
        <SearchableScreen
          title={screenTitle}
          isModal={isModal}
          testId={ids.id}
          placeholder={operation === 'BILL_PAYMENT' ? searchSourcePlaceholderBill : searchSourcePlaceholder}
          onSearch={setSearch}
          searchTestId={ids.searchInput.id}
          {...(!onSelectSource && !revokedBank && { footerButtons: [this.addBankButton] })}
        >
          {chips.length ? (
            <>
              <EdgeToEdge>
                <Chips
                  items={chips}
                  activeKey={current}
                  onTabChange={({ key }) => show(key)}
                  testIdCollection={ids.list}
                />
              </EdgeToEdge>
              {this.renderSources()}
            </>
          ) : (
            <EmptyListView icon={Icons.deposit} message={missingMoney ?? i18n.myDepositsScreen.empty.subText} />
          )}
        </SearchableScreen>
      );
    }

    renderSources() {
      const { current, revokedBank, shown, tryAgain } = this.chooser;
      // `LoadView` draws the records, and props can't be read there.
      const { onSelectSource, isAccountsView = false } = this.props;
      if (current === SMART) return <SmartSource chooser={this.chooser} onSelect={this._onSelect} />;
      if (revokedBank) return <RevokedBankView bank={revokedBank} />;
      if (!shown) return <EmptyListView icon={Icons.deposit} />;
      return (
        <LoadView
          load={{ state: shown.state, value: shown.value, refresh: tryAgain }}
          waiting={<SourceScreenSkleton />}
        >
          {(records) => this.renderRecords(records, { hasMenu: !onSelectSource, isAccountsView })}
        </LoadView>
      );
    }

    renderRecords(
      records: MyselfContactInfo[],
      { hasMenu, isAccountsView }: { hasMenu: boolean; isAccountsView: boolean },
    ) {
      const { cards, deposits, disabledDeposits } = this.chooser.sourcesOf(records);
      const rows = { onSelect: this._onSelect, hasMenu };
      if (!cards.length && !deposits.length) return <EmptyListView icon={Icons.deposit} />;
      return (
        <ScrollView key={this.chooser.current} showsVerticalScrollIndicator={false} testID={ids.sectionList.id}>
          <MySelfRowSource sectionItems={cards} sectionType="CARD" {...rows} />
          <MySelfRowSource sectionItems={deposits} sectionType="DEPOSIT" {...rows} />
          {isAccountsView && (
            <MySelfRowSource sectionItems={disabledDeposits} sectionType="DISABLED_DEPOSIT" {...rows} />
          )}
          <View style={styles.end} />
        </ScrollView>
      );
    }
  },
);

/** Shows what can be done with a deposit, or with this one of its cards. */
function showMenuOf({ type, value, depositNumber = '', ...source }: MyselfContactInfo) {
  const bank = Banks.find(source.bank?.id);
  if (!bank) return;
  const card = type === 'CARD' ? bank.cards.find(({ pan }) => pan === value) : undefined;
  showAccountMenu({ bank, deposit: bank.findDepositByNumber(depositNumber), card });
}

const styles = StyleSheet.create({ end: { height: 20 } });
