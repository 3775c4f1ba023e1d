/**
 * Holds fixed names and one number, readonly to the type checker.
 */
export const accountOpening = {
  defineCustomer: {
    paymentServiceId: 'paymentServiceId',
    QuvbankId: 5,
    ondiraSignature: 'ondiraSignature',
    inProgressType: { ondiraInProgress: 'ondira_enrolment_inProgress' },
  },
} as const;
