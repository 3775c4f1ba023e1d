/*
 * Opens the menu of a group and the dialogs behind its entries. `userIsCreator` decides whether
 * the last entry deletes or leaves, and both ways end in `removeGroup` with a different operation
 * name. That call goes through `runInSheet`, which is handed the open sheet and the texts for the
 * possible outcomes. Nothing is removed before the person presses the button in the second dialog.
 */
import { Const, getTheme, Icons, i18n, ModalTypes, showModal, showNotification, TestIds } from '@/foundation';
import { RemovalQuestion } from '@/kit/overlays/RemovalQuestion';
import { runInSheet } from '@/kit/overlays/runInSheet';
import { ExceptionKeys, codeOfFailure, textOfFailure } from '@/services';
import { navigateTo, Screens } from '@/shell';
import { removeGroup } from '../changes';
import type { Group } from '../Group';
import { colorOfIcon } from '../groupIcons';
import { tellNoAnswer } from '../outcomes';
import { Sorvanik } from '../Sorvanik';

const ids = TestIds.sorvanik.itemGroup.menuButton.modalDelete;

/** Opens the form of a group, unless somebody has deleted it meanwhile. */
export function editGroup({ id }: Group) {
  const { editGroupAction: action } = Const.sorvanik;
  // The caller can hold a group object from some time ago, so its id is looked up in the store
  // again. Without this check the form would open for a group that isn't there.
  if (Sorvanik.getInstance().getSorvanikById(id)) {
    navigateTo({ screen: Screens.sorvanik.groupProfile, props: { action, id } });
  } else showNotification('error', i18n.exceptions.SorvanikGroupNotFoundException);
}

/** What can be done with a group. Its creator can delete it, the others can leave it. */
export function showGroupMenu(group: Group) {
  // Texts and theme are read on each call, not when the module loads, so each menu is built from
  // the current ones.
  const { more } = i18n.sorvanik;
  const { text } = getTheme();
  showModal({
    title: group.title,
    type: ModalTypes.List,
    listData: [
      {
        icon: Icons.money,
        title: more.memberShare,
        // Hands over the group object itself, whereas editing passes only the id and looks the
        // group up first.
        onPress: () => navigateTo({ screen: Screens.sorvanik.memberShare, props: { group } }),
      },
      { icon: Icons.linerEdit, title: more.editGroup, onPress: () => editGroup(group) },
      group.userIsCreator()
        ? { icon: Icons.deleteOutline, title: more.removeGroup, color: text.error, onPress: () => askToDelete(group) }
        : {
            icon: Icons.leaveGroup,
            title: more.leaveGroup,
            color: text.secondWarning,
            onPress: () => askToLeave(group),
          },
    ],
  });
}

function askToDelete(group: Group) {
  const texts = i18n.sorvanik;
  showModal({
    title: `${i18n.general.remove} ${texts.group} ${group.title}`,
    innerView: () => (
      <RemovalQuestion
        icon={group.logoCode}
        iconColor={colorOfIcon(group.logoCode)}
        question={texts.deleteGroupDescription}
        hint={texts.deleteGroupHint}
        testId={`${ids.id}-delete`}
      />
    ),
    buttons: [
      {
        text: i18n.general.remove,
        type: 'delete',
        testID: ids.deleteButton.id,
        // The removal is passed as a function, so that `runInSheet` is the one to start it and can
        // deal with its outcome.
        onPress: (sheet) =>
          runInSheet(sheet, () => removeGroup(group, 'deleteGroup'), {
            success: texts.deleteGroupSuccessfully,
            tellUnknown: () => tellNoAnswer('groups'),
          }),
      },
      { text: i18n.general.cancel2, type: 'secondary', onPress: (sheet) => sheet.close() },
    ],
  });
}

/**
 * Compares the code of the failure rather than its text, so the check doesn't depend on the
 * language.
 */
const hasDebt = (failure: unknown) => codeOfFailure(failure) === ExceptionKeys.SorvanikMemberHasUnPaidDebtException;

function askToLeave(group: Group) {
  const texts = i18n.sorvanik;
  showModal({
    title: `${texts.more.leaveGroup} ${group.title}`,
    innerView: () => (
      <RemovalQuestion
        isLeaving
        icon={group.logoCode}
        iconColor={colorOfIcon(group.logoCode)}
        question={texts.leaveGroupDescription}
        hint={texts.leaveGroupHint}
        testId={`${ids.id}-leave`}
      />
    ),
    buttons: [
      {
        text: texts.more.leaveGroup,
        type: 'hint',
        testID: ids.leaveButton.id,
        onPress: (sheet) =>
          runInSheet(sheet, () => removeGroup(group, 'leaveGroup'), {
            success: texts.leaveGroupSuccessfully,
            tellUnknown: () => tellNoAnswer('groups'),
            // The unpaid debt gets a wording made for leaving; other failures keep their usual
            // text from `textOfFailure`.
            textOf: (failure) => (hasDebt(failure) ? texts.leaveGroupWithDebt : textOfFailure(failure)),
            finalCode: ExceptionKeys.SorvanikMemberHasUnPaidDebtException,
          }),
      },
      { text: i18n.general.cancel2, type: 'secondary', onPress: (sheet) => sheet.close() },
    ],
  });
}
