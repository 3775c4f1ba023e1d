/*
 * Shows the total and the chart side by side and keeps the two in step. Balances arrive in the
 * observable models, which redraws the widget; each redraw with complete figures also stores them
 * through `LastAssets`, and these come back when a later load fails. The chosen slice lives in the
 * component's state, while the chart holds its own highlight, so whatever changes one from outside
 * must change the other too. A notice under the chart appears when the sum is old or lacks a bank.
 */
import { type IObservableValue, reaction } from 'mobx';
import { observer } from 'mobx-react';
import { Component, createRef } from 'react';
import { Pressable, StyleSheet, View } from 'react-native';
import { Const, Icons, StringUtils, TestIds, i18n } from '@/foundation';
import { onBankArrived } from '@/model/onBankArrived';
import { Notice } from '@/kit/lists/Notice';
import { AssetChart } from '@/kit/charts/AssetChart';
import { type AssetOwner, type PieSlice, assetSlices, totalOf } from '@/kit/charts/slices';
import { isExplained } from '@/kit/tour/startTour';
import { Banks } from '@/model/Banks';
import { LateSign } from '@/model/LateSign';
import { AssetsDescription } from './AssetsDescription';
import { BalanceLoad } from './BalanceLoad';
import { LastAssets } from './LastAssets';
import { type Selection, chartItems, creditAssets, healthyBanks, missingBanks, missingCredits } from './assets';
import { type HomeZones, startOtherTourOnce } from './tours';

interface Props {
  zones: HomeZones;
  /** Whether a tour may start by itself. */
  canStartTour: IObservableValue<boolean>;
}

interface State {
  /**
   * Holds who was chosen and not how much they own, so the amount can follow the balances while
   * the choice stands.
   */
  selection?: Selection;
}

