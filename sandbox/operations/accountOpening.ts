/*
 * Takes a user through becoming a customer of the partner bank: the lists to choose from, the
 * price, a code for the paying card, and the order itself. Each route waits for `partnerBank`
 * before it does anything else. `costOf` sets the price for both the preview and the order, and
 * `pinPurpose` ties the code to one card and one total. The order makes its checks before money
 * moves, then adds the new deposit to the accounts and an entry to `accountOrders`. That entry
 * also counts the later inquiries about the state.
 */
import type { CommissionDefineCustomer } from '@/services/operations/defineCustomer';
import { branches, cities, depositTypes, issueLocations, jobs, prices, religions } from '../country/accountOpening';
import { bankById, partnerBankId } from '../country/banks';
import { newDeposits } from '../country/deposits';
import { mobileFrom } from '../country/numbers';
import { mobilesOf } from '../country/people';
import { available, cardStatus } from '../ledger';
import { mobileAtBanks } from '../mobileNumbers';
import { askPartnerBank, authenticationInfo, partnerCustomers } from '../partnerCustomers';
import type { Api, Sandbox } from '../wire/Api';
import { flag, matching, type Reader, record, text, whole } from '../wire/fields';
import { Refusal } from '../wire/Refusal';
import { pageOf } from './period';

const serviceId = 'QUV-ACCOUNT-OPENING';

const newDeposit = record({ depositBranchCode: text, depositType: text });
const option = record({ activate: flag });
/** The card that comes with the deposit, and where it is sent. Without a card no address is needed. */
const card =
  (postalCode: Reader<string>): Reader<{ activate: boolean }> =>
  (value) => {
    // The flag is read alone first, because it decides which fields are needed. If it is set, the
    // same value is read again, now with postal code and address.
    const wanted = option(value);
    return wanted.activate ? record({ activate: flag, postalCode, address: text })(value) : wanted;
  };
const page = { offset: whole, length: whole };

