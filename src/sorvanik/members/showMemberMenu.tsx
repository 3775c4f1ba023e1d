/*
 * Opens a list sheet for one member, from which the person can remove them, edit them or share an
 * invitation. Removal asks again in a second sheet, and editing reuses the modal for adding
 * members by hand. Both pass the form's asynchronous method to runInSheet, together with the texts
 * for success, for a failure and for an end that nobody knows. Whether a change goes to the server
 * or just into the form's own list is decided in GroupForm, so the handlers are the same for a new
 * group and a saved one.
 */
import { getTheme, i18n, Icons, ModalTypes, showModal, StringUtils } from '@/foundation';
import { RemovalQuestion } from '@/kit/overlays/RemovalQuestion';
import { runInSheet } from '@/kit/overlays/runInSheet';
import { downloadLine, shareText } from '@/kit/share/shareText';
import { type ApiException, ExceptionKeys, textOfFailure } from '@/services';
import { tellNoAnswer } from '../outcomes';
import type { GroupForm, Member } from '../profile/GroupForm';
import { showManuallyAddMembersModal } from './showManuallyAddMembersModal';

/** What can be done with another member of the group. */
export function showMemberMenu(form: GroupForm, member: Member) {
  const { removeMember, editMember, share } = i18n.sorvanik.more;
  const { error, success } = getTheme().text;
  showModal({
    title: member.nickname,
    type: ModalTypes.List,
    listData: [
      ...(form.mayRemoveMembers
        ? [{ icon: Icons.deleteOutline, title: removeMember, color: error, onPress: () => askToRemove(form, member) }]
        : []),
      { icon: Icons.linerEdit, title: editMember, color: success, onPress: () => edit(form, member) },
      { icon: Icons.share, title: share, color: success, onPress: () => void shareText(invitation(form)) },
    ],
  });
}

function askToRemove(form: GroupForm, member: Member) {
  const texts = i18n.sorvanik;
  showModal({
    title: `${StringUtils.replacePlaceholders(texts.deleteOfGroup, member.nickname)} ${form.title}`,
    innerView: () => (
      <RemovalQuestion icon={Icons.user} question={texts.deleteMemberDescription} hint={texts.deleteMemberHint} />
    ),
    buttons: [
      {
        text: i18n.general.remove,
        type: 'delete',
        onPress: (sheet) =>
          runInSheet(sheet, () => form.removeMember(member), {
            success: texts.deletMemberSuccessfully,
            // The nickname fills the placeholder of the failure's text, so a refusal can name the
            // member.
            textOf: (failure) => StringUtils.replacePlaceholders(textOfFailure(failure), member.nickname),
            tellUnknown: () => tellNoAnswer('members'),
          }),
      },
      { text: i18n.general.cancel2, type: 'secondary', onPress: (sheet) => sheet.close() },
    ],
  });
}

/**
 * The member is left out of the others by reference, so it must be the very object that
 * form.members holds; a copy would stay in the list beside itself.
 */
const edit = (form: GroupForm, member: Member) =>
  showManuallyAddMembersModal({
    initialValues: member,
    others: form.members.filter((other) => other !== member),
    // The old member and the typed person are passed on separately, because for a saved group
    // changeMember compares them to find the fields that were really changed.
    onSubmit: (person, sheet) =>
      runInSheet(sheet, () => form.changeMember(member, person), {
        success: i18n.sorvanik.editMemberSuccessfully,
        tellUnknown: () => tellNoAnswer('members'),
        textOf: (failure) => refusalOf(failure, member),
      }),
  });

/** A member who uses the app can only change their number themselves. */
const refusalOf = (failure: unknown, { nickname }: Member) =>
  (failure as ApiException).errorCode === ExceptionKeys.OperationNotPermittedException
    ? StringUtils.replacePlaceholders(i18n.sorvanik.numberIsTheirs, nickname)
    : textOfFailure(failure);

/** Tells somebody that they are in the group, and where to get the app. */
export function invitation(form: GroupForm) {
  // They find the group by the name that it has, not by one that isn't saved yet.
  const { title } = form.group ?? form;
  // The title follows a colon and two spaces, which the test's regular expression relies on.
  const { sendAppSharingRequestsToMembers, groupName, creator } = i18n.sorvanik;
  return `${sendAppSharingRequestsToMembers}\n${groupName}:  ${title}\n${creator}: ${form.creatorName}\n${downloadLine()}`;
}
