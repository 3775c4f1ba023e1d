/*
 * Keeps what is typed in one `ExpenseForm`, which the fields read while rendering and write
 * through its setters. `goOn` then takes one of three ways: too small an amount shows an error at
 * its field, a new expense or a changed amount is handed to the splitter, and any other edit is
 * sent from here by `editExpense`. The category and the payer are picked from lists that write to
 * the same form. Sending the edit or a photo blocks the button meanwhile.
 */
import { observer } from 'mobx-react';
import { createRef } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { Const, getTheme, i18n, Icons, Metrics, TestIds } from '@/foundation';
import { Loading } from '@/kit/Loading';
import { QorIcon } from '@/kit/QorIcon';
import { QorText } from '@/kit/QorText';
import { QorView } from '@/kit/QorView';
import { CategoryIcon } from '@/kit/charts/CategoryIcon';
import { AmountInput } from '@/kit/fields/AmountInput';
import { QorDatePicker } from '@/kit/fields/QorDatePicker';
import { QorTextInput } from '@/kit/fields/QorTextInput';
import { showChoices } from '@/kit/fields/showChoices';
import { FIELD_HEIGHT } from '@/kit/sizes';
import { Sending } from '@/model/Sending';
import type { Expense } from '@/services';
import { BaseScreen, ScreenView, Screens } from '@/shell';
import { EXPENSE_CATEGORY } from '../categories';
import { editExpense } from '../changes';
import { isOnThisPhone } from '../data';
import type { Group } from '../Group';
import { MemberAvatar } from '../members/MemberAvatar';
import { PersonName } from '../members/PersonRow';
import { tellOutcome } from '../outcomes';
import { titleField } from '../titleField';
import { ExpenseForm } from './ExpenseForm';
import { dateOf } from './ExpenseList';
import { photoChange, PicturePicker } from './PicturePicker';

const ids = TestIds.sorvanik.addExpense;
const TITLE_LENGTH = 25;
/** Rials, or whatever a group abroad counts in. */
const minAmount = () => (isOnThisPhone() ? 1 : 1000);

interface Props {
  item: Group;
  /** The expense to change. Without it a new one is made. */
  expenseToEdit?: Expense;
  /** The screen to which the last step returns. */
  rootComponentId: string;
}