/** Opening an account at the partner bank from home. */
export function accountOpening(api: Api, sandbox: Sandbox) {
  const { state, ledger, tickets } = sandbox;
  const { assureIdentity, orderOf, stateOf, usernameOf } = partnerCustomers(sandbox);
  const partnerBank = (call: { request: { params: unknown } }) => askPartnerBank(api, call);

  api.user(
    'POST /api/bank/:bankId/enrollment/customer/definition/stateDetail',
    { sealed: 'request', fields: { authenticationInfo } },
    async (call) => {
      await partnerBank(call);
      const { user, data } = call;
      assureIdentity(user, data.authenticationInfo);
      const customerState = stateOf(user);
      if (customerState === 'INAUGURATE_DEPOSIT_IN_PROCESS') {
        // The bank has two ways to say this, and uses them by turns.
        const order = orderOf(user)!;
        // A new order starts at 0, so the first inquiry makes it 1 and gets the state, the second
        // makes it 2 and is refused, and the third gets the state again.
        order.inquiries += 1;
        if (order.inquiries % 2 === 0) throw new Refusal('ProcessInProgressException');
      }
      return { customerStateInquiryDetail: { state: customerState, username: usernameOf(user) } };
    },
  );

  const lists = {
    cities: { cityList: cities },
    issueLocations: { issueLocationDtoList: issueLocations },
    religions: { religionList: religions },
    jobs: { jobTitleList: jobs },
    branches: { branchList: branches },
  };
  for (const [path, answer] of Object.entries(lists)) {
    // The religions come without a page in the request, so the defaults below return that list
    // whole.
    const fields = path === 'religions' ? {} : page;
    api.user(`POST /api/bank/:bankId/general/${path}`, { fields }, async (call) => {
      await partnerBank(call);
      // What the app sent is spread last and replaces the defaults. An infinite length stands for
      // everything from the offset on.
      const wanted = { offset: 0, length: Infinity, ...call.data };
      // An answer holds its list under a name of its own. Going through the entries cuts the list
      // to the page and keeps that name.
      return Object.fromEntries(Object.entries(answer).map(([name, all]) => [name, pageOf<object>(all, wanted)]));
    });
  }

  api.user('GET /api/bank/:bankId/general/customer/definition/depositTypes', {}, async (call) => {
    await partnerBank(call);
    return { depositTypeList: depositTypes };
  });

  api.user(
    'POST /api/bank/:bankId/general/customer/definition/commissionPreview',
    {
      fields: {
        inaugurateDepositInfoDto: newDeposit,
        activateContactDto: option,
        // Letters are sent by a machine that reads Latin digits only.
        registerCardInfoDto: card(matching(/^\d{10}$/)),
      },
    },
    async (call) => {
      await partnerBank(call);
      const { inaugurateDepositInfoDto, activateContactDto, registerCardInfoDto } = call.data;
      return { commissions: costOf(inaugurateDepositInfoDto, activateContactDto, registerCardInfoDto) };
    },
  );

  api.user('GET /api/bank/:bankId/general/customer/definition/paymentPreview', {}, async (call) => {
    await partnerBank(call);
    return { serviceId };
  });

  // The code is sent and looked for under this text, so both routes must build it in the same way.
  // A code for 1000 rials is not found for 1001, nor for another card.
  const pinPurpose = (pan: string, amount: number) => `PIN of ${pan} for ${amount} to ${serviceId}`;

  api.user(
    'POST /api/bank/:bankId/otp/payment',
    {
      sealed: 'request',
      fields: {
        cardInfoDto: record({ pan: text }),
        amount: whole,
        paymentDetail: record({
          paymentServiceDetail: record({ paymentServiceId: matching(RegExp(`^${serviceId}$`)) }),
        }),
      },
    },
    async (call) => {
      const bank = await partnerBank(call);
      const { pan } = call.data.cardInfoDto;
      // This is the amount that the app names. The order looks for the code under the total it
      // works out itself, so a code asked for with a different amount doesn't pay for it.
      const { amount } = call.data;
      const owner = ledger.depositByPan(pan)?.customer;
      if (!owner) throw new Refusal('CardNotFoundException');
      // The owner of the card need not be the user who asks, nor use the app at all. Without a
      // user, the code goes to the first number that the country knows for the owner.
      const user = state.users.find(({ nationalId }) => nationalId === owner);
      tickets.send(pinPurpose(pan, amount), {
        // Knowing the number of another person's card must not be enough to pay with it.
        to: user ? mobileAtBanks(user) : mobileFrom(mobilesOf(owner)[0]!),
        isFor: 'payment',
        text: `بانک ${bank.name}\nافتتاح حساب، ${amount.toLocaleString('en')} ریال`,
        length: 6,
      });
    },
  );

  api.user(
    'POST /api/bank/:bankId/enrollment/customer/definition/order',
    {
      sealed: 'request',
      isPayment: 'with an empty answer',
      fields: {
        authenticationInfo,
        createCustomerInfo: record({
          birthLocationCode: oneOf(cities.map(({ code }) => code)),
          issueLocationCode: oneOf(issueLocations.map(({ code }) => code)),
          religionCode: oneOf(religions.map(({ religionId }) => religionId)),
          jobCode: oneOf(jobs.map(({ jobTitleId }) => jobTitleId)),
        }),
        inaugurateDepositInfo: newDeposit,
        activateContactInfo: option,
        registerCardInfo: card(text),
        paymentCardInfo: record({ pan: text, pin: text, cvv2: text, expireDate: text }),
        trackingCode: text,
      },
    },
    async (call) => {
      await partnerBank(call);
      const { user, data } = call;
      const { traceId } = assureIdentity(user, data.authenticationInfo);
      // The order has to name the trace id that `assureIdentity` returned for this user, so one
      // from another enrolment doesn't do.
      if (data.trackingCode !== traceId) throw new Refusal('InvalidDigitalSignatureException');
      // This comes before the look at the state, so that a second order is answered as being in
      // process and not as an invalid state.
      if (orderOf(user)) throw new Refusal('ProcessInProgressException');
      if (stateOf(user) !== 'CREATE_CUSTOMER') throw new Refusal('InvalidCustomerStateException');

      const { inaugurateDepositInfo, activateContactInfo, registerCardInfo } = data;
      // The price is worked out again from the choices in the order. No amount is taken from the
      // request.
      const cost = costOf(inaugurateDepositInfo, activateContactInfo, registerCardInfo);
      // By its type an amount can be a number or a text of digits, and `Number` makes a number of
      // both.
      const total = Number(cost.TOTAL.value);
      const { pan, pin, cvv2, expireDate } = data.paymentCardInfo;
      const payer = ledger.depositByPan(pan);
      const used = payer?.cards.find((each) => each.pan === pan);
      // An unknown card, a wrong cvv2 and a wrong date get the same refusal, so the answer doesn't
      // tell which one it was. After this check `used` is certain to be a card of the payer.
      if (!payer || used?.cvv2 !== cvv2 || used.expires !== expireDate) {
        throw new Refusal('InvalidPaymentInformationException');
      }
      if (cardStatus(used) !== 'OK') throw new Refusal('InvalidCardStatusException');
      // The code is only looked up here and marked as used later, inside `move`. An order that
      // fails for lack of money therefore leaves it unmarked.
      const proof = findPin(pinPurpose(pan, total), pin);
      if (available(payer) < total) throw new Refusal('InsufficientFundException');

      // The bank takes everything at once, and puts the first money on the new deposit.
      const bank = bankById(partnerBankId)!;
      const till = ledger.till(`بانک ${bank.name}`);
      const description = 'افتتاح حساب';
      // Up to here no money has moved. The payer is charged the whole total in one movement, so
      // the statement shows a single purchase.
      ledger.move(
        { from: payer, to: till, amount: total, fromPan: pan, kind: 'PURCHASE', category: 22, description },
        () => (proof.isUsed = true),
      );
      // The deposit starts empty and gets its first money through `move` below. A balance set here
      // would be money from nowhere, and the sum of all balances would change. A card that comes
      // with it is new, so `cardStatus` calls it inactive until its first PIN is set.
      const plan = {
        group: inaugurateDepositInfo.depositType,
        balance: [0, 0] as [number, number],
        cards: registerCardInfo.activate ? [{ isNew: true }] : [],
      };
      // One plan gives one deposit. The ids come from the counter that the ledger also uses for
      // tills and entries, so they don't collide.
      const [deposit] = newDeposits(user.nationalId, bank, () => ++state.lastId, [plan]);
      state.accounts.push(deposit!);
      const amount = Number(cost.INITIAL_BALANCE_OF_DEPOSIT.value);
      // The first money is one part of the total that the till has just received; the commissions
      // stay there.
      ledger.move({ from: till, to: deposit!, amount, kind: 'OTHER', category: 24, description });
      // The order is noted last, after both movements, so a refusal in one of them leaves no order
      // behind.
      state.accountOrders.push({ nationalId: user.nationalId, at: Date.now(), inquiries: 0 });
    },
  );

  // A wrong code is reported like wrong card details. Other errors, such as the block after too
  // many guesses, go on unchanged.
  function findPin(purpose: string, pin: string) {
    try {
      return tickets.find(purpose, pin);
    } catch (error) {
      const isWrong = error instanceof Refusal && error.errorCode === 'InvalidTicketException';
      throw isWrong ? new Refusal('InvalidPaymentInformationException') : error;
    }
  }
}

