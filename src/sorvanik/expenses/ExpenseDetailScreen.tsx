/*
 * Shows one expense and offers the ways to change it: other details, another division, another
 * photo, or removal. The expense arrives with the props, and the cards are drawn from that object;
 * the load asks for the full expense on mounting and hands the answer, together with the same
 * object, to `change`. Editing goes on in other screens, which get the expense along. A new photo
 * is saved from here through `photoChange`, after which the load is either told of the change or
 * run again. Removal is confirmed in a sheet and ends by leaving this screen.
 */
import { observer } from 'mobx-react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { change, Const, getTheme, i18n, Icons, showModal, TestIds } from '@/foundation';
import { CardView } from '@/kit/CardView';
import { IconButton } from '@/kit/IconButton';
import { QorText } from '@/kit/QorText';
import { Row } from '@/kit/Row';
import { QorSkeletonLine } from '@/kit/Skeleton';
import { CategoryIcon } from '@/kit/charts/CategoryIcon';
import { writeDate } from '@/kit/fields/calendar';
import { LoadView } from '@/kit/lists/LoadView';
import { RemovalQuestion } from '@/kit/overlays/RemovalQuestion';
import { runInSheet } from '@/kit/overlays/runInSheet';
import { Load } from '@/model/Load';
import type { Expense } from '@/services';
import { BaseScreen, ScreenView, Screens } from '@/shell';
import { categoryOf } from '../categories';
import { changePhoto, removeExpense } from '../changes';
import { answerOf, getExpenseDetail, isOnThisPhone } from '../data';
import { AmountRow } from '../Figure';
import type { Group } from '../Group';
import { LoadFailed } from '../LoadFailed';
import { tellNoAnswer } from '../outcomes';
import { dateOf } from './ExpenseList';
import { photoChange, PicturePicker } from './PicturePicker';

const ids = TestIds.sorvanik.detailExpense;

interface Props {
  group: Group;
  expense: Expense;
}

