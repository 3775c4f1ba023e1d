/*
 * Loads the kinds and suggested amounts for the line's operator, and lets the person choose one of
 * each or type an amount. State holds only what was chosen here. The kind and amount in use are
 * worked out from it at each read, with the earlier top-up and then the server's first suggestion
 * as fallbacks. Confirming checks the amount and passes the finished top-up to choosePayer.
 */
import { observer } from 'mobx-react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { Const, StringUtils, i18n, showNotification } from '@/foundation';
import { CardView } from '@/kit/CardView';
import { QorText } from '@/kit/QorText';
import { QorSkeletonLine } from '@/kit/Skeleton';
import { AmountInput } from '@/kit/fields/AmountInput';
import { SingleSelect } from '@/kit/fields/SingleSelect';
import { EmptyListView } from '@/kit/lists/EmptyListView';
import { ErrorView } from '@/kit/lists/ErrorView';
import { LoadView } from '@/kit/lists/LoadView';
import { Load } from '@/model/Load';
import { textOfFailure } from '@/services';
import { BaseScreen, ScreenView } from '@/shell';
import { LineInfo } from './LineInfo';
import type { Line } from './RechargeItems';
import type { RechargeEntry } from './RechargeEntry';
import { choosePayer } from './choosePayer';
import { amountProblem, askForAmounts, kindText } from './suggestedAmounts';

interface Props {
  line: Line;
  entry: RechargeEntry;
}

/** What the person has chosen here. Until then an earlier top-up counts, or else what the server names first. */
interface State {
  /**
   * The key of a kind, not its shown text.
   */
  kind?: string;
  /**
   * Zero counts as a choice, so clearing the amount to 0 doesn't bring a suggestion back.
   */
  amount?: number;
}

/** The kind of a top-up and its amount. */
export const TopUpScreen = observer(
  class TopUpScreen extends BaseScreen<Props, State> {
    override state: State = {};
    /**
     * The request waits for start, which runs on mounting and again when the person retries.
     */
    suggested = new Load(() => askForAmounts(this.props.line.provider));
    /**
     * Looked up once, when the screen is built. It is undefined for a saved number or for a
     * different line.
     */
    earlier = this.props.entry.earlierTopUp(this.props.line);

    override componentDidMount() {
      void this.suggested.start();
    }

    /**
     * A wanted kind that the server no longer offers falls back to the first one. The result is
     * undefined until the load has a value, and also when no kinds came.
     */
    get kind() {
      const kinds = this.suggested.value?.kinds ?? [];
      const wanted = this.state.kind ?? this.earlier?.rechargeType;
      return kinds.find(({ key }) => key === wanted) ?? kinds[0];
    }

    /**
     * An earlier amount counts only for its own kind. After an earlier "normal" top-up of 50000,
     * "normal" starts at 50000. If only "amazing" is offered now, with 20000 first, the amount is
     * 20000.
     */
    get amount() {
      const { kind } = this;
      const earlier = kind?.key === this.earlier?.rechargeType ? this.earlier?.amount : undefined;
      return this.state.amount ?? earlier ?? kind?.amounts[0] ?? 0;
    }

    /**
     * The amount is checked against the operator and the server's minimum before anything opens.
     * The line's fields are copied into the purchase, so the entry can change later without
     * altering it.
     */
    confirm = () => {
      const { line, entry } = this.props;
      const { kind, amount } = this;
      const problem = amountProblem(amount, line.provider, this.suggested.value?.minimumAmount);
      if (problem) showNotification('error', problem);
      else if (kind) choosePayer({ ...line, rechargeType: kind.key, amount }, entry);
    };

    /**
     * The footer button stays disabled without a kind or with an amount of 0, which covers
     * loading, failure and an empty list.
     */
    override render() {
      const { mobile, confirmAndSelectSource, noChargeTypes } = i18n.recharge;
      const { suggested } = this;
      return (
        <ScreenView
          title={mobile}
          footerButtons={[
            { text: confirmAndSelectSource, disabled: !this.kind || !this.amount, onPress: this.confirm },
          ]}
        >
          <ScrollView showsVerticalScrollIndicator={false} contentContainerStyle={styles.content}>
            <CardView>
              <LineInfo line={this.props.line} />
            </CardView>
            <LoadView
              load={suggested}
              waiting={<Waiting />}
              failed={
                <ErrorView message={textOfFailure(suggested.failure)} onTryAgain={() => void suggested.start()} />
              }
              isEmpty={({ kinds }) => !kinds.length}
              empty={<EmptyListView message={noChargeTypes} />}
            >
              {({ kinds }) => this.renderChoice(kinds.map(({ key }) => key))}
            </LoadView>
          </ScrollView>
        </ScreenView>
      );
    }

    /**
     * Choosing a kind sets its first amount in the same step. Otherwise an amount typed for the
     * previous kind would carry over, since state comes before suggestions. A suggestion is marked
     * as selected whenever it equals the amount, even a typed one.
     */
    renderChoice(kinds: string[]) {
      const { chargeType, amountValue } = i18n.recharge;
      const { kind, amount } = this;
      const amounts = kind?.amounts ?? [];
      return (
        <>
          <QorText fontWeight="semiBold">{chargeType}</QorText>
          <SingleSelect
            itemsPerRow={2}
            items={kinds.map((key) => ({ key, title: kindText(key), selected: key === kind?.key }))}
            onSelectedChange={({ key }) =>
              this.setState({
                kind: key,
                amount: this.suggested.value?.kinds.find((each) => each.key === key)?.amounts[0] ?? 0,
              })
            }
          />
          <QorText fontWeight="semiBold" style={styles.caption}>
            {amountValue}
          </QorText>
          <AmountInput value={amount} onChangeInput={(typed) => this.setState({ amount: typed })} />
          <SingleSelect
            itemsPerRow={2}
            items={amounts.map((each) => ({
              amount: each,
              title: StringUtils.formatAmount(each),
              currency: Const.currency.IRR,
              selected: each === amount,
            }))}
            onSelectedChange={({ amount: chosen }) => this.setState({ amount: chosen })}
          />
        </>
      );
    }
  },
);

/**
 * Stands in for a caption and four fields while the amounts load.
 */
const Waiting = () => (
  <View style={styles.waiting}>
    <QorSkeletonLine bgColor="surface" width={60} height={18} />
    {[0, 1, 2, 3].map((each) => (
      <QorSkeletonLine key={each} bgColor="surface" width={400} height={50} style={styles.line} />
    ))}
  </View>
);

const styles = StyleSheet.create({
  content: { padding: Const.screenPaddingHorizontal, paddingTop: 5 },
  caption: { marginTop: 16, marginBottom: 8 },
  waiting: { gap: 12 },
  line: { width: '100%' },
});
