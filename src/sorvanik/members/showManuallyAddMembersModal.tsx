import { makeAutoObservable } from 'mobx';
import { observer } from 'mobx-react';
import { StyleSheet, View } from 'react-native';
import { Const, i18n, type Sheet, showModal, showNotification, StringUtils, TestIds } from '@/foundation';
import { QorTextInput } from '@/kit/fields/QorTextInput';
import { QorText } from '@/kit/QorText';
import { isOnThisPhone, textRules } from '../data';
import { MOBILE_LENGTH, type Person, problemOf } from './Person';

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
  const entry = makeAutoObservable({
    nickname: initialValues?.nickname ?? '',
    mobileNumber: initialValues?.mobileNumber ?? '',
  });
  showModal({
    title: initialValues ? i18n.sorvanik.editMember : i18n.sorvanik.newMember,
    isForTyping: true,
    innerView: () => <ManuallyAddMembersModal entry={entry} isNew={!initialValues} />,
    buttons: [
      {
        text: initialValues ? i18n.general.save : i18n.general.add,
        testID: ids.addButton.id,
        onPress: (sheet) => {
          const problem = problemOf(entry, others);
          const { nicknameIsRequiredNotification, mobileIsRequiredNotification } = ids;
          const { id } = entry.nickname.trim() ? mobileIsRequiredNotification : nicknameIsRequiredNotification;
          if (problem) showNotification('error', problem, id);
          else return onSubmit({ nickname: entry.nickname.trim(), mobileNumber: entry.mobileNumber.trim() }, sheet);
        },
      },
    ],
  });
}

const ManuallyAddMembersModal = observer(function ManuallyAddMembersModal({
  entry,
  isNew,
}: {
  entry: Person;
  isNew: boolean;
}) {
  const { enterNewMemberDetails, name, phoneNumber, memberInput } = i18n.sorvanik;
  return (
    <View testID={ids.id} style={styles.body}>
      {isNew && <QorText style={styles.hint}>{enterNewMemberDetails}</QorText>}
      <QorTextInput
        {...textRules()}
        value={entry.nickname}
        maxLength={NAME_LENGTH}
        placeholder={name}
        testID={ids.nickNameInput.id}
        onChangeText={(text) => (entry.nickname = text)}
      />
      {isOnThisPhone() ? (
        <QorTextInput
          value={entry.mobileNumber}
          securityCheck={false}
          maxLength={CONTACT_LENGTH}
          placeholder={memberInput}
          testID={ids.mobileInput.id}
          onChangeText={(text) => (entry.mobileNumber = text)}
        />
      ) : (
        <QorTextInput
          isNumber
          value={entry.mobileNumber}
          placeholder={phoneNumber}
          testID={ids.mobileInput.id}
          onChangeText={(text) => (entry.mobileNumber = StringUtils.mobileDigits(text).slice(0, MOBILE_LENGTH))}
        />
      )}
    </View>
  );
});

const styles = StyleSheet.create({
  body: { padding: Const.screenPaddingHorizontal },
  hint: { marginBottom: 15 },
});
