import { observer } from 'mobx-react';
import { Component, type Ref } from 'react';
import { View, type ViewInstance } from 'react-native';
import { Const } from '@/foundation';
import { Banks } from '@/model/Banks';
import { CenterLogo } from './CenterLogo';
import { Donut } from './Donut';
import { type AssetItem, type AssetOwner, assetSlices, faintSuccess, type PieSlice } from './slices';

interface Props {
  /** Gets the chart's view, unless nothing is drawn. */
  zone?: Ref<ViewInstance>;
  data: AssetItem[];
  /** Drawn in place of `data` while the balances can't be loaded. */
  stored?: PieSlice[];
  /** There is a bank to show, even if its balance is 0. */
  hasBanks: boolean;
  loading: boolean;
  /** Some bank's balance is being loaded again. */
  bankIsLoading?: boolean;
  /** A tour explains the chart as a whole. Until it ends no slice stands out, even if one is chosen. */
  isExplained?: boolean;
  /** Gets the chosen slice, with the slices that the grey one covers, or nothing when the choice ended. */
  onPiecesSelect: (slice?: PieSlice, otherData?: PieSlice[]) => void;
}

/** A bank that has just been added is shown after its slice had time to appear. */
const SHOW_ADDED_AFTER = 900;

const keyOf = ({ bankId, companyId, ids, isOther }: PieSlice) => String([bankId, companyId, Boolean(ids), isOther]);

const chartOf = ({ data, stored }: Props) => (stored ? { mainData: stored } : assetSlices(data));

/** The donut of the user's total assets, with the logo of the chosen bank or company in its middle. */
export const AssetChart = observer(
  class AssetChart extends Component<Props, { chosen?: string }> {
    override state: { chosen?: string } = {};
    private addedBankId?: number;
    private timer?: ReturnType<typeof setTimeout>;

    /** A choice ends when the balances are loaded again. */
    static getDerivedStateFromProps({ loading }: Partial<Props>) {
      return loading ? { chosen: undefined } : null;
    }

    override componentDidUpdate(previous: Props) {
      if (previous.loading !== this.props.loading) this.showAddedBank();
    }

    override componentWillUnmount() {
      clearTimeout(this.timer);
    }

    /** Ends the choice: the user tapped beside the chart. */
    onSelectArea() {
      this.addedBankId = undefined;
      this.setState({ chosen: undefined });
    }

    /** Chooses the slice of this owner and returns it, unless its assets are too small for one. */
    selectStory(owner: AssetOwner) {
      this.addedBankId = undefined;
      return this.choose((slice) => {
        if (owner === 'allBanks') return Boolean(slice.ids);
        return 'companyId' in owner ? slice.companyId === owner.companyId : slice.bankId === owner.bankId;
      });
    }

    /** Chooses the grey slice, which stands for several small ones. */
    selectOther() {
      this.choose((slice) => Boolean(slice.isOther));
    }

    /** Chooses the slice of a bank that the user has just added, as soon as it is there. */
    addedBank(bankId: number) {
      this.addedBankId = bankId;
      this.showAddedBank();
    }

    private showAddedBank() {
      clearTimeout(this.timer);
      if (this.addedBankId === undefined || this.props.loading) return;
      this.timer = setTimeout(() => {
        // Don't replace a choice that the person has made meanwhile.
        const id = this.addedBankId;
        const bank = Banks.find(id);
        if (!bank?.balances.withdrawalBalance) return;
        const own = this.choose((slice) => slice.bankId === id);
        // A small balance is part of another slice.
        if (!own) this.choose((slice) => Boolean(slice.ids ?? slice.isOther));
      }, SHOW_ADDED_AFTER);
    }

    private choose(wanted: (slice: PieSlice) => boolean) {
      const { mainData } = chartOf(this.props);
      const slice = mainData.length > 1 ? mainData.find(wanted) : undefined;
      if (slice) this.setState({ chosen: keyOf(slice) });
      return slice;
    }

    private press = (slice?: PieSlice) => {
      this.addedBankId = undefined;
      const chosen = slice && keyOf(slice);
      if (!slice || chosen === this.state.chosen) {
        this.setState({ chosen: undefined });
        this.props.onPiecesSelect();
        return;
      }
      this.setState({ chosen });
      const value = slice.mainValue ?? slice.value;
      this.props.onPiecesSelect(
        { ...slice, value, mainValue: value },
        slice.isOther ? chartOf(this.props).otherData : undefined,
      );
    };

    override render() {
      const { zone, hasBanks, loading, bankIsLoading, isExplained } = this.props;
      const { mainData } = chartOf(this.props);
      if (!loading && !mainData.length && !hasBanks) return null;
      const chosen = isExplained ? undefined : mainData.find((slice) => keyOf(slice) === this.state.chosen);
      const owner = mainData.length === 1 ? mainData[0] : chosen;
      return (
        <View ref={zone}>
          <Donut
            slices={mainData}
            emptyColor={faintSuccess()}
            size={Const.screenWidth / 2.5}
            isLoading={loading}
            chosen={chosen}
            onPress={this.press}
          >
            <CenterLogo item={loading || bankIsLoading ? undefined : owner} />
          </Donut>
        </View>
      );
    }
  },
);
