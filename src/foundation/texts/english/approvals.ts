/*
 * The English texts for requests that need approval, checked against the Persian table by
 * English<>, which demands the groups but lets single texts be absent.
 */
import type { English } from '../TranslationTable';
import type { approvals as persian } from '../persian/approvals';

/**
 * The keys of action and userType are codes used for lookup, so DENY must keep its spelling though
 * it shows 'Reject'. outcomeUnknown must not speak of failure, as the request may have gone
 * through.
 */
export const approvals: English<typeof persian> = {
  kartabl: {
    kartablDetails: 'Kartabl Details',
    cancelRequest: 'Cancel Request',
    lastAction: 'Last Action',
    atDate: 'On Date',
    messageFromBank: 'Messages from {0} Bank',
    action: {
      CREATE: 'Create',
      APPROVE: 'Approve',
      DENY: 'Reject',
      CANCEL: 'Cancel',
      EXECUTE: 'Execute',
      NO_ACTION: 'No Action',
    },
    userType: {
      CREATOR: 'Creator',
      APPROVER: 'Approver',
      EXECUTOR: 'Executor',
    },
    message: {
      approved: 'Kartabl approved',
      canceled: 'Kartabl canceled',
      denied: 'Kartabl rejected',
      executed: 'Kartabl executed',
    },
    outcomeUnknownTitle: 'The result of the request is not known yet',
    outcomeUnknown:
      "The bank's answer did not reach us, but the request may have been executed. Please look at its new status in the messages.",
    seeMessages: 'View Messages',
  },
};
