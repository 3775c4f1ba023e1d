/*
 * Shows own accounts and saved destinations as one list per kind, switched by chips and narrowed
 * by a search. Whether onSelectDestination is given decides the mode: with it a tap returns a
 * destination and closes the screen, without it the lists are there to be managed. State lives in
 * DestinationLists and SmartScanner, which the observed render reads. Mounting starts the load;
 * once isLoading is false, renderLists picks an error, an empty view, OwnAccounts or renderSaved.
 * Changes made in the modal or a row's menu come back through _onSelectFinish.
 */
import { observer } from 'mobx-react';
import { Icons, StringUtils, TestIds, i18n } from '@/foundation';
import { Loading } from '@/kit/Loading';
import { Chips, ChipsSkeleton } from '@/kit/lists/Chips';
import { EmptyListView } from '@/kit/lists/EmptyListView';
import { ErrorView } from '@/kit/lists/ErrorView';
import { QorFlatList } from '@/kit/lists/QorFlatList';
import type { ContactInfo } from '@/model/Contacts';
import { Platform } from '@/native';
import { BaseScreen, Screens } from '@/shell';
import { EdgeToEdge } from '@/kit/EdgeToEdge';
import { SkeletonGroup } from '@/kit/Skeleton';
import { SearchableScreen } from '@/shell/SearchableScreen';
import { CardItem } from '@/accounts/sources/SourceScreenSkleton';
import { AddNewDestinationModal } from './AddNewDestinationModal';
import { ContactRowItem } from './ContactRowItem';
import { type DestinationKind, DestinationLists } from './DestinationLists';
import { DestinationOperation } from './DestinationOperation';
import { OwnAccounts } from './OwnAccounts';
import { SmartScanner } from './smart/SmartScanner';
import { showSmartScanner } from './smart/showSmartScanner';

export interface DestinationScreenProps {
  /** Takes the choice back; without it the saved destinations are only managed. */
  onSelectDestination?: (destination: ContactInfo) => void;
  screenTitle?: string;
  isModal?: boolean;
  /** Offers the own accounts too. */
  hasMyselfChipsItem?: boolean;
  /** The name of the screen that opened it. From a group's balance, the person chooses where they are to be paid. */
  from?: string;
  /**
   * Without it the footer has no buttons, not even the one for scanning. The plus among the chips
   * doesn't depend on it alone.
   */
  hasAddDestination?: boolean;
  /** Either of the two gives the saved destinations their menu. */
  hasDeleteDestination?: boolean;
  hasEditDestination?: boolean;
  addDestinationButtonTitle?: string;
  /**
   * Serves twice: when there is no kind to show, and when the own accounts are empty outside a
   * search.
   */
  emptyListViewSubtext?: string;
}

const ids = TestIds.transferDestinationScreen;

