/*
 * Opens a sheet for typing a new person or changing one, and hands the result to the caller once
 * it passes the checks. The button belongs to the sheet, not to the form inside, so it reaches the
 * form through a ref and asks it for the person. The form holds the text in its state, checks it
 * when asked, and shows a problem at the field concerned. Which contacts are accepted depends on
 * whether the group is on this phone.
 */
import { observer } from 'mobx-react';
import { Component, createRef } from 'react';
import { StyleSheet, View } from 'react-native';
import { Const, i18n, type Sheet, showModal, TestIds } from '@/foundation';
import { QorTextInput } from '@/kit/fields/QorTextInput';
import { mobileUpTo } from '@/kit/fields/typing';
import { QorText } from '@/kit/QorText';
import { isOnThisPhone, textRules } from '../data';
import { type Person, problemOf } from './Person';

/**
 * A limit on the field alone: the check looks at whether a name is there, not at how long it is.
 */
const NAME_LENGTH = 25;
const CONTACT_LENGTH = 50;
const ids = TestIds.sorvanik.addMember.membersScreen.newMemberModal;

interface Options {
  /** Whose name and number are changed. Without it a new person is entered. */
  initialValues?: Person;
  /** Those who have numbers already. */
  others: Person[];
  /** Gets what is entered once it is right, and closes the sheet. */
  onSubmit: (person: Person, sheet: Sheet) => unknown;
}

/** The sheet in which somebody's name and number are typed. */
export function showManuallyAddMembersModal({ initialValues, others, onSubmit }: Options) {
  const form = createRef<InstanceType<typeof ManuallyAddMembersModal>>();
  showModal({
    title: initialValues ? i18n.sorvanik.editMember : i18n.sorvanik.newMember,
    isForTyping: true,
    innerView: () => <ManuallyAddMembersModal ref={form} initialValues={initialValues} others={others} />,
    buttons: [
      {
        text: initialValues ? i18n.general.save : i18n.general.add,
        testID: ids.addButton.id,
        onPress: (sheet) => {
          // The ref is filled once the form is mounted, which the button relies on.
          const person = form.current!.getPerson();
          // With a problem onSubmit is not called, so the text stays in the form to be put right.
          if (person) return onSubmit(person, sheet);
        },
      },
    ],
  });
}

const ManuallyAddMembersModal = observer(
  class ManuallyAddMembersModal extends Component<Pick<Options, 'initialValues' | 'others'>, Person> {
    /**
     * Taken over once, on mounting. Typing replaces the state and leaves the caller's
     * initialValues as they were.
     */
    override state: Person = this.props.initialValues ?? { nickname: '', mobileNumber: '' };
    nameField = createRef<InstanceType<typeof QorTextInput>>();
    numberField = createRef<InstanceType<typeof QorTextInput>>();

    /** The person as typed, or nothing: then the field says what is wrong. */
    getPerson(): Person | undefined {
      // Trimmed here and not while typing, or a space between two names could not be entered.
      const person = { nickname: this.state.nickname.trim(), mobileNumber: this.state.mobileNumber.trim() };
      // When somebody is being changed, the others must not include them, or their own unchanged
      // number would count as already added.
      const problem = problemOf(person, this.props.others);
      if (!problem) return person;
      const { nicknameIsRequiredNotification, mobileIsRequiredNotification } = ids;
      // The name is checked first, so a problem with a name present concerns the number. If both
      // are wrong, the name is reported first.
      if (person.nickname) this.numberField.current!.showError(problem, mobileIsRequiredNotification.id);
      else this.nameField.current!.showError(problem, nicknameIsRequiredNotification.id);
    }

    override render() {
      const { nickname, mobileNumber } = this.state;
      const { enterNewMemberDetails, name } = i18n.sorvanik;
      return (
        <View testID={ids.id} style={styles.body}>
          {!this.props.initialValues && <QorText style={styles.hint}>{enterNewMemberDetails}</QorText>}
          <QorTextInput
            ref={this.nameField}
            {...textRules()}
            value={nickname}
            maxLength={NAME_LENGTH}
            placeholder={name}
            testID={ids.nickNameInput.id}
            onChangeText={(text) => this.setState({ nickname: text })}
          />
          <QorTextInput
            ref={this.numberField}
            {...(isOnThisPhone() ? anyContact() : mobileOnly())}
            value={mobileNumber}
            testID={ids.mobileInput.id}
            onChangeText={(text) =>
              this.setState({ mobileNumber: isOnThisPhone() ? text : mobileUpTo(text, mobileNumber) })
            }
          />
        </View>
      );
    }
  },
);

/** Abroad people can be reached in many ways. */
const anyContact = () => ({
  securityCheck: false,
  maxLength: CONTACT_LENGTH,
  placeholder: i18n.sorvanik.memberInput,
});
/**
 * No maxLength here, as the typed text goes through mobileUpTo. It is a function so that the
 * placeholder is read when the field is drawn, not when the module loads.
 */
const mobileOnly = () => ({ isNumber: true, placeholder: i18n.sorvanik.phoneNumber });

const styles = StyleSheet.create({
  body: { padding: Const.screenPaddingHorizontal },
  hint: { marginBottom: 15 },
});
