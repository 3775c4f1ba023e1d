/*
 * Shows a bank's cards and deposits in two tabs that share one load. Updates run in two ways:
 * openly, with the refresh control showing it, or unseen, where only a late sign may appear. The
 * answers end up in the bank model, which the screen observes, so the load's own value isn't used
 * for drawing. After each refresh, and when the screen is shown again, it checks whether the
 * authorisation was revoked, and if so gives way to a modal.
 */
import { observable } from 'mobx';
import { observer } from 'mobx-react';
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { Const, Icons, Metrics, TestIds, i18n } from '@/foundation';
import { AmountView } from '@/kit/AmountView';
import { QorSkeletonLine, SkeletonGroup } from '@/kit/Skeleton';
import { EmptyListView } from '@/kit/lists/EmptyListView';
import { LoadView } from '@/kit/lists/LoadView';
import { Notice } from '@/kit/lists/Notice';
import { PullToRefresh } from '@/kit/lists/PullToRefresh';
import { type Bank, ErrorBankType } from '@/model/Bank';
import { Banks } from '@/model/Banks';
import { LateSign } from '@/model/LateSign';
import { Load } from '@/model/Load';
import { BaseScreen, PageView, ScreenView } from '@/shell';
import { showDeleteBankModal } from '../deleting/showDeleteBankModal';
import { showTokenIsNotValidModal } from '../showTokenIsNotValidModal';
import { CardsList } from './CardsList';
import { DepositsList } from './DepositsList';
import { updateBank } from './updateBank';

const ids = TestIds.bankScreen.bankDetailScreen;

