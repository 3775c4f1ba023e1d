/*
 * Builds the identifiers for the steps of a money transfer: amount and destination, source, choice
 * or entry of a destination, confirmation and payment. Several strings recur between and within
 * these objects, for the path of keys is not part of what id() returns. A test should therefore
 * find the screen or container first and search inside it. Renaming a string in one place leaves
 * its twins elsewhere as they were.
 */
import { id } from './id';

/**
 * The validation entries stand outside scrollView and have one string for each refusal, so a test
 * can tell an empty amount from one above the maximum. scrollViewId is shared with mainScreen and
 * transferConfirmScreen.
 */
export const transferScreen = {
  id: id('transferScreenId'),
  scrollView: {
    id: id('scrollViewId'),
    destinationPicker: {
      id: id('destinationPickerId'),
      fillView: {
        id: id('fillViewId'),
        name: { id: id('nameId') },
      },
      emptyView: { id: id('emptyViewId') },
    },
    amountInput: { id: id('amountInputId') },
    continueButton: { id: id('continueButtonId') },
  },
  validation: {
    emptyDestination: { id: id('transferEmptyDestination') },
    emptyAmount: { id: id('transferEmptyAmount') },
    maxAmount: { id: id('transferMaxAmount') },
  },
};

/**
 * sectionItem, its card and its deposit all give sectionItemId, so a search for it can match any
 * of the three and cannot tell a card from a deposit. The plain list and the smart source list
 * have strings of their own.
 */
export const transferSourceScreen = {
  id: id('transferSourceId'),
  searchInput: { id: id('searchInputId') },
  list: {
    id: id('sourceListId'),
    item: { id: id('sourceItemId') },
  },
  sectionList: {
    id: id('sectionListId'),
    sectionItem: {
      id: id('sectionItemId'),
      card: { id: id('sectionItemId') },
      deposit: { id: id('sectionItemId') },
    },
  },
  smartSource: {
    id: id('smartSourceViewId'),
    list: {
      id: id('smartSourceListId'),
      item: { id: id('smartSourceListItemId') },
    },
  },
};

/**
 * The chips of the modal reuse destinationListId and destinationItemId from the list of the
 * screen, so search inside addNewDestinationId for the chips. The card, deposit and IBAN forms
 * likewise share inputId, tryAgainButtonId and saveOnContactSwitchId; only addNewCardId,
 * addNewDepositId and addNewIbanId separate them. The IBAN form gives its inquiry result no id or
 * text entry, only the button to try again.
 */
export const transferDestinationScreen = {
  id: id('transferDestinationScreenId'),
  topBar: {
    id: id('topBarId'),
    endButton: { id: id('supportButtonId') },
    startButton: { id: id('closeId') },
  },
  searchDestinationInput: { id: id('searchDestinationInputId') },
  list: {
    id: id('destinationListId'),
    item: { id: id('destinationItemId') },
  },
  pagerView: {
    id: id('pagerViewId'),
    myselfSectionList: {
      id: id('myselfSectionListId'),
      myselfSectionItem: { id: id('myselfSectionItemId') },
      emptyListView: {
        id: id('emptyListViewId'),
        tryAgain: {
          id: id('tryAgainId'),
          tryAgainButton: { id: id('tryAgainButtonId') },
        },
      },
      sectionList: {
        id: id('sectionListId'),
        sectionItem: { id: id('sectionItemId') },
      },
    },
  },
  transferToNewDestinationButton: { id: id('transferToNewDestinationButtonId') },
  addNewDestinationModal: {
    id: id('addNewDestinationId'),
    addNewDestination: {
      chips: {
        id: id('destinationListId'),
        item: { id: id('destinationItemId') },
      },
      addNewCard: {
        id: id('addNewCardId'),
        input: {
          id: id('inputId'),
          startButton: { id: id('startButtonId') },
        },
        inquiryResult: {
          id: id('inquiryResultId'),
          text: { id: id('inquiryResultTextId') },
          tryAgainButton: { id: id('tryAgainButtonId') },
        },
        saveOnContact: { id: id('saveOnContactSwitchId') },
      },
      addNewDeposit: {
        id: id('addNewDepositId'),
        input: { id: id('inputId') },
        inquiryResult: {
          id: id('inquiryResultId'),
          tryAgainButton: { id: id('tryAgainButtonId') },
          text: { id: id('inquiryResultTextId') },
        },
        saveOnContact: { id: id('saveOnContactSwitchId') },
      },
      addNewIban: {
        id: id('addNewIbanId'),
        input: { id: id('inputId') },
        inquiryResult: {
          tryAgainButton: { id: id('tryAgainButtonId') },
        },
        saveOnContact: { id: id('saveOnContactSwitchId') },
      },
    },
    confirmButton: { id: id('confirmButtonId') },
    successNotif: { id: id('addNewDestinationSuccessNotifId') },
  },
};

/**
 * tryAgainId serves both the destination inquiry and the failed transfer type, so the container
 * decides which one a test presses. continueId here differs from continueButtonId on
 * transferScreen.
 */
export const transferConfirmScreen = {
  id: id('transferConfirmScreenId'),
  continueBtn: { id: id('continueId') },
  scrollView: {
    id: id('scrollViewId'),
    destinationInquiry: {
      id: id('destinationInquiryId'),
      tryAgain: { id: id('tryAgainId') },
    },
    amount: { id: id('amountId') },
    transferTypePicker: {
      id: id('transferTypePickerId'),
      list: {
        id: id('listId'),
        item: { id: id('itemId') },
      },
      singleTransferType: { id: id('singleTransferTypeId') },
      failedTransferType: {
        id: id('failedTransferTypeId'),
        tryAgain: { id: id('tryAgainId') },
      },
    },
  },
};

/**
 * otpInputId occurs in the inputs for a card and for a deposit; fromCardInputsId or
 * fromDepositInputsId shows which is meant.
 */
export const paymentModal = {
  id: id('paymentModalId'),
  fromCardInputs: {
    id: id('fromCardInputsId'),
    otpInput: { id: id('otpInputId') },
    cvv2Input: { id: id('cvv2InputId') },
    expireDateInput: {
      id: id('expireDateInputId'),
      month: { id: id('monthInputId') },
      year: { id: id('yearInputId') },
    },
  },
  fromDepositInputs: {
    id: id('fromDepositInputsId'),
    otpInput: { id: id('otpInputId') },
    reasons: {
      id: id('reasonsId'),
      item: { id: id('itemId') },
    },
  },
  noteTextInput: { id: id('noteTextInputId') },
  continueBtn: { id: id('paymentModalContinueBtnId') },
};