/** What an expense was for, who has paid it, and when. Unless its amount stays the same, it is divided anew then. */
export const AddExpenseScreen = observer(
  class AddExpenseScreen extends BaseScreen<Props> {
    /**
     * `takeUnsaved` is asked just when there is no expense to edit, so an edit leaves alone what
     * the group holds for a new one. This field has to stand before `photoChange`, which uses the
     * form as soon as it is created.
     */
    form = new ExpenseForm(this.props.item, this.props.expenseToEdit ?? this.props.item.takeUnsaved());
    titleField = createRef<InstanceType<typeof QorTextInput>>();
    amountField = createRef<InstanceType<typeof AmountInput>>();
    /**
     * `changes` is read when the sending starts, not when the screen is made, so it holds the
     * latest input. Handing over the changes alone lets `editExpense` keep what friends have
     * altered in other fields.
     */
    saving = new Sending((expense: Expense) => editExpense(this.props.item, expense, this.form.changes));
    /**
     * `setPhoto` is passed without its form, so it has to work unbound, like the other setters
     * that the fields are given.
     */
    photoChange = photoChange(this.form.setPhoto);

    override onShow() {
      // After coming back from dividing the expense, the form is filled in already.
      if (!this.props.expenseToEdit && !this.form.amount) this.titleField.current?.focus();
    }

    /**
     * On a group kept by the server 999 is refused at the field and 1000 goes on; on this phone 1
     * is enough. An edit from 3000 to 5000 has `changes.totalAmount` set and must pass through the
     * splitter: the old parts no longer add up, and `sendEdit` compares the sum just when new
     * parts are given.
     */
    goOn = async () => {
      const { item, expenseToEdit, rootComponentId } = this.props;
      const { amount: totalAmount, details, changes } = this.form;
      if (totalAmount < minAmount()) {
        this.amountField.current?.showError(i18n.sorvanik.minAmount);
      } else if (!expenseToEdit || changes.totalAmount !== undefined) {
        // An edit passes on what was changed, a new expense all its details. `expenseToEdit` is
        // left out entirely for a new one.
        const data = expenseToEdit ? { expenseToEdit, requestData: changes } : { requestData: details };
        this.navigateTo({ screen: Screens.sorvanik.splitter, props: { item, totalAmount, rootComponentId, ...data } });
      } else {
        // The screen closes when there is an outcome and `tellOutcome` accepts it. Otherwise it
        // stays open with everything that was typed.
        const outcome = await this.saving.start(expenseToEdit);
        if (outcome && tellOutcome(outcome, 'expense')) this.navigatePop();
      }
    };

    /**
     * Choosing a category can also fill in the title: until the person has typed one, the form
     * uses the category's name.
     */
    chooseCategory = () =>
      showChoices({
        title: i18n.sorvanik.expenseManager.type,
        items: EXPENSE_CATEGORY,
        // `name` is the code that the server knows, so the key stays the same in every language,
        // unlike `persianName`.
        keyOf: ({ name }) => name,
        chosen: this.form.category,
        renderItem: (category) => (
          <View style={styles.choice}>
            <CategoryIcon category={category} size={32} />
            <QorText fontWeight="semiBold">{category.persianName}</QorText>
          </View>
        ),
        onChoose: this.form.setCategory,
        testIds: ids.icon.modal,
      });

    /**
     * Somebody who has paid and then left is not among `members`, so nothing is marked as chosen.
     * The form keeps that payer until another one is picked.
     */
    choosePayer = () => {
      // `findMemberById` is taken off the group and called on its own, so it must not depend on
      // being called as a method.
      const { members, creatorMemberId, findMemberById } = this.props.item;
      showChoices({
        title: i18n.sorvanik.groupMembers,
        items: members,
        keyOf: ({ id }) => id,
        chosen: members.find(({ id }) => id === this.form.payerId),
        renderItem: ({ id, isZefUser, mobileNumber }) => (
          <View style={styles.choice}>
            <MemberAvatar isCreator={id === creatorMemberId} isZefUser={isZefUser} />
            <PersonName name={findMemberById(id)} number={mobileNumber} />
          </View>
        ),
        onChoose: ({ id }) => this.form.setPayer(id),
        testIds: ids.paymentBy.modal,
      });
    };

    override render() {
      const { item, expenseToEdit } = this.props;
      // Both flags are read while rendering, so the observer draws the screen again when they
      // change. `isSettled` keeps the button disabled beyond the sending itself, so that the same
      // edit isn't sent twice.
      const { isSending, isSettled } = this.saving;
      const texts = i18n.sorvanik.expenseManager;
      return (
        <ScreenView
          title={expenseToEdit ? texts.editExpense : texts.newExpense}
          subTitle={expenseToEdit?.title || item.title}
          testId={ids.id}
          footerButtons={[
            {
              text: expenseToEdit ? i18n.general.edit : i18n.general.continue,
              disabled: !this.form.isComplete || isSending || isSettled || this.photoChange.isSending,
              testID: ids.continueBtn.id,
              onPress: this.goOn,
            },
          ]}
        >
          <ScrollView
            showsVerticalScrollIndicator={false}
            keyboardShouldPersistTaps="handled"
            contentContainerStyle={styles.fields}
          >
            <QorText style={styles.hint}>{texts.enterExpenseDetails}</QorText>
            {this.renderFields()}
          </ScrollView>
          {isSending && <Loading visible type="cover" />}
        </ScreenView>
      );
    }

    /**
     * This is a plain call within `render`, so what it reads from the form is observed there.
     * Moved to a component of its own, it would need an observer of its own. The photo is offered
     * for a new expense alone; that of an existing one is changed separately by `changePhoto`.
     */
    renderFields() {
      const { item, expenseToEdit } = this.props;
      // `payerId` may be undefined, and the row then shows an empty name. The date goes through
      // `dateOf`, so the picker shows the day at the expense's own offset, not the one on this
      // phone.
      const { title, category, amount, setAmount, payerId, transactionDate, setDate, photo } = this.form;
      const { text } = getTheme();
      const texts = i18n.sorvanik.expenseManager;
      return (
        <>
          <QorTextInput
            ref={this.titleField}
            {...titleField(this.form)}
            maxLength={TITLE_LENGTH}
            placeholder={texts.expenseTitle}
            cleanable={false}
            startIcon={category.icon}
            startIconColor={category.color}
            endIcon={Icons.down}
            endIconColor={text.success}
            endIconLabel={texts.type}
            onIconPress={this.chooseCategory}
            testID={ids.titleInput.id}
          />
          <AmountInput
            ref={this.amountField}
            value={amount}
            onChangeInput={setAmount}
            testIdCollection={ids.amountInput}
          />
          <QorView
            bgColor="surface"
            brColor="level5"
            aria-haspopup="dialog"
            testId={ids.paymentBy.id}
            onPress={this.choosePayer}
            style={styles.payer}
          >
            <QorText numberOfLines={1} isCut style={styles.name}>
              {`${texts.paymentBy} ~~${payerId === undefined ? '' : item.findMemberById(payerId)}~~`}
            </QorText>
            <QorIcon icon={Icons.down} size={24} color={text.success} />
          </QorView>
          <QorDatePicker value={dateOf({ transactionDate })} onChangeText={setDate} />
          {!expenseToEdit && (
            <PicturePicker photo={photo} change={this.photoChange} groupTitle={item.title} expenseTitle={title} />
          )}
        </>
      );
    }
  },
);

/**
 * In the payer's row `name` takes the width that the arrow leaves, and `minWidth: 0` lets it
 * shrink below the length of its text, so a long name is cut and does not push the arrow out.
 */
const styles = StyleSheet.create({
  // The scrolled area is wider than the fields, or it would cut the frame around the one in focus.
  fields: { paddingHorizontal: Const.screenPaddingHorizontal },
  hint: { marginTop: 15, marginBottom: 10 },
  choice: { flexDirection: 'row', alignItems: 'center', gap: 12, width: '100%' },
  payer: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 10,
    minHeight: FIELD_HEIGHT,
    marginBottom: 10,
    paddingHorizontal: Metrics.padding.input.horizontal,
    borderRadius: Metrics.radius.S,
  },
  name: { flex: 1, minWidth: 0 },
});