/** Whom to send money to: own accounts and saved destinations, and the way to a new one. */
export const TransferDestinationScreen = observer(
  class TransferDestinationScreen extends BaseScreen<DestinationScreenProps> {
    /**
     * Built once per screen from the first props. A later change of hasMyselfChipsItem or from
     * doesn't reach the lists.
     */
    lists = new DestinationLists(
      this.props.hasMyselfChipsItem,
      this.props.from === Screens.sorvanik.balanceAction.name,
    );
    smartScanner = new SmartScanner();

    override componentDidMount() {
      this.lists.load();
    }

    /**
     * The search text and the scanner are reset here, after the base class has done its own part,
     * so neither is left running on behalf of a closed screen.
     */
    override componentWillUnmount() {
      super.componentWillUnmount();
      this.lists.search('');
      this.smartScanner.stop();
    }

    /**
     * The caller gets the destination before the screen is popped. Without a caller to take it, a
     * selection does nothing and the screen stays open.
     */
    _onSelect = (destination: ContactInfo) => {
      const { onSelectDestination } = this.props;
      if (!onSelectDestination) return;
      onSelectDestination(destination);
      this.navigatePop();
    };

    /**
     * An arrow function, because it is handed over bare as onPress and onPlusClick and still needs
     * this. isForSaving is the exact opposite of choosing a destination for a caller.
     */
    add = () =>
      AddNewDestinationModal.show({
        onSelect: this._onSelect,
        onSelectFinish: this._onSelectFinish,
        isForSaving: !this.props.onSelectDestination,
      });

    /** Shows the list that a destination belongs to. A new one gets there by itself, once it has been saved. */
    _onSelectFinish = (destination: ContactInfo, operation: DestinationOperation) => {
      // After an addition only the shown kind changes; a new CARD switches to the cards. An edit
      // or a deletion reloads instead, since the list still holds the old entry. Nobody waits for
      // that reload.
      if (operation === DestinationOperation.Add) this.lists.show(destination.type as DestinationKind);
      else void this.lists.reload(destination);
    };

    get footerButtons() {
      const { hasAddDestination, addDestinationButtonTitle = i18n.transferScreen.addNew.MYSELF } = this.props;
      // While the lists load, both buttons are disabled, and the first one also swaps its title
      // and drops its icon.
      const { isLoading } = this.lists;
      // Where one destination is chosen, a list of new ones is of no use.
      const hasSmartAdd = !this.props.onSelectDestination && Platform.OS === 'android';
      if (!hasAddDestination) return null;
      return [
        {
          text: isLoading ? i18n.bill.inProgress : addDestinationButtonTitle,
          ...(!isLoading && { startIcon: Icons.add }),
          disabled: isLoading,
          onPress: this.add,
          testID: ids.transferToNewDestinationButton.id,
        },
        ...(hasSmartAdd
          ? [
              {
                text: i18n.infoManagementScreen.smartScan,
                type: 'secondary' as const,
                startIcon: Icons.scanner,
                disabled: isLoading,
                // The promise is dropped on purpose: progress shows through
                // smartScanner.isReading, which puts the loading cover over the whole screen in
                // render.
                onPress: () => void showSmartScanner(this.smartScanner),
              },
            ]
          : []),
      ];
    }

    override render() {
      const { screenTitle = i18n.transferScreen.chooseDestination, isModal = false } = this.props;
      return (
        <>
          <SearchableScreen
            title={screenTitle}
            isModal={isModal}
            testId={ids.id}
            testIdCollection={ids}
            placeholder={i18n.transferScreen.searchDestinationPlaceholder}
            onSearch={this.lists.search}
            searchTestId={ids.searchDestinationInput.id}
            footerButtons={this.footerButtons}
          >
            {this.lists.isLoading ? <DestinationSkeleton /> : this.renderLists()}
          </SearchableScreen>
          {this.smartScanner.isReading && <Loading visible type="cover" />}
        </>
      );
    }

    /**
     * load and show are taken off the lists and called without them, so they have to stay bound
     * functions in DestinationLists.
     */
    renderLists() {
      const { kinds, current, saved, own, load, show } = this.lists;
      const { hasMyselfChipsItem, hasAddDestination, emptyListViewSubtext = i18n.chart.subText } = this.props;
      const { mine, iban, deposit, card } = i18n.general;
      const titles = { MYSELF: mine, IBAN: iban, DEPOSIT: deposit, CARD: card };
      // The error fills the screen only if nothing else is left to show: there is no current kind,
      // or the own accounts failed as well. If just the saved destinations failed while MYSELF is
      // current, the chips and own accounts stay, with a small error between them that retries the
      // saved ones alone.
      if (saved.hasFailed && (!current || own.hasFailed)) return <ErrorView onTryAgain={load} />;
      if (!current) {
        return <EmptyListView icon={Icons.profileCircle1} message={emptyListViewSubtext} />;
      }
      // The plus is there while kinds are still missing. With hasAddDestination but without
      // hasMyselfChipsItem the limit is 3, so two kinds show it and three don't; otherwise the
      // limit is 4.
      return (
        <>
          <EdgeToEdge>
            <Chips
              items={kinds.map((key) => ({ key, title: titles[key] }))}
              activeKey={current}
              onTabChange={({ key }) => show(key)}
              hasPlus={kinds.length < (hasAddDestination && !hasMyselfChipsItem ? 3 : 4)}
              onPlusClick={this.add}
              testIdCollection={ids.list}
            />
          </EdgeToEdge>
          {saved.hasFailed && <ErrorView size="small" onTryAgain={() => void saved.refresh()} />}
          {current === 'MYSELF' ? (
            <OwnAccounts lists={this.lists} onSelect={this._onSelect} emptyText={emptyListViewSubtext} />
          ) : (
            this.renderSaved(current)
          )}
        </>
      );
    }

    /**
     * MYSELF is excluded by type because OwnAccounts draws it; what comes here is a kind of saved
     * destination.
     */
    renderSaved(kind: Exclude<DestinationKind, 'MYSELF'>) {
      const { onSelectDestination, hasDeleteDestination, hasEditDestination } = this.props;
      const items = this.lists.savedOf(kind);
      // An empty list has two meanings: the search matched nothing, or none of this kind is saved.
      // The second message gets the name of the kind filled in.
      if (!items.length) {
        const { emptyListSource, emptyListDestination, type } = i18n.transferScreen;
        const notSaved = StringUtils.replacePlaceholders(emptyListDestination, type[kind]);
        return <EmptyListView message={this.lists.isSearching ? emptyListSource : notSaved} />;
      }
      // Rows get onSelect only if the screen has a caller to return to; otherwise it is undefined.
      // The menu needs just one of the two rights, and ContactRowItem isn't told which one it was.
      return (
        <QorFlatList
          // Each kind is shown from its first one on.
          key={kind}
          data={items}
          keyExtractor={({ id }) => String(id)}
          renderItem={({ item }) => (
            <ContactRowItem
              item={item}
              onSelect={onSelectDestination && this._onSelect}
              onSelectFinish={this._onSelectFinish}
              showMore={Boolean(hasDeleteDestination || hasEditDestination)}
            />
          )}
        />
      );
    }
  },
);

/**
 * Mirrors the loaded layout, chips above rows, with five placeholder rows.
 */
const DestinationSkeleton = () => (
  <SkeletonGroup>
    <ChipsSkeleton />
    {[0, 1, 2, 3, 4].map((each) => (
      <CardItem key={each} />
    ))}
  </SkeletonGroup>
);
