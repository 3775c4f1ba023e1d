/*
 * Lets the person pick a source from chips of banks with a searchable list below, or just look at
 * the accounts. SourceChooser holds the chips, the records and the search text; this class draws
 * them and decides where a choice goes. Mounting starts the first load, and a tapped chip or a new
 * attempt after a failure starts later ones. A chosen source goes back to the caller if it gave a
 * callback, otherwise on to the preview of a transfer.
 */
import { observer } from 'mobx-react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { Icons, TestIds, i18n, showNotification } from '@/foundation';
import { Chips } from '@/kit/lists/Chips';
import { EmptyListView } from '@/kit/lists/EmptyListView';
import { ErrorView } from '@/kit/lists/ErrorView';
import type { MyselfContactInfo } from '@/model/Contacts';
import { onBankArrived } from '@/model/onBankArrived';
import { BaseScreen, Screens, addBank, navigateTo } from '@/shell';
import { EdgeToEdge } from '@/kit/EdgeToEdge';
import { SearchableScreen } from '@/shell/SearchableScreen';
import type { PreviewProps } from '@/transfer/preview/PreviewConfirmScreen';
import { MySelfRowSource } from './MySelfRowSource';
import { SmartSource } from './SmartSource';
import { SMART, SourceChooser } from './SourceChooser';
import { SourceScreenSkleton } from './SourceScreenSkleton';
import { type SourceRequest, coversAmount } from './sourceRules';

export interface SourceScreenProps extends SourceRequest {
  /** The first chip holds what the server recommends. */
  hasSmartSource?: boolean;
  /** Takes the choice back; without it the choice goes on to the preview of a transfer. */
  onSelectSource?: (source: MyselfContactInfo) => void;
  screenTitle?: string;
  isModal?: boolean;
}

const ids = TestIds.transferSourceScreen;

/** Where the money comes from: the person's own cards and deposits, bank by bank. */
export const TransferSourceScreen = observer(
  class TransferSourceScreen extends BaseScreen<SourceScreenProps> {
    /**
     * The props serve twice, as the request and as the options with hasSmartSource. The chooser is
     * built once per mounted screen and keeps the props of that moment, so later ones don't reach
     * it.
     */
    chooser = new SourceChooser(this.props, this.props);
    stopWatching: (() => void) | undefined;

    override componentDidMount() {
      this.chooser.load();
      // Outside the accounts view nothing is watched, and stopWatching stays undefined. welcome
      // drops what was loaded for that bank before, so its accounts are fetched anew.
      if (this.props.isAccountsView) this.stopWatching = onBankArrived(({ id }) => this.chooser.welcome(id));
    }

    override componentWillUnmount() {
      super.componentWillUnmount();
      this.stopWatching?.();
    }

    _onSelect = (source: MyselfContactInfo) => {
      const { onSelectSource, amount, destination, isAccountsView } = this.props;
      // There the accounts are only looked at.
      if (isAccountsView) return;
      if (onSelectSource) {
        // This screen is popped before the callback runs, so any navigation that the callback
        // starts comes after the pop.
        this.navigatePop();
        // The balance isn't checked on this path; that is left to whoever asked for the source.
        onSelectSource(source);
      } else if (!coversAmount(source, amount)) {
        // With an amount of 500 and a balance of 300 the screen stays open for another choice. A
        // source without a known balance passes on to the preview.
        showNotification('error', i18n.transferScreen.noEnoughBalance);
      } else {
        const props = { type: 'TRANSFER', amount, source, destination } as PreviewProps;
        navigateTo({ screen: Screens.preview, props });
      }
    };

    addBankButton = {
      text: i18n.myDepositsScreen.addBankButton.title,
      startIcon: Icons.add,
      onPress: () => addBank(),
    };

    override render() {
      const { screenTitle = i18n.transferScreen.chooseSource, isModal = false, isAccountsView } = this.props;
      // These methods can be taken off the chooser because it binds its actions. The key of Chips
      // below joins the chip keys, such as "-1,12,15", so a changed set of banks mounts the strip
      // anew, while a mere tap leaves it in place.
      const { chips, show, setSearch } = this.chooser;
      return (
        <SearchableScreen
          title={screenTitle}
          isModal={isModal}
          testId={ids.id}
          placeholder={i18n.transferScreen.searchSourcePlaceholder}
          onSearch={setSearch}
          searchTestId={ids.searchInput.id}
          {...(isAccountsView && { footerButtons: [this.addBankButton] })}
        >
          {chips.length ? (
            <>
              <EdgeToEdge>
                <Chips
                  key={chips.map(({ key }) => key).join()}
                  items={chips}
                  onTabChange={({ key }) => show(key)}
                  testIdCollection={ids.list}
                />
              </EdgeToEdge>
              {this.renderSources()}
            </>
          ) : (
            <EmptyListView icon={Icons.deposit} message={i18n.myDepositsScreen.empty.subText} />
          )}
        </SearchableScreen>
      );
    }

    renderSources() {
      const { current, shown, tryAgain } = this.chooser;
      // The recommended sources and a missing chip must be handled before progress is read.
      // Neither has an entry among the banks, and shown reports "loading" for those, so the
      // skeleton would never go away.
      if (current === SMART) return <SmartSource chooser={this.chooser} onSelect={this._onSelect} />;
      // There are chips, but the bank that was asked for isn't among them. The person can still
      // tap another one.
      if (current === undefined) return <EmptyListView icon={Icons.deposit} />;
      if (shown.progress === 'failed') return <ErrorView onTryAgain={tryAgain} />;
      if (shown.progress === 'loading') return <SourceScreenSkleton />;

      // The search is applied while drawing, to records that are already there, so typing sends no
      // request.
      const { cards, deposits, disabledDeposits } = this.chooser.sourcesOf(shown.records);
      if (!cards.length && !deposits.length) return <EmptyListView icon={Icons.deposit} />;
      const { operation, isAccountsView } = this.props;
      // The key ties the list to its bank: another chip gets a new list, scrolled to the top and
      // with its first owner open.
      return (
        <ScrollView key={current} showsVerticalScrollIndicator={false} testID={ids.sectionList.id}>
          {operation !== 'CREDIT_WITHDRAW' && (
            <MySelfRowSource sectionItems={cards} sectionType="CARD" onSelect={this._onSelect} />
          )}
          <MySelfRowSource sectionItems={deposits} sectionType="DEPOSIT" onSelect={this._onSelect} />
          {isAccountsView && (
            <MySelfRowSource sectionItems={disabledDeposits} sectionType="DISABLED_DEPOSIT" onSelect={this._onSelect} />
          )}
          <View style={styles.end} />
        </ScrollView>
      );
    }
  },
);

const styles = StyleSheet.create({ end: { height: 20 } });