/** What the person has at one bank: their deposits and cards, as they are known and after an update. */
export const BankDetailsScreen = observer(
  class BankDetailsScreen extends BaseScreen<{ bank: Bank }> {
    /**
     * The flag is read when a load starts, not when the screen is made. Whoever wants an open
     * update must therefore set isUpdating before calling refresh.
     */
    load = new Load(() => updateBank(this.props.bank, { isUnseen: !this.isUpdating.get() }));
    /** The accounts are known to be old, or the person has asked for an update. All others run unseen. */
    isUpdating = observable.box(false);
    /**
     * Holds for unseen loads only, as an open update already shows itself through the refresh
     * control.
     */
    lateSign = new LateSign(() => this.load.isLoading && !this.isUpdating.get());
    /**
     * Watching begins with the screen and would outlive it, so the function that ends it is kept
     * for unmounting.
     */
    stopWatching = this.lateSign.watch();

    override componentWillUnmount() {
      super.componentWillUnmount();
      this.stopWatching();
    }

    override loadFigures() {
      if (Banks.getInstance().bankNeedToUpdate.includes(this.props.bank.id)) void this.update();
      else void this.refresh();
    }

    override onShow() {
      this.leaveIfRevoked();
    }

    /**
     * An arrow function, because it is handed on as a callback to the load view and the pull
     * control. The flag goes up before the refresh, which reads it, and down once the revocation
     * check is through.
     */
    update = async () => {
      this.isUpdating.set(true);
      await this.refresh();
      this.isUpdating.set(false);
    };

    /**
     * The check has to follow the load, since it judges the bank by the error and token state that
     * the answer left on it.
     */
    async refresh() {
      await this.load.refresh();
      this.leaveIfRevoked();
    }

    /** Without an authorisation nothing here can be loaded. Above another screen that can wait until the person comes back. */
    leaveIfRevoked() {
      const { bank, componentId } = this.props;
      // All four must fit: a deleted bank needs no modal, a bank in error whose token is still
      // valid stays open with its old figures, and a covered screen must not pop. onShow catches
      // up on the last case.
      if (!bank.added || !bank.hasError || bank.refreshTokenIsValid || BaseScreen.currentId !== componentId) return;
      this.navigatePop();
      showTokenIsNotValidModal(bank.id, ErrorBankType.REVOKED_ERROR);
    }

    /** Something was changed here, so what is being loaded may be older. */
    updateDeposits = () => {
      // Comes before the update, so that the load knows of the change by the time it is asked to
      // run again.
      this.load.changed();
      void this.update();
    };

    override render() {
      const { bank } = this.props;
      const { general, bankDetailScreen } = i18n;
      const { deposits } = bank;
      // The first card with a number stays: of the numbers A, B, A the third is found at index 0,
      // not 2, and drops out. The badge and the list both use this result, so they agree.
      const cards = distinctCards(bank);
      return (
        <ScreenView
          useTab
          title={`${general.bank} ${bank.name}`}
          subTitle={
            <View style={styles.total}>
              <AmountView maskable currencyActive amount={bank.balances.withdrawalBalance} size={Metrics.fontSize.M} />
            </View>
          }
          endActionButton={{
            icon: Icons.deleteOutline,
            label: bankDetailScreen.deleteBank,
            color: 'secondary',
            testId: ids.deleteBank.id,
            // Called only once the bank is off the list, so a failed or cancelled deletion leaves
            // the person here.
            onPress: () => showDeleteBankModal(bank, { onDeleted: () => this.navigatePop() }),
          }}
          testId={ids.id}
          testIdCollection={ids.screenView}
        >
          <PageView title={general.cards} badge={cards.length} testID={ids.cardsTab.id}>
            {this.renderList(
              <CardsList bank={bank} cards={cards} update={this.updateDeposits} />,
              cards.length === 0 && <EmptyListView icon={Icons.card} message={bankDetailScreen.noCard} />,
            )}
          </PageView>
          <PageView title={general.deposits} badge={deposits.length} testID={ids.depositsTab.id}>
            {this.renderList(
              <DepositsList bank={bank} update={this.updateDeposits} />,
              deposits.length === 0 && <EmptyListView icon={Icons.deposit} message={bankDetailScreen.noDeposit} />,
            )}
          </PageView>
        </ScreenView>
      );
    }

    /** Old deposits and cards stay in sight while they are loaded again, and if that fails. */
    renderList(list: ReactNode, empty: ReactNode) {
      const { state, failure } = this.load;
      // Deposits from earlier count as known even if this load fails: with two of them the list
      // stays, under a notice. A finished load without any is known too, and shows the empty view.
      // Otherwise the value is undefined, and the load view has nothing to draw the list from.
      const isKnown = state === 'loaded' || this.props.bank.deposits.length > 0;
      return (
        <LoadView load={{ state, value: isKnown || undefined, refresh: this.update }} waiting={<Placeholder />}>
          {() => (
            <>
              {failure !== undefined && (
                <Notice icon={Icons.refresh} onPress={() => void this.update()} style={styles.notice}>
                  {i18n.bankDetailScreen.updateFailed}
                </Notice>
              )}
              <PullToRefresh
                refreshing={this.isUpdating.get()}
                hasSpinner={this.lateSign.isShown}
                onRefresh={this.update}
              >
                {empty || list}
              </PullToRefresh>
            </>
          )}
        </LoadView>
      );
    }
  },
);

/** A card of two deposits is one card. */
const distinctCards = ({ cards }: Bank) =>
  cards.filter(({ pan }, index) => cards.findIndex((card) => card.pan === pan) === index);

/**
 * Being centred, the 30 points taken off the width leave 15 on either side: on a screen of 390 the
 * lines are 360 wide.
 */
const Placeholder = () => (
  <SkeletonGroup style={styles.placeholder}>
    <QorSkeletonLine width={Const.screenWidth - 30} height={150} radius={Metrics.radius.L} bgColor="surface" />
    <QorSkeletonLine width={Const.screenWidth - 30} height={150} radius={Metrics.radius.L} bgColor="surface" />
  </SkeletonGroup>
);

const styles = StyleSheet.create({
  // The rest of the title lets touches through.
  total: { pointerEvents: 'auto' },
  notice: { alignSelf: 'center', marginTop: 10 },
  placeholder: { alignItems: 'center', gap: 10, paddingTop: 15 },
});
