/*
 * Lets a person divide an expense among a group's members, by typed amounts or by numbers of
 * shares, and sends the result. Both pages draw from one `Splitter` and write what is entered
 * straight back to it, so the totals, the remainder and the confirm button follow from the same
 * state. Confirming starts `saving`, which calls `save`; that reads `debtors` from the splitter
 * and either adds a new expense or edits an existing one. The outcome is then told to the person,
 * and it decides whether the screen closes.
 */
import { observer } from 'mobx-react';
import { Pressable, ScrollView, StyleSheet, View } from 'react-native';
import { Const, getTheme, i18n, Icons, Metrics, TestIds } from '@/foundation';
import { AmountView } from '@/kit/AmountView';
import { CardView } from '@/kit/CardView';
import { Loading } from '@/kit/Loading';
import { QorIcon } from '@/kit/QorIcon';
import { QorText } from '@/kit/QorText';
import { AmountInput } from '@/kit/fields/AmountInput';
import { QorCheckBox } from '@/kit/fields/QorCheckBox';
import { Sending } from '@/model/Sending';
import { Navigation } from '@/native';
import type { Expense } from '@/services';
import { BaseScreen, PageView, ScreenView } from '@/shell';
import { addExpense, editExpense } from '../changes';
import { AmountRow } from '../Figure';
import type { Group } from '../Group';
import { tellOutcome } from '../outcomes';
import type { ExpenseDetails, ExpenseForm } from './ExpenseForm';
import { Splitter, SplitTab } from './Splitter';

/**
 * The same ids serve the form for an expense and this step of it.
 */
const ids = TestIds.sorvanik.addExpense;

/**
 * `totalAmount` reaches the splitter only together with `requestData`. For a new expense it is
 * also kept in `item.unsaved` if saving fails after the person has left.
 */
interface Common {
  item: Group;
  totalAmount: number;
  /** The screen to which a saved expense leads. Without it that is the one before. */
  rootComponentId?: string;
}
/**
 * The two cases are told apart by `expenseToEdit`. A new expense must bring all its details, while
 * an edit may bring some changes or none.
 */
type Props = Common &
  (
    | { requestData: ExpenseDetails; expenseToEdit?: undefined }
    /** Without other changes only the parts are divided anew. */
    | { expenseToEdit: Expense; requestData?: ExpenseForm['changes'] }
  );

/** Divides an expense among the group's members, and saves it. */
export const ShareSplitterScreen = observer(
  class ShareSplitterScreen extends BaseScreen<Props> {
    /**
     * Built once from the first props, so later props don't reach it. An edit without
     * `requestData` passes undefined as the new total, and the splitter then falls back to the
     * total of the expense itself.
     */
    splitter = new Splitter(
      this.props.item,
      this.props.requestData && this.props.totalAmount,
      this.props.expenseToEdit,
    );
    /**
     * The arrow function puts off reading the props and the division until the sending runs, so
     * what counts is the state at that time and not at construction.
     */
    saving = new Sending(() => this.save());
    /**
     * Set in `onBackPress` and read in `confirm` once the answer has come.
     */
    hasLeft = false;

    /**
     * `debtors` stands after the spread, so the division made here replaces one that `requestData`
     * may carry. Checking `expenseToEdit` also narrows the props, which is how `addExpense` is
     * known to get complete details.
     */
    save() {
      const { props } = this;
      const { debtors } = this.splitter;
      return props.expenseToEdit
        ? editExpense(props.item, props.expenseToEdit, { ...props.requestData, debtors })
        : addExpense(props.item, { ...props.requestData, debtors });
    }

    /**
     * An arrow function, since the footer button calls it without the screen as `this`. Without an
     * outcome nothing is told and the screen stays as it is. If `tellOutcome` returns false, the
     * screen stays open too, unless the person has already left: then the entries of a new expense
     * are put into `item.unsaved`, total included. An edit leaves nothing there.
     */
    confirm = async () => {
      const { item, totalAmount, expenseToEdit, requestData } = this.props;
      const outcome = await this.saving.start();
      if (!outcome) return;
      const { expenseSuccess } = i18n.sorvanik.expenseManager;
      if (expenseToEdit ? tellOutcome(outcome, 'expense') : tellOutcome(outcome, 'expenses', expenseSuccess))
        this.leave();
      else if (this.hasLeft && !expenseToEdit) item.unsaved = { ...requestData, totalAmount };
    };

    /**
     * A failed `popTo` is ignored, so leaving never ends in an unhandled rejection.
     */
    leave() {
      const { rootComponentId, componentId } = this.props;
      if (rootComponentId) Navigation.popTo(rootComponentId, componentId).catch(() => {});
      else this.navigatePop();
    }

    /** Back during saving leaves the form for good: there the expense could be saved once more. */
    override onBackPress() {
      // Must be set before leaving, because `confirm` is still waiting for the answer and looks at
      // it afterwards. Leaving doesn't cancel the sending.
      this.hasLeft = this.saving.isSending;
      if (this.hasLeft) this.leave();
      else super.onBackPress();
    }

    override render() {
      // `splitter.show` can be handed over as a bare function because `Splitter` binds its actions
      // with `autoBind`.
      const { splitter } = this;
      // Confirming is blocked during sending and once it is settled, besides the time when the
      // division is incomplete: by amount nothing may remain, by share at least one share must be
      // given.
      const { isSending, isSettled } = this.saving;
      const { title, byAmount, byShare } = i18n.sorvanik.splitter;
      return (
        <>
          <ScreenView
            title={title}
            subTitle={this.props.item.title}
            testId={ids.splitter.id}
            useTab
            // The other page doesn't know how the expense is divided so far.
            {...(this.props.expenseToEdit && { defaultActiveTab: SplitTab.BY_AMOUNT })}
            onTabChange={splitter.show}
            footerButtons={[
              {
                text: i18n.general.confirm,
                disabled: !splitter.isComplete || isSending || isSettled,
                testID: ids.confirmBtn.id,
                onPress: this.confirm,
              },
            ]}
          >
            <PageView title={byAmount.title}>
              <ByAmount splitter={splitter} />
            </PageView>
            <PageView title={byShare.title}>
              <ByShare splitter={splitter} />
            </PageView>
          </ScreenView>
          {isSending && <Loading visible type="cover" />}
        </>
      );
    }
  },
);

