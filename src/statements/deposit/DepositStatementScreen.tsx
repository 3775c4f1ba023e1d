/*
 * Shows the movements of one deposit below a picker and a filter bar. The chosen deposit lives in
 * the state, and a change of deposit or filter goes through load, which sets the state first and
 * starts the statement afterwards. The statement takes its question from the mounted bar and from
 * that state, so both must be in place before it starts. If no deposit is known at first, a wait
 * on the banks brings one in later. Without a deposit, the lower half tells how far the banks have
 * got.
 */
import { when } from 'mobx';
import { observer } from 'mobx-react';
import { createRef } from 'react';
import { StyleSheet, View } from 'react-native';
import { Const, Metrics, StorageUtils, TestIds, getTheme, i18n, showNotification } from '@/foundation';
import { QorText } from '@/kit/QorText';
import { AdvancedFilter, type FilterBar } from '@/kit/filters/AdvancedFilter';
import { createFilterConfig } from '@/kit/filters/FilterConfig';
import { DayList, DayListSkeleton } from '@/kit/lists/DayList';
import { EmptyListView } from '@/kit/lists/EmptyListView';
import { ErrorView } from '@/kit/lists/ErrorView';
import { LoadView } from '@/kit/lists/LoadView';
import { Banks } from '@/model/Banks';
import { MyselfContactInfo } from '@/model/Contacts';
import { type ShownDeposit, findDeposit, getBankIdByEnabledDepositNumbers } from '@/accounts/findDeposit';
import { SourcePicker } from '@/accounts/sources/SourcePicker';
import { ownRecord } from '@/accounts/sources/ownRecords';
import { type ApiException, type DepositStatementItem, ExceptionKeys, textOfFailure } from '@/services';
import { BaseScreen, ScreenView } from '@/shell';
import { StatementRow, StatementRowSkeleton, heightOf } from './StatementRow';
import { openStatementReceipt } from './receipt';
import { STATEMENT_MONTHS, createStatement, directionOptions, wantedBy } from './statement';

