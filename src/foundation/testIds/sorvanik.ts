/*
 * Holds the identifiers for a whole feature in one object: the list of groups, the forms for a
 * group, its members and an expense, then the details, chart, payment and activity. A test walks
 * the tree to a leaf and reads its id, a string finished at load by id(). No two entries here give
 * the same string, because names repeat their surroundings, as in footerButtonAddGroupId and
 * footerButtonMembersScreenId. That matters since the path itself is not part of the string. The
 * export name must stay unique among the sibling files, which index.ts re-exports together.
 */
import { id } from './id';

/**
 * The root string sorvanikId is also that of mainScreen.sorvanik, so finding it does not prove
 * that this screen has opened. Two keys differ from their strings: addGroup.id is profileId, while
 * addGroupId belongs to the button under emptyGroups, and otherBalance gives
 * otherAccountingSorvanikId. memberItem.mobileNumber is a bare string, so it is read without a
 * final .id, unlike its neighbours. Where a modal hangs varies: iconModal stands beside icon in
 * addGroup, but addExpense keeps it inside icon. Item entries hold one fixed string without an
 * index, so rows must be told apart by position or content.
 */
export const sorvanik = {
  id: id('sorvanikId'),
  itemGroup: {
    id: id('itemGroupSorvanikId'),
    menuButton: {
      id: id('menuButtonItemGroupSorvanikId'),
      modalItems: {
        id: id('modalMenuButtonItemGroupSorvanikId'),
        item: { id: id('itemModalMenuButtonItemGroupSorvanikId') },
      },
      modalDelete: {
        id: id('modalDeleteMenuButtonItemGroupSorvanikId'),
        deleteButton: { id: id('deleteButtonModalDeleteMenuButtonItemGroupSorvanikId') },
        leaveButton: { id: id('leaveButtonModalDeleteMenuButtonItemGroupSorvanikId') },
      },
    },
  },
  footerButton: { id: id('footerButtonSorvanikId') },
  emptyGroups: {
    id: id('emptyGroupsId'),
    addGroup: { id: id('addGroupId') },
  },
  addGroup: {
    id: id('profileId'),
    titleInput: { id: id('titleInputId') },
    icon: { id: id('iconId') },
    iconModal: {
      id: id('iconModalId'),
      item: { id: id('itemIconModalId') },
    },
    footerButton: { id: id('footerButtonAddGroupId') },
    titleIsRequiredNotification: { id: id('titleIsRequiredNotificationId') },
    creatorNameId: { id: id('creatorNameId') },
  },
  addMember: {
    id: id('addMemberId'),
    membersScreen: {
      id: id('membersScreenId'),
      memberItem: {
        id: id('memberItemId'),
        mobileNumber: id('memberMobileNumber'),
      },
      footerButton: { id: id('footerButtonMembersScreenId') },
      newMemberButton: { id: id('newMemberButtonMembersScreenId') },
      newMemberModal: {
        id: id('newMemberModalMembersScreenId'),
        nickNameInput: { id: id('nickNameInputNewMemberModalId') },
        mobileInput: { id: id('mobileInputNewMemberModalId') },
        addButton: { id: id('addButtonNewMemberModalId') },
        nicknameIsRequiredNotification: { id: id('nicknameIsRequiredNotificationNewMemberModalId') },
        mobileIsRequiredNotification: { id: id('mobileIsRequiredNotificationNewMemberModalId') },
      },
    },
  },
  detailGroup: {
    id: id('sorvanikDetailGroupId'),
    expenseTab: {
      id: id('expenseTabId'),
      empty: {
        id: id('emptyExpenseId'),
        button: { id: id('emptyExpenseButtonId') },
      },
      list: { id: id('detailExpenseListId') },
      footerButtonAddExpense: { id: id('addExpenseFooterButtonExpenseTabId') },
      footerButtonChartExpense: { id: id('chartExpenseFooterButtonExpenseTabId') },
    },
    accountTab: {
      id: id('accountTabId'),
      tasvieButton: {
        id: id('tasvieButtonAccountTabId'),
        modal: {
          id: id('modalTasvieButtonAccountTabId'),
          button: { id: id('buttonModalTasvieButtonAccountTabId') },
        },
      },
      paymentButton: { id: id('paymentButtonAccountTabId') },
      footerButton: { id: id('footerButtonAccountTabId') },
    },
    activityTopBar: { id: id('activityTopBarSorvanikDetailGroupId') },
    editGroup: { id: id('sorvanikDetailGroupEditGroup') },
  },
  addExpense: {
    id: id('addExpenseId'),
    titleInput: { id: id('titleInputAddExpenseId') },
    icon: {
      id: id('iconAddExpenseId'),
      modal: {
        id: id('iconModalAddExpenseId'),
        item: { id: id('itemIconModalAddExpenseId') },
      },
    },
    amountInput: { id: id('amountInputAddExpenseId') },
    paymentBy: {
      id: id('paymentByAddExpenseId'),
      modal: {
        id: id('modalPaymentByAddExpenseId'),
        item: { id: id('itemPaymentByAddExpenseId') },
      },
    },
    continueBtn: { id: id('continueBtnAddExpenseId') },
    splitter: { id: id('splitterAddExpenseId') },
    confirmBtn: { id: id('confirmBtnAddExpenseId') },
  },
  detailExpense: {
    id: id('detailExpenseId'),
    delete: {
      id: id('deleteDetailExpenseId'),
      modal: { id: id('modalDeleteDetailExpenseId') },
      button: { id: id('buttonDeleteDetailExpenseId') },
    },
  },
  chartExpenses: { id: id('chartExpenseId') },
  payment: {
    id: id('paymentSorvanikId'),
    sendButton: { id: id('sendButtonPaymentSorvanikId') },
    notification: { id: id('notificationPaymentSorvanikId') },
  },
  otherBalance: { id: id('otherAccountingSorvanikId') },
  activity: { id: id('activitySorvanikId') },
};
