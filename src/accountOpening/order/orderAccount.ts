/*
 * Turns the saved choices, the kit's knowledge of the person and a card into one order, and sends
 * it through payOnce. A record of the order is saved before sending and updated by the result, so
 * that it survives the app being closed in between. Failures are passed on to the caller after the
 * record has been settled.
 */
import { Const } from '@/foundation';
import { Banks } from '@/model/Banks';
import { isRefusal } from '@/model/Sending';
import { User } from '@/model/User';
import { saveOrder } from '@/model/openingLevel';
import { payOnce } from '@/payment/payOnce';
import { type OrderRequest, Services } from '@/services';
import { Screens } from '@/shell';
import { authenticationInfo, fetchOndiraUserInfo } from '../ondira';

type PayingCard = OrderRequest['paymentCardInfo'];

/** Orders the account that the person has chosen, and pays for it from a card. */
export async function orderAccount(card: PayingCard) {
  // One time for both records, so the paid one carries the same moment as the unpaid one before
  // it.
  const at = Date.now();
  // Read before the new record is saved, because a refusal has to put the previous one back.
  const earlier = User.getInstance().accountOrder;
  // The app may be closed before the answer comes.
  saveOrder({ isPaid: false, at });
  try {
    await pay(card);
    saveOrder({ isPaid: true, at });
  } catch (failure) {
    // A refusal means that this order doesn't exist. After other failures, such as a lost answer,
    // the order may have arrived, so the unpaid record stays.
    if (isRefusal(failure)) saveOrder(earlier);
    throw failure;
  }
}

/** What the person typed is their consent. */
const pay = (card: PayingCard) =>
  payOnce({
    // The whole request, with its signature, is built before the sending function is handed over.
    // A missing choice therefore throws before the order is sent.
    prepare: async () => {
      const request = await requestFor(card);
      return () => Services.defineCustomer.order(request);
    },
    // The answer is always empty.
    proofOf: () => true,
    leadsTo: Screens.defineCustomer.processInProgress,
    bankId: Banks.getBanks({ added: true }).find(({ cards }) => cards.some(({ pan }) => pan === card.pan))?.id,
  });

async function requestFor(paymentCardInfo: PayingCard): Promise<OrderRequest> {
  const { city, issueLocation, religions, job, depositType, branch, ...options } =
    User.getInstance().userDefinitionValues ?? {};
  const person = await fetchOndiraUserInfo();
  // The choices themselves are checked, not their codes, so a job with the id 0 still counts as
  // chosen.
  if (!person || !city || !issueLocation || !religions || !job || !depositType || !branch) {
    throw new Error('The choices are not complete');
  }
  return {
    authenticationInfo: await authenticationInfo(),
    createCustomerInfo: {
      birthLocationCode: city.item.code,
      birthLocationDomainCode: null,
      gradeCode: '',
      issueLocationCode: issueLocation.item.code,
      jobCode: job.item.jobTitleId,
      religionCode: religions.item.religionId,
    },
    inaugurateDepositInfo: {
      currency: Const.currency.IRR,
      depositBranchCode: branch.item.code,
      depositType: depositType.item.depositType,
    },
    activateContactInfo: { activate: Boolean(options.smsActivation) },
    registerCardInfo: {
      activate: Boolean(options.cardIssue),
      postalCode: person.postalCode,
      address: person.address,
    },
    paymentCardInfo,
    trackingCode: person.traceId,
  };
}
