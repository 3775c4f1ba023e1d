/*
 * The English texts for the details of a bank and its messages, with the groups of the Persian
 * table required and single texts optional.
 */
import type { English } from '../TranslationTable';
import type { bankDetails as persian } from '../persian/bankDetails';

/**
 * In activationDepositTitle {1} stands before {0}, because slots go by number and not by place:
 * with 12 as value 0 and 'activate' as value 1 it reads 'Do you want to activate deposit 12?'.
 * statusCard is empty but must exist.
 */
export const bankDetails: English<typeof persian> = {
  bankDetailScreen: {
    title: 'Bank Details',
    deleteBank: 'Delete Bank',
    cancel: 'Cancel',
    bankDeleteTextModal: 'Are you sure you want to delete {0} bank?\n(Deleting will disable transfers from this bank)',
    bankDeleteNotification: '{0} bank removed from your list',
    depositNumberCopied: 'Deposit number copied',
    depositNumber: 'Deposit',
    ibanNumber: 'IBAN',
    cardNumber: 'Card Number',
    changeNickname: 'Custom Title',
    changeNicknameSample: 'e.g. Daily Shopping Deposit',
    changeNicknameHint: 'Custom title will be displayed for deposit and connected cards',
    noDeposit: 'No deposits to display',
    noCard: 'No cards to display',
    disableDeposit: 'Inactive',
    enableDeposit: 'Active',
    statusCard: {},
    depositStatus: 'Deposit Status',
    become: 'will be',
    dont: 'will not',
    activationDepositTitle: 'Do you want to {1} deposit {0}?',
    activationDepositHint: "In {0} status, this deposit's balance {1} counted in total balance.",
  },
  messagesScreen: {
    messageList: 'Messages',
  },
};
