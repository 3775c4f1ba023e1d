/*
 * Shows a month's income and spending on two pages, and opens the movements of a category. Month,
 * year and direction are the state, from which the request is derived, and `statements` keeps a
 * load for each request. Changes of the state ask for what is still missing, whereas changes of
 * the banks and a return to the screen load the current request again. Without banks, a hint takes
 * the place of the pages and nothing is requested.
 */
import { reaction } from 'mobx';
import { observer } from 'mobx-react';
import { StyleSheet, View } from 'react-native';
import { Const, TestIds, i18n, toJalali } from '@/foundation';
import { EmptyBank } from '@/banks';
import { TimeFrame } from '@/kit/fields/TimeFrame';
import { Banks } from '@/model/Banks';
import { BaseScreen, PageView, ScreenView, Screens } from '@/shell';
import { MonthStatement } from './MonthStatement';
import type { PFMCategoryEntry } from './categories';
import { type ChosenMonth, createStatements, monthRequest } from './statement';

/** The pages, the last of which is shown first. */
const types = ['CREDIT', 'DEBIT'] as const;

interface State extends ChosenMonth {
  type: (typeof types)[number];
}

/** There may be movements to show, also of banks that are still being loaded, or that no longer let the app in. */
const mayHaveBanks = () => Banks.hasBanks({ added: true }) || Banks.getInstance().usable !== 'no';

/** What a month brought in, and what it cost, by category. */
export const PFMScreen = observer(
  class PFMScreen extends BaseScreen<object, State> {
    /**
     * The type has to match the page that is shown first, because only the request for this type
     * is sent at the start.
     */
    override state: State = { ...thisMonth(), type: 'DEBIT' };
    statements = createStatements();
    /**
     * Keeps the first `onShow` from renewing, since `componentDidMount` takes care of the first
     * load.
     */
    wasShown = false;
    stopFollowingBanks: (() => void) | undefined;

    get request() {
      return monthRequest(this.state.type, this.state);
    }

    override componentDidMount() {
      this.ask();
      // A reaction does not run its effect for the initial value, hence the `ask` before it. While
      // the banks reload the value is `undefined`, so a reload that ends with the same count still
      // renews: 3, `undefined`, 3. A count of 0 renews too.
      this.stopFollowingBanks = reaction(
        () => {
          const { reload, getCountOfAllDeposits } = Banks.getInstance();
          return !reload && mayHaveBanks() ? getCountOfAllDeposits() : undefined;
        },
        (deposits) => deposits !== undefined && this.statements.renew(this.request),
      );
    }

    override componentWillUnmount() {
      super.componentWillUnmount();
      this.stopFollowingBanks?.();
    }

    /** The person has come back from the movements of a category. */
    override onShow() {
      // `ask` would keep the answer that is already here. Renewing also means that other months
      // and the other direction are requested again when they are next asked for.
      if (this.wasShown && mayHaveBanks()) this.statements.renew(this.request);
      this.wasShown = true;
    }

    ask = () => {
      if (mayHaveBanks()) this.statements.ask(this.request);
    };

    /**
     * `ask` runs as the callback of `setState`, because `request` reads the state and would
     * otherwise still describe the old month or page.
     */
    chooseMonth = (chosen: ChosenMonth) => this.setState(chosen, this.ask);
    showPage = (page: number) => this.setState({ type: types[page]! }, this.ask);

    /**
     * The detail screen gets the same request that produced these categories, so its movements
     * belong to the same month and direction.
     */
    openCategory = ({ id }: PFMCategoryEntry) => {
      const { request } = this;
      const statementCategory = this.statements.of(request).value?.finalList ?? [];
      this.navigateTo({
        screen: Screens.pfm.detail,
        props: { statementCategory, selectedId: id, requestParams: request },
      });
    };

    override render() {
      const { title, emptyHint } = i18n.pfm;
      const testId = TestIds.pfmScreen.id;
      if (!mayHaveBanks()) {
        return (
          <ScreenView title={title} hasPadding testId={testId} testIdCollection={TestIds.pfmScreen}>
            <EmptyBank description={emptyHint} />
          </ScreenView>
        );
      }
      return (
        <ScreenView
          title={title}
          testId={testId}
          testIdCollection={TestIds.pfmScreen}
          useTab
          TabScrollEnabled={false}
          onTabChange={this.showPage}
        >
          {types.map((type) => (
            <PageView key={type} title={type === 'CREDIT' ? i18n.pfm.credit : i18n.pfm.debit}>
              {this.renderPage(type)}
            </PageView>
          ))}
        </ScreenView>
      );
    }

    /**
     * Runs for both types, but `of` only looks up a load and sends nothing. The hidden page is
     * requested once `showPage` selects it.
     */
    renderPage(type: State['type']) {
      const { month, year } = this.state;
      return (
        <View style={styles.page}>
          <View style={styles.month}>
            <TimeFrame selectedMonth={month} selectedYear={year} refreshItemList={this.chooseMonth} />
          </View>
          <MonthStatement
            key={`${year} ${month}`}
            type={type}
            load={this.statements.of(monthRequest(type, this.state))}
            onPress={this.openCategory}
          />
        </View>
      );
    }
  },
);

function thisMonth(): ChosenMonth {
  const { month, year } = toJalali(new Date());
  return { month, year };
}

const styles = StyleSheet.create({
  page: { flex: 1, minHeight: 0, paddingTop: 12 },
  month: { paddingStart: Const.screenPaddingHorizontal },
});