/**
 * A member's position in `members` is also the index into `amounts`, so the order of both must
 * stay the same. The remainder falls below zero when too much is typed: with a total of 3000,
 * entries of 1000 and 2500 leave -500. Any remainder but zero is shown in yellow.
 */
const ByAmount = observer(function ByAmount({ splitter }: { splitter: Splitter }) {
  const { description, amountRemaining } = i18n.sorvanik.splitter.byAmount;
  return (
    <ScrollView keyboardShouldPersistTaps="handled" contentContainerStyle={styles.page}>
      <QorText>{description}</QorText>
      <CardView marginBottom={0}>
        <AmountRow label={i18n.sorvanik.totalAmount} amount={splitter.total} />
        <AmountRow
          label={amountRemaining}
          amount={splitter.amountRemaining}
          color={splitter.amountRemaining ? 'yellow' : 'default'}
        />
      </CardView>
      {splitter.members.map(({ id, name }, position) => (
        <AmountInput
          key={id}
          name={name}
          value={splitter.amounts[position]}
          onChangeInput={(amount) => splitter.setAmount(position, amount)}
          hasMarginBottom={false}
        />
      ))}
    </ScrollView>
  );
});

/**
 * Amounts here are worked out, not typed: each change of shares divides the total again. Ticking
 * the box gives everybody one share, and unticking sets all to zero. For 10,000 among three
 * members the tick gives 3333, 3333 and 3334. A minus at zero shares changes nothing, as
 * `addShares` ignores it.
 */
const ByShare = observer(function ByShare({ splitter }: { splitter: Splitter }) {
  const { description, checkBox } = i18n.sorvanik.splitter.byShare;
  return (
    <ScrollView contentContainerStyle={styles.page}>
      <QorText>{description}</QorText>
      <CardView marginBottom={0}>
        <AmountRow label={i18n.sorvanik.totalAmount} amount={splitter.total} />
      </CardView>
      <QorCheckBox label={checkBox} selected={splitter.isEqualForAll} onPress={splitter.toggleEqualForAll} />
      {splitter.members.map(({ id, name }, position) => (
        <CardView key={id} borderColor="level4" marginBottom={0} style={styles.member}>
          <View style={styles.words}>
            <QorText fontWeight="semiBold" numberOfLines={1} isCut>
              {name}
            </QorText>
            <AmountView
              amount={splitter.shareAmounts[position]}
              currencyActive
              color="secondary"
              size={Metrics.fontSize.M}
              adjustsFontSizeToFit={false}
            />
          </View>
          <Step sign="+" name={name} onPress={() => splitter.addShares(position, 1)} />
          <QorText fontWeight="semiBold" style={styles.units}>
            {splitter.units[position]}
          </QorText>
          <Step sign="−" name={name} onPress={() => splitter.addShares(position, -1)} />
        </CardView>
      ))}
    </ScrollView>
  );
});

/**
 * Only "+" is compared, so any other sign gets the minus icon. The name in the label tells screen
 * reader users whose shares the button changes.
 */
const Step = observer(function Step({ sign, name, onPress }: { sign: string; name: string; onPress: () => void }) {
  const { text, background } = getTheme();
  return (
    <Pressable
      role="button"
      aria-label={`${sign} ${name}`}
      onPress={onPress}
      style={({ pressed }) => [styles.step, { borderColor: background.level5 }, pressed && styles.pressed]}
    >
      <QorIcon icon={sign === '+' ? Icons.add : Icons.minus} size={18} color={text.success} />
    </Pressable>
  );
});

/**
 * `flex: 1` with `minWidth: 0` lets a long name be cut instead of pushing the buttons out of the
 * row. The minimum width of `units` keeps the buttons from shifting between narrow numbers.
 */
const styles = StyleSheet.create({
  page: { padding: Const.screenPaddingHorizontal, gap: 10 },
  member: { flexDirection: 'row', alignItems: 'center', gap: 6 },
  words: { flex: 1, minWidth: 0, gap: 4, alignItems: 'flex-start' },
  step: { width: 44, height: 44, borderRadius: 22, borderWidth: 1, alignItems: 'center', justifyContent: 'center' },
  pressed: { opacity: 0.6 },
  units: { minWidth: 28, textAlign: 'center', fontSize: Metrics.fontSize.L },
});