/** All that the person owns: the sum, and how it is spread over banks and credit lines. */
export const TotalAssetsWidget = observer(
  class TotalAssetsWidget extends Component<Props, State> {
    override state: State = {};
    chart = createRef<InstanceType<typeof AssetChart>>();
    last = new LastAssets();
    balances = new BalanceLoad();
    /**
     * Passed as a function, so that the loading flag is read anew each time and not once at
     * construction.
     */
    lateSign = new LateSign(() => Banks.getInstance().isLoadingAll);
    stopWatching: (() => void)[] = [];

    override componentDidMount() {
      // In the last reaction the condition gives false, undefined or the number of grouped slices.
      // `Number` turns these into 0, NaN or the count, so the tour starts from two small slices
      // on: a grey slice for 2 passes, 1 doesn't. It fires at once because the figures may already
      // be there.
      this.stopWatching = [
        this.last.watch(),
        this.lateSign.watch(),
        onBankArrived(({ id }) => {
          this.chart.current?.addedBank(id);
          this.selectOwner({ bankId: id });
        }),
        reaction(
          () => this.props.canStartTour.get() && !this.isIncomplete() && assetSlices(chartItems()).otherData?.length,
          (grouped) => Number(grouped) > 1 && this.explainOther(),
          { fireImmediately: true },
        ),
      ];
      // Comes after the watchers, as most of them react to changes alone and would miss one that
      // the load makes before they listen.
      this.balances.start();
    }

    override componentDidUpdate() {
      const banks = healthyBanks();
      // The total counts every healthy bank, but without a main bank the chart takes those above
      // 0. Balances of 300 and -50 store a total of 250 beside one slice of 300.
      const total = totalOf([...banks, ...creditAssets()]);
      // With no healthy bank nothing is stored, even if there are credit lines, so the earlier
      // figures survive.
      if (this.isIncomplete() || !banks.length) return;
      const missing = missingBanks().map(({ id }) => id);
      this.last.keep({ slices: assetSlices(chartItems()).mainData, total, missing });
    }

    override componentWillUnmount() {
      this.balances.stop();
      this.stopWatching.forEach((stop) => stop());
    }

    /**
     * A healthy bank that is still marked for reloading counts as incomplete too, although the
     * general flag may already be down.
     */
    isIncomplete = () =>
      Banks.getInstance().isIncomplete || Banks.hasBanks({ reload: true, hasError: false, refreshTokenIsValid: true });

    /**
     * Called without a slice it clears the choice, for `slice &&` then gives undefined.
     */
    select = (slice?: PieSlice, grouped?: PieSlice[]) => {
      this.setState({ selection: slice && { slice, grouped } });
      if (slice?.isOther) this.explainOther();
    };

    /**
     * The tour opens the grey slice when it starts, and stopping it clears both the highlight and
     * the words.
     */
    explainOther() {
      void startOtherTourOnce(this.props.zones, {
        onStart: () => this.chart.current?.selectOther(),
        onStop: this.deselectChart,
      });
    }

    /** Shows what one bank or company holds, also if that is too little for a slice of its own. */
    selectOwner(owner: Exclude<AssetOwner, 'allBanks'>) {
      // Banks and companies are numbered separately, so a bank 3 and a company 3 can both exist;
      // the key in `owner` tells which list to search. An owner in neither, such as a bank in
      // error or a credit line at 0, clears the choice.
      const asset =
        'companyId' in owner
          ? creditAssets().find(({ id }) => id === owner.companyId)
          : healthyBanks().find(({ id }) => id === owner.bankId);
      this.setState({ selection: asset && { slice: { ...owner, label: asset.name } } });
    }

    /** A tile in the row of banks was held. */
    selectOnStory(owner: AssetOwner) {
      const slice = this.chart.current?.selectStory(owner);
      // 'allBanks' has no single owner to look up, so without a slice it ends the choice instead
      // of going on to `selectOwner`.
      if (slice || owner === 'allBanks') {
        this.select(slice);
        return;
      }
      // Drops the highlight of the slice chosen before, which would otherwise stand beside the
      // words about another owner.
      this.chart.current?.onSelectArea();
      this.selectOwner(owner);
    }

    deselectChart = () => {
      this.chart.current?.onSelectArea();
      this.select();
    };

    override render() {
      const { shown } = this.last;
      const healthy = healthyBanks();
      const credits = creditAssets();
      const assets = [...healthy, ...credits];
      // The stored total must name the banks that were missing when it was stored, not those
      // missing now, or the list would contradict the sum.
      const missing = shown
        ? Banks.getBanks().filter(({ id }) => shown.missing.includes(id))
        : [...missingBanks(), ...missingCredits()];
      const isIncomplete = this.isIncomplete();
      const { lacksAnswers } = Banks.getInstance();
      const isLate = this.lateSign.isShown;
      // A late load takes the place of the message that nothing has come, but not that of the offer to add a bank.
      const hasNothing = isIncomplete ? !totalOf(assets) : isLate && !assets.length && lacksAnswers;
      // Stored figures take the place of the placeholders, so those appear just when there is
      // nothing to show at all.
      const isLoading = hasNothing && !shown;
      const isTotalExplained = isExplained(this.props.zones.balance);
      return (
        <>
          <View testID={TestIds.mainScreen.scrollView.totalAssetWidget.pieChart.id} style={styles.widget}>
            <Pressable tabIndex={-1} onPress={this.deselectChart} style={styles.words}>
              <AssetsDescription
                zone={this.props.zones.balance}
                assets={assets}
                hasCredit={credits.length > 0}
                selection={this.state.selection}
                isTotalExplained={isTotalExplained}
                storedTotal={shown?.total}
                missing={missing}
                isLoading={isLoading}
                hasSpinner={isIncomplete || isLate}
                onRefreshPress={this.balances.load}
              />
            </Pressable>
            <AssetChart
              ref={this.chart}
              zone={this.props.zones.chart}
              data={chartItems()}
              stored={shown?.slices}
              hasBanks={healthy.length > 0}
              loading={isLoading}
              bankIsLoading={isIncomplete}
              isExplained={isTotalExplained}
              onPiecesSelect={this.select}
            />
          </View>
          {!isIncomplete && this.renderNotice(assets.length > 0)}
        </>
      );
    }

    /** A sum that is old, or lacks a bank, must not pass for all that the person owns. */
    renderNotice(hasAssets: boolean) {
      const { errors, normalOrRevokedErrorBanks, refreshAll } = i18n.homeScreen;
      const { lacksAnswers, loadFailed } = Banks.getInstance();
      // With nothing stored on show, the notice needs both some assets and a missing answer;
      // without assets there is no sum that could mislead.
      if (!this.last.shown && !(hasAssets && lacksAnswers)) return null;
      // Stored figures or a failed load get the general error; otherwise some bank didn't answer
      // and the text offers to refresh. Either way a press loads the balances again.
      const isOld = this.last.shown || loadFailed;
      return (
        <Notice icon={Icons.refresh} onPress={this.balances.load} style={styles.notice}>
          {isOld ? errors.mainError : StringUtils.replacePlaceholders(normalOrRevokedErrorBanks, refreshAll)}
        </Notice>
      );
    }
  },
);

/**
 * The height follows the width of the screen: 360 wide gives at least 150. It is worked out once,
 * when the module loads.
 */
const styles = StyleSheet.create({
  widget: {
    flexDirection: 'row',
    alignItems: 'center',
    minHeight: Const.screenWidth / 2.4,
    paddingHorizontal: 20,
    marginTop: 10,
    gap: 12,
  },
  words: { flex: 1, minWidth: 0 },
  notice: { alignSelf: 'center', marginTop: 12 },
});