/** What came into one of the person's deposits, and what went out. */
export const DepositStatementScreen = observer(
  class DepositStatementScreen extends BaseScreen<Partial<ShownDeposit>, { deposit: ShownDeposit | undefined }> {
    /**
     * Runs while the fields are being set, so firstDeposit may use the props but none of the
     * fields below.
     */
    override state = { deposit: this.firstDeposit() };
    bar = createRef<FilterBar>();
    /**
     * Handed over as a function because the bar has no ref yet at this point. The two non-null
     * marks hold as long as the statement starts only through load, with a deposit and after
     * mounting.
     */
    statement = createStatement(() => wantedBy(this.bar.current!, this.state.deposit!));
    /**
     * Ends the wait begun in componentDidMount.
     */
    stopWaiting: (() => void) | undefined;

    /**
     * Tries three sources in order: the bank and number from the props, then a lookup by the
     * number alone, then a lookup without a number. A bankId of 0 counts as given, an empty
     * deposit number doesn't. It serves both the first state and the condition of the wait, so it
     * must stay free of side effects.
     */
    firstDeposit() {
      const { bankId, depositNumber } = this.props;
      if (bankId !== undefined && depositNumber) return { bankId, depositNumber };
      // Until all banks have answered, the deposit that was looked at last may still come.
      return findDeposit(depositNumber) ?? (Banks.getInstance().reload ? undefined : findDeposit());
    }

    override componentDidMount() {
      // With no deposit yet this starts nothing, and the wait below takes over.
      this.load(this.state.deposit);
      // Right after the login, the person's banks may not have answered yet.
      this.stopWaiting = when(
        () => Boolean(this.firstDeposit()),
        () => this.state.deposit ?? this.load(this.firstDeposit()),
      );
    }

    override componentWillUnmount() {
      super.componentWillUnmount();
      // Without this a late answer of the banks would still set the state of a screen that is
      // gone.
      this.stopWaiting?.();
    }

    /** Shows another deposit, or the same one narrowed otherwise. */
    load(deposit: ShownDeposit | undefined) {
      // The start waits in the callback of setState because the question is built from
      // this.state.deposit. Started directly, it could still ask for the previous deposit. Passing
      // the same deposit again is how a new filter gets its answer.
      this.setState({ deposit }, () => deposit && void this.statement.start());
    }

    chooseDeposit = async ({ depositNumber = '', bank }: MyselfContactInfo) => {
      // The bank that comes with the source wins, and only without one is it looked up by the
      // number.
      const bankId = bank?.id ?? getBankIdByEnabledDepositNumbers(depositNumber);
      // Without a bank nothing can be asked, so the deposit on screen stays. Testing the type lets
      // an id of 0 through.
      if (typeof bankId !== 'number') return;
      try {
        // Remembered before it is shown: if storing fails, the person gets a message and the
        // earlier deposit stays on screen.
        await StorageUtils.setItem(Const.storageKeys.lastSelectedDepositNumber, depositNumber);
      } catch {
        showNotification('error', i18n.exceptions.UnknownException);
        return;
      }
      this.load({ bankId, depositNumber });
    };

    /**
     * Rows are drawn only by renderMovements, which render calls only with a deposit, hence the
     * non-null mark. As a field, the function also stays the same from one render to the next.
     */
    openReceipt = (item: DepositStatementItem) => openStatementReceipt(item, this.state.deposit!);
    renderRow = (item: DepositStatementItem) => <StatementRow item={item} onPress={this.openReceipt} />;

    override render() {
      const { deposit } = this.state;
      return (
        <ScreenView title={i18n.depositStatementScreen.title} hasPadding testId={TestIds.depositStatementScreen.id}>
          <View style={styles.deposit}>{this.renderPicker()}</View>
          <AdvancedFilter
            ref={this.bar}
            filterConfig={createFilterConfig({
              showDateFilter: true,
              showNotificationDefaultDateRange: STATEMENT_MONTHS,
              atMostOneYear: true,
              transactionTypes: directionOptions(),
            })}
            onApply={() => this.load(deposit)}
          />
          {deposit ? this.renderMovements() : this.renderNoDeposit()}
        </ScreenView>
      );
    }

    renderNoDeposit() {
      // The order matters: while the banks are still being loaded or it is unknown whether any is
      // usable, the skeleton shows, even if answers are lacking. Only after that does a lack of
      // answers become an error with another try, and otherwise the list is simply empty.
      const { reload, usable, lacksAnswers, markStale } = Banks.getInstance();
      if (reload || usable === 'unknown') return <Waiting />;
      return lacksAnswers ? <ErrorView onTryAgain={markStale} /> : <EmptyListView />;
    }

    renderPicker() {
      const { deposit } = this.state;
      const { chooseMultiBank } = i18n.depositStatementScreen;
      const bank = Banks.getInstance().getBankById(deposit?.bankId);
      const shown = deposit && ownRecord({ type: 'DEPOSIT', title: '', value: deposit.depositNumber, bank });
      return (
        <>
          <QorText isSecondary>{chooseMultiBank}</QorText>
          <SourcePicker
            selectedContact={shown}
            subTitle={bank.name}
            needToShowSourceNickName={false}
            placeholder={chooseMultiBank}
            bgColor="background"
            borderRadius={Metrics.radius.M}
            customBRColor={getTheme().general.primary}
            hasSmartSource={false}
            {...(deposit && { selectedBank: deposit.bankId })}
            onSetSelectedContact={(source) => void this.chooseDeposit(source)}
          />
        </>
      );
    }

    renderMovements() {
      // The same timeline is given to LoadView as the load and to DayList as the pages. Another
      // try calls refresh on it and leaves the deposit and the state as they are.
      const { statement } = this;
      return (
        <LoadView
          load={statement}
          waiting={<Waiting />}
          failed={<Failure failure={statement.failure} onTryAgain={() => void statement.refresh()} />}
        >
          {({ items }) => (
            <DayList
              items={items}
              pages={statement}
              dateOf={({ statementDate }) => statementDate}
              keyOf={({ statementId }) => statementId}
              heightOf={heightOf}
              renderItem={this.renderRow}
              empty={<EmptyListView />}
            />
          )}
        </LoadView>
      );
    }
  },
);

/**
 * Shown in two places: while the banks are awaited and while the statement itself loads.
 */
const Waiting = () => (
  <DayListSkeleton>
    <StatementRowSkeleton />
  </DayListSkeleton>
);

/** Some banks give no statements: there another try doesn't help. */
function Failure({ failure, onTryAgain }: { failure: unknown; onTryAgain: () => void }) {
  // React calls this only when the element is drawn, so the failure may still be undefined when
  // renderMovements creates it. The cast checks nothing: a failure without an errorCode goes on to
  // the general text below.
  const { errorCode } = failure as ApiException;
  if (errorCode === ExceptionKeys.PermissionException) {
    return <ErrorView message={i18n.depositStatementScreen.bankIsNotActivatedExceptionMessage} />;
  }
  return <ErrorView message={textOfFailure(failure)} onTryAgain={onTryAgain} />;
}

const styles = StyleSheet.create({ deposit: { gap: 8, marginBottom: 12 } });
