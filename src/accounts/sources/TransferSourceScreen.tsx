/*
 * Shows the chips of a `SourceChooser` and, below them, what the current chip holds: recommended
 * sources, a revoked bank, or one bank's cards and deposits. The chooser keeps the state and does
 * the loading, while the screen picks the view that fits and passes on presses, searches and
 * retries. A pressed source goes through `_onSelect`, which checks it against the request before
 * it is handed on. The screen follows changes to the banks from mounting until unmounting.
 */
import { observer } from 'mobx-react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { Const, Icons, TestIds, i18n, showNotification } from '@/foundation';
import { EdgeToEdge } from '@/kit/EdgeToEdge';
import { Amount } from '@/kit/fields/Amount';
import { Chips, ChipsSkeleton } from '@/kit/lists/Chips';
import { EmptyListView } from '@/kit/lists/EmptyListView';
import { ErrorView } from '@/kit/lists/ErrorView';
import { LoadView } from '@/kit/lists/LoadView';
import { Banks } from '@/model/Banks';
import type { MyselfContactInfo } from '@/model/Contacts';
import { onBankArrived } from '@/model/onBankArrived';
import { BaseScreen, Screens, addBank } from '@/shell';
import { SearchableScreen } from '@/shell/SearchableScreen';
import { showAccountMenu } from '../showAccountMenu';
import { MySelfRowSource } from './MySelfRowSource';
import { RevokedBankView } from './RevokedBankView';
import { SmartSource } from './SmartSource';
import { SMART, SourceChooser } from './SourceChooser';
import { SourceScreenSkleton } from './SourceScreenSkleton';
import { type SourceRequest, isForBills, problemWith } from './sourceRules';

/**
 * These props are also the `SourceRequest`, so the same object decides which banks are offered and
 * whether a pressed source is accepted.
 */
export interface SourceScreenProps extends SourceRequest {
  /** Takes the choice. Without it the accounts are only looked at. */
  onSelectSource?: (source: MyselfContactInfo) => void;
  /** The first chip holds what the server recommends. */
  hasSmartSource?: boolean;
  /** A press on an account shows what can be done with it. */
  hasItemMoreOperationsCapability?: boolean;
  /**
   * Allows the footer button; `footerButtons` still hides it at times.
   */
  hasAddBankButton?: boolean;
  screenTitle?: string;
  /**
   * The choice fills a field: the screen slides up above it, and closes with the choice. Otherwise it stays open below
   * what the choice leads to, so that another source can be taken after a refusal.
   */
  isModal?: boolean;
  /** Where the receipt leads back to if the person fills their wallet instead. */
  rootComponentID?: string;
}

const ids = TestIds.transferSourceScreen;