/** An expense with each member's part and the photo of the receipt. All of it can be changed from here. */
export const ExpenseDetailScreen = observer(
  class ExpenseDetailScreen extends BaseScreen<Props> {
    /** What the list lacks: the photo. */
    detail = new Load(
      async () => answerOf(await getExpenseDetail(this.props.group.id, this.props.expense.id)),
      (expense) => change<Expense>(this.props.expense, expense),
    );
    /**
     * The name on the right is the imported function, not this field. What is passed in is only
     * the saving step: it gets base64 that is already made, or null when the photo is taken away.
     */
    photoChange = photoChange(async (photo) => {
      try {
        // The load hears of the change only once this has resolved. A rejection jumps to the catch
        // block, which asks for the expense again instead.
        await changePhoto(this.props.group, this.props.expense, photo);
        this.detail.changed();
      } catch (failure) {
        // Without an answer the server may have the new photo all the same.
        void this.detail.refresh();
        // Thrown on so that the change itself counts as failed. If it were swallowed here, the
        // saving step would resolve and `PicturePicker` would have no failure to tell.
        throw failure;
      }
    });

    /**
     * Loads at each opening, even though the expense from the list could already fill most of the
     * cards. Nobody waits for the promise; what becomes of it is read from `detail` while
     * rendering.
     */
    override componentDidMount() {
      void this.detail.refresh();
    }

    /**
     * The target screen uses other prop names: the group goes as `item` and the expense as
     * `expenseToEdit`. The same screen is opened for a new expense by `ExpensesManager`, which
     * leaves `expenseToEdit` out, so that prop is what marks an edit.
     */
    edit = () => {
      const { group: item, expense: expenseToEdit, componentId: rootComponentId } = this.props;
      this.navigateTo({ screen: Screens.sorvanik.expense, props: { item, expenseToEdit, rootComponentId } });
    };

    /**
     * The amount travels separately from the expense, because the splitter takes the sum to divide
     * as a prop of its own. Here it is simply the present total.
     */
    editParts = () => {
      const { group: item, expense: expenseToEdit } = this.props;
      const { totalAmount } = expenseToEdit;
      this.navigateTo({ screen: Screens.sorvanik.splitter, props: { item, expenseToEdit, totalAmount } });
    };

    /**
     * Opens the question and does nothing else by itself; the expense is removed only from the
     * confirm button. The expense and group are taken when the question opens, so the sheet goes
     * on working with those two.
     */
    askToDelete = () => {
      const { group, expense } = this.props;
      const { removeExpenseTitle, removeExpenseDescription } = i18n.sorvanik.expenseDetail;
      // The screen is left only after the removal has resolved. If it rejects, `navigatePop` is
      // not reached and the expense stays in view.
      const remove = async () => {
        await removeExpense(group, expense);
        this.navigatePop();
      };
      // For a removal whose result isn't known. The screen is left here too, since the expense it
      // shows may no longer exist, and the message is told first.
      const tellUnknown = () => {
        tellNoAnswer('expenses');
        this.navigatePop();
      };
      // The title joins the fixed words with the name of the expense, so the person sees which one
      // is meant.
      showModal({
        title: `${removeExpenseTitle} ${expense.title}`,
        innerView: () => (
          <RemovalQuestion
            icon={categoryOf(expense.category).icon}
            iconColor={categoryOf(expense.category).color}
            question={removeExpenseDescription}
            testId={ids.delete.modal.id}
          />
        ),
        buttons: [
          {
            text: i18n.general.confirm,
            type: 'delete',
            testID: ids.delete.button.id,
            // The sheet is handed over along with the work, so closing it is left to `runInSheet`
            // rather than done here, unlike in the cancel button below.
            onPress: (sheet) => runInSheet(sheet, remove, { tellUnknown }),
          },
          { text: i18n.general.cancel2, type: 'secondary', onPress: (sheet) => sheet.close() },
        ],
      });
    };

    /**
     * A failed load is shown in one of two ways. With no value yet, `LoadView` has the failure to
     * put in place of the cards; once there is a value, a second `LoadFailed` stands below them,
     * so that a failed refresh needn't take away what was already there.
     */
    override render() {
      const { group, expense } = this.props;
      return (
        <ScreenView
          title={expense.title}
          subTitle={group.title}
          testId={ids.id}
          endActionButton={{
            icon: Icons.deleteOutline,
            label: i18n.sorvanik.expenseDetail.removeExpenseTitle,
            testId: ids.delete.id,
            // While the expense is loading a press does nothing, so the question can't be opened
            // in the middle of a refresh.
            onPress: () => !this.detail.isLoading && this.askToDelete(),
          }}
        >
          <ScrollView contentContainerStyle={styles.content}>
            <LoadView load={this.detail} waiting={<Waiting />} failed={<LoadFailed load={this.detail} />}>
              {() => this.renderDetail(group, expense)}
            </LoadView>
            {this.detail.value && <LoadFailed load={this.detail} isBelow />}
          </ScrollView>
        </ScreenView>
      );
    }

    /**
     * Called once the load has something to show, but reads the expense from the props, not the
     * loaded value. Parts of zero are left out: with parts of 300, 0 and 200, two rows appear. The
     * caption needs a photo, whereas the picker is there without one too, as the way to add it.
     */
    renderDetail(group: Group, expense: Expense) {
      const { title, category, creditorMemberId, totalAmount, debtors, encodedReceiptPhoto } = expense;
      const texts = i18n.sorvanik.expenseDetail;
      // Governs the two edit buttons only. The photo field and the delete button don't depend on
      // it, so they stay for groups on this phone.
      const canEdit = !isOnThisPhone();
      const { success } = getTheme().text;
      return (
        <>
          <CardView borderColor="level4">
            <View style={styles.head}>
              <CategoryIcon category={categoryOf(category)} size={38} />
              <QorText fontWeight="semiBold" numberOfLines={1} isCut style={styles.title}>
                {title}
              </QorText>
              {canEdit && (
                <IconButton
                  icon={Icons.linerEdit}
                  color={success}
                  label={i18n.sorvanik.expenseManager.editExpense}
                  onPress={this.edit}
                />
              )}
            </View>
            <Row label={texts.payBy}>{group.findMemberById(creditorMemberId)}</Row>
            <AmountRow label={texts.amount} amount={totalAmount} />
            <Row label={texts.date}>{writeDate(dateOf(expense))}</Row>
          </CardView>
          <CardView borderColor="level4">
            <View style={styles.head}>
              <QorText fontWeight="semiBold" style={styles.title}>
                {texts.portion}
              </QorText>
              {canEdit && (
                <IconButton
                  icon={Icons.linerEdit}
                  color={success}
                  label={`${i18n.general.edit} ${texts.portion}`}
                  onPress={this.editParts}
                />
              )}
            </View>
            {debtors
              .filter(({ amount }) => amount)
              .map(({ debtorMemberId, amount }) => (
                <AmountRow key={debtorMemberId} label={group.findMemberById(debtorMemberId)} amount={amount} />
              ))}
          </CardView>
          {encodedReceiptPhoto && <QorText style={styles.caption}>{texts.receiptImage}</QorText>}
          <PicturePicker
            photo={encodedReceiptPhoto}
            change={this.photoChange}
            groupTitle={group.title}
            expenseTitle={title}
          />
        </>
      );
    }
  },
);

/**
 * Two cards, of 3 and then 4 lines, stand in for the two real ones. The numbers double as React
 * keys, so they have to differ.
 */
const Waiting = () =>
  [3, 4].map((rows) => (
    <CardView key={rows} borderColor="level4">
      {Array.from({ length: rows }, (_, row) => (
        <View key={row} style={styles.waiting}>
          <QorSkeletonLine width={90} height={18} />
          <QorSkeletonLine width={120} height={18} />
        </View>
      ))}
    </CardView>
  ));

/**
 * The negative end margin of `head` lets the edit button reach 14 into the card's padding.
 * `minWidth: 0` lets a long title shrink and be cut instead of pushing that button out.
 */
const styles = StyleSheet.create({
  content: { padding: Const.screenPaddingHorizontal },
  head: { flexDirection: 'row', alignItems: 'center', gap: 12, marginEnd: -14 },
  title: { flex: 1, minWidth: 0 },
  caption: { marginBottom: 8 },
  waiting: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', minHeight: 44 },
});
