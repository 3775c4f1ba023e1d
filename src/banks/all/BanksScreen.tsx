/*
 * Shows all assets of the person on one scrolling page, with the chart header on top and the rows
 * below. Both get their data from the same render pass, and the screen links them: holding a bar
 * puts its key into the state, which scales the rows, and scrolling shrinks the chart. It also
 * decides what a tap on a bank does, and which view replaces the page if there is nothing to show.
 */
import { observer } from 'mobx-react';
import { createRef } from 'react';
import { type NativeScrollEvent, type NativeSyntheticEvent, ScrollView, StyleSheet, View } from 'react-native';
import { Const, Icons, TestIds, i18n } from '@/foundation';
import { css } from '@/kit/css';
import type { BarChartItem } from '@/kit/charts/BarChart';
import { Notice } from '@/kit/lists/Notice';
import { PullToRefresh } from '@/kit/lists/PullToRefresh';
import { type Bank, ErrorBankType } from '@/model/Bank';
import { Banks } from '@/model/Banks';
import { BaseScreen, ScreenView, Screens } from '@/shell';
import { addBankWithOauth } from '../adding/addBankWithOauth';
import { EmptyBank } from '../EmptyBank';
import { showTokenIsNotValidModal } from '../showTokenIsNotValidModal';
import { getAddedBanks } from '../synchronising/getAddedBanks';
import { AddedBanks } from './AddedBanks';
import { BanksChartHeader, CHART_COLLAPSE_RANGE } from './BanksChartHeader';
import { MainErrorView } from './MainErrorView';
import { assetSections, countedAssets } from './assets';

/** Loads the balances again. Each of these banks shows a spinner until it has answered. */
function update(banks: Bank[]) {
  // Marked before the request starts, so the spinners appear at once and press ignores further
  // taps on these banks. The request itself isn't told which banks were marked.
  banks.forEach((bank) => bank.startReload());
  getAddedBanks({ serviceType: 'balance' });
}

/**
 * Leaves out banks whose token is no longer valid: they need activation, not another request.
 */
const updateAll = () => update(Banks.getBanks({ added: true, refreshTokenIsValid: true }));

/** Everything that the person has: the total, how it is spread, and the state of each bank. */
export const BanksScreen = observer(
  class BanksScreen extends BaseScreen<object, { held?: string }> {
    override state: { held?: string } = {};
    /**
     * Scrolling goes through this ref straight to the header's shrink, without a render. The held
     * key is state instead, because the rows must be drawn anew for it.
     */
    header = createRef<InstanceType<typeof BanksChartHeader>>();

    hold = ({ key }: BarChartItem) => this.setState({ held: key });
    release = () => this.setState({ held: undefined });

    scroll = ({ nativeEvent }: NativeSyntheticEvent<NativeScrollEvent>) =>
      this.header.current?.shrink(nativeEvent.contentOffset.y);

    /**
     * The first condition that fits wins, so the details open only for a bank that is added, has a
     * valid token and shows no error. With a valid token and an error, the tap reloads just that
     * bank.
     */
    press = (bank: Bank) => {
      if (bank.reload) return;
      if (!bank.added) addBankWithOauth(bank);
      else if (!bank.refreshTokenIsValid) showTokenIsNotValidModal(bank.id, ErrorBankType.REVOKED_ERROR, updateAll);
      else if (bank.hasError) update([bank]);
      else this.navigateTo({ screen: Screens.bank.details, props: { bank } });
    };

    override render() {
      return (
        <ScreenView
          title={i18n.homeScreen.myAssets}
          testId={TestIds.bankScreen.id}
          testIdCollection={TestIds.bankScreen}
        >
          {this.renderContent()}
        </ScreenView>
      );
    }

    renderContent() {
      const { reload, isIncomplete, loadFailed, lacksAnswers } = Banks.getInstance();
      const sections = assetSections();
      const counted = countedAssets();
      // Empty during a reload means that nothing is known yet, and AddedBanks then shows
      // placeholders. Empty without a reload ends below: with the error view if answers are
      // lacking, otherwise with the hint to add a bank.
      const isEmpty = !counted.length && !sections.active.length && !Banks.hasBanks({ added: true });
      if (isEmpty && !reload) {
        return (
          <View style={styles.nothing}>
            {lacksAnswers ? <MainErrorView onRefresh={updateAll} /> : <EmptyBank description={i18n.banks.emptyHint} />}
          </View>
        );
      }
      return (
        <PullToRefresh refreshing={false} onRefresh={updateAll}>
          <ScrollView
            onScroll={this.scroll}
            scrollEventThrottle={1}
            showsVerticalScrollIndicator={false}
            contentContainerStyle={styles.content}
          >
            <BanksChartHeader
              ref={this.header}
              assets={counted}
              missing={[...sections.inactive, ...sections.outdated]}
              isLoading={isIncomplete}
              onItemSelect={this.hold}
              onItemDeSelect={this.release}
            />
            {loadFailed && !reload && (
              <Notice icon={Icons.refresh} onPress={updateAll} style={styles.notice}>
                {i18n.bankDetailScreen.updateFailed}
              </Notice>
            )}
            <AddedBanks sections={sections} isLoading={isEmpty} held={this.state.held} onPress={this.press} />
          </ScrollView>
        </PullToRefresh>
      );
    }
  },
);

const styles = StyleSheet.create({
  nothing: {
    flex: 1,
    justifyContent: 'center',
    paddingHorizontal: Const.screenPaddingHorizontal,
    paddingBottom: 120,
  },
  notice: { alignSelf: 'center', marginBottom: 10 },
  // Also a short list can be scrolled until the chart is a strip.
  content: css({
    minHeight: `calc(100% + ${CHART_COLLAPSE_RANGE}px)`,
    paddingBottom: 'calc(16px + env(safe-area-inset-bottom))',
  }),
});