/** A code from one of the bank's lists. */
const oneOf =
  <Code>(codes: Code[]) =>
  (value: unknown): Code => {
    // `includes` compares strictly, so the text "3" is not taken for the number 3. That is what
    // makes the cast right.
    if (codes.includes(value as Code)) return value as Code;
    throw new Refusal('ValidationException');
  };

function costOf(
  { depositBranchCode, depositType }: { depositBranchCode: string; depositType: string },
  messages: { activate: boolean },
  ownCard: { activate: boolean },
): Record<CommissionDefineCustomer, { value: number | `${number}` }> {
  const type = depositTypes.find((each) => each.depositType === depositType);
  // An unknown kind of deposit or branch is refused before anything is priced, so neither a
  // preview nor an order can go on with it.
  if (!type || !branches.some(({ code }) => code === depositBranchCode)) throw new Refusal('ValidationException');
  const initial = type.minimumApplicableAmount;
  // What was not chosen costs 0 and still has its line in the answer. The prices stay numbers here
  // because the total adds them up; with texts, plus would join the digits: 5 and "3" would give
  // "53".
  const forMessages = messages.activate ? prices.messages : 0;
  const forCard = ownCard.activate ? prices.card : 0;
  // Some amounts are texts, as the bank writes them.
  return {
    INITIAL_BALANCE_OF_DEPOSIT: { value: initial },
    INAUGURATION_DEPOSIT_COMMISSION: { value: `${prices.opening}` },
    AUTHENTICATION_COMMISSION: { value: prices.identity },
    CONTACT_ACTIVATION_COMMISSION: { value: `${forMessages}` },
    REGISTER_CARD_COMMISSION: { value: forCard },
    TOTAL: { value: initial + prices.opening + prices.identity + forMessages + forCard },
  };
}