/** Where the money comes from: the person's own cards and deposits, bank by bank. */
export const TransferSourceScreen = observer(
  class TransferSourceScreen extends BaseScreen<SourceScreenProps> {
    /**
     * The props are passed as the request and again as the options, of which only `hasSmartSource`
     * is read. The chooser keeps the object it gets here, so the request has to be complete when
     * the screen is created.
     */
    chooser = new SourceChooser(this.props, this.props);
    stopWatching: (() => void)[] = [];

    override componentDidMount() {
      this.chooser.load();
      // Both calls return a function that ends them, kept for unmounting.
      this.stopWatching = [onBankArrived(({ id }) => this.chooser.bankArrived(id)), this.chooser.follow()];
    }

    override componentWillUnmount() {
      super.componentWillUnmount();
      this.stopWatching.forEach((stop) => stop());
      // Ending `follow` doesn't replace this: the recommended list, where there is one, is stopped
      // separately.
      this.chooser.smart?.stop();
    }

    /**
     * The order matters: the menu opens even on a screen that takes no choice, and a refused
     * source neither closes the screen nor reaches the caller.
     */
    _onSelect = (source: MyselfContactInfo) => {
      const { onSelectSource, isModal, operation, amount, rootComponentID, hasItemMoreOperationsCapability } =
        this.props;
      if (hasItemMoreOperationsCapability) showMenuOf(source);
      if (!onSelectSource) return;
      const problem = problemWith(source, this.props);
      if (problem) {
        showNotification('error', problem);
        return;
      }
      // A modal screen closes and always hands over the source, a gateway included. Only a screen
      // that stays open takes the way to the wallet below.
      if (isModal) this.navigatePop();
      else if (operation !== 'CHARGE_WALLET' && source.type === Const.wallet.chargeWalletByPaymentGateway) {
        // A gateway can only fill the wallet, whatever the money is for.
        const props = { amount: amount ?? new Amount(), source, purchaseScreenId: rootComponentID };
        // `onSelectSource` isn't called on this path, since the wallet's confirmation takes over.
        this.navigateTo({ screen: Screens.wallet.confirm, props });
        return;
      }
      onSelectSource(source);
    };

    _onAddBankPress = () => {
      // Set before leaving, because `bankArrived` otherwise ignores a bank that isn't the current
      // one.
      this.chooser.awaitBank();
      addBank();
    };

    get footerButtons() {
      const { shown, revokedBank, isBankComing } = this.chooser;
      // Nothing to show yet, and no failure either. The recommended chip has no `shown`, so it
      // never counts as waiting and the button stays.
      const isWaiting = shown && !shown.value && shown.state !== 'failed';
      if (!this.props.hasAddBankButton || revokedBank || (isWaiting && !isBankComing)) return undefined;
      // A bank on its way goes before the wait for the current chip: the disabled button appears
      // even while that one loads.
      if (isBankComing) return [{ text: i18n.bill.inProgress, disabled: true }];
      const { title } = i18n.myDepositsScreen.addBankButton;
      return [{ text: title, startIcon: Icons.add, onPress: this._onAddBankPress }];
    }

    override render() {
      const { chooseSource, searchSourcePlaceholder, searchSourcePlaceholderBill } = i18n.transferScreen;
      const { screenTitle = chooseSource, isModal = false } = this.props;
      const { chips, current, show, setSearch } = this.chooser;
      return (
        <SearchableScreen
          title={screenTitle}
          isModal={isModal}
          testId={ids.id}
          placeholder={isForBills(this.props) ? searchSourcePlaceholderBill : searchSourcePlaceholder}
          onSearch={setSearch}
          searchTestId={ids.searchInput.id}
          footerButtons={this.footerButtons}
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
            this.renderNoBanks()
          )}
        </SearchableScreen>
      );
    }

    /**
     * Reached only without chips, so not with `hasSmartSource`, whose chip is there even if no
     * bank is offered.
     */
    renderNoBanks() {
      const { reload, usable, loadFailed, markStale } = Banks.getInstance();
      // Comes before the failure, so that a reload shows placeholders instead of the earlier
      // error.
      if (reload || usable === 'unknown') {
        return (
          <>
            <ChipsSkeleton />
            <SourceScreenSkleton />
          </>
        );
      }
      if (loadFailed || usable === 'unreachable') return <ErrorView onTryAgain={markStale} />;
      return <EmptyListView icon={Icons.deposit} message={i18n.myDepositsScreen.empty.subText} />;
    }

    renderSources() {
      const { current, revokedBank, shown, tryAgain, awaitBank } = this.chooser;
      if (current === SMART) return <SmartSource chooser={this.chooser} onSelect={this._onSelect} />;
      // Has to come before the look at `shown`: `load` doesn't ask a revoked bank, so its load
      // could stay 'new' and the placeholders would never go.
      if (revokedBank) return <RevokedBankView bank={revokedBank} onActivate={awaitBank} />;
      // No chip is current if the wanted bank isn't offered. The chips above still let the person
      // pick another.
      if (!shown) return <EmptyListView icon={Icons.deposit} />;
      // `LoadView` draws the records, and props can't be read there.
      const { hasItemMoreOperationsCapability = false } = this.props;
      // Retrying goes through `tryAgain` rather than the bank's own `refresh`, so the chips are
      // rebuilt as well. If a load fails while records are known, they stay, with a small error
      // above them.
      return (
        <LoadView
          load={{ state: shown.state, value: shown.value, refresh: tryAgain }}
          waiting={<SourceScreenSkleton />}
        >
          {(records) => (
            <>
              {shown.state === 'failed' && <ErrorView size="small" onTryAgain={tryAgain} />}
              {this.renderRecords(records, hasItemMoreOperationsCapability)}
            </>
          )}
        </LoadView>
      );
    }

    renderRecords(records: MyselfContactInfo[], hasItemMoreOperationsCapability: boolean) {
      const { cards, deposits, disabledDeposits } = this.chooser.sourcesOf(records);
      const rows = { onSelect: this._onSelect, hasItemMoreOperationsCapability };
      // Disabled deposits alone count as empty, since none of them can be chosen.
      if (!cards.length && !deposits.length) return <EmptyListView icon={Icons.deposit} />;
      // Keyed by chip, so another bank gets a new list that starts at the top instead of keeping
      // the scroll position.
      return (
        <ScrollView key={this.chooser.current} showsVerticalScrollIndicator={false} testID={ids.sectionList.id}>
          <MySelfRowSource sectionItems={cards} sectionType="CARD" {...rows} />
          <MySelfRowSource sectionItems={deposits} sectionType="DEPOSIT" {...rows} />
          <MySelfRowSource
            sectionItems={disabledDeposits}
            sectionType="DISABLED_DEPOSIT"
            sectionTitle={i18n.transferScreen.disabledDeposits}
            {...rows}
          />
          <View style={styles.end} />
        </ScrollView>
      );
    }
  },
);

/** Shows what can be done with a deposit, or with this one of its cards. */
function showMenuOf({ type, value, depositNumber = '', ...source }: MyselfContactInfo) {
  // The record carries only a reference to its bank; the menu works on the one in the store. If it
  // has been removed since, no menu opens.
  const bank = Banks.find(source.bank?.id);
  if (!bank) return;
  // A card is found by its own number, as a deposit may have several. For a deposit, the card that
  // belongs to its number is taken.
  const card =
    type === 'CARD' ? bank.cards.find(({ pan }) => pan === value) : bank.findCardByDepositNumber(depositNumber);
  showAccountMenu({ bank, deposit: bank.findDepositByNumber(depositNumber), card, isFromList: true });
}

const styles = StyleSheet.create({ end: { height: 20 } });
