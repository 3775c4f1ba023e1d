/*
 * Signs a user up at the partner bank with user name and password, then lets them add that bank to
 * the app. Signing up stores the login with a new session and, depending on a switch, sends a
 * code, adds the bank at once or does neither. The other two steps need that session: one sends a
 * code, the other takes it and adds the bank. Every route asks the partner bank first.
 */
import type { ChannelAnswer, CustomerSignUpAnswer } from '@/services/operations/defineCustomer';
import { bankById, partnerBankId } from '../country/banks';
import { letIn } from '../letIn';
import { newToken } from '../logins';
import { mobileAtBanks } from '../mobileNumbers';
import { askPartnerBank, authenticationInfo, partnerCustomers } from '../partnerCustomers';
import type { User } from '../State';
import type { Api, Sandbox } from '../wire/Api';
import { list, matching, optional, record, text, whole } from '../wire/fields';
import { Refusal } from '../wire/Refusal';

/** The partner bank's own services, in which its customers log in with user name and password. */
const channels: ChannelAnswer[] = [
  { id: 1, name: 'INTERNET_BANKING', title: 'اینترنت بانک' },
  { id: 2, name: 'MOBILE_BANKING', title: 'همراه بانک' },
  { id: 3, name: 'MOBILE_WEB', title: 'همراه بانک (وب)' },
  { id: 4, name: 'ZEF', title: 'Zef' },
  { id: 5, name: 'TELEPHONE_BANKING', title: 'تلفن بانک' },
];

/**
 * The lookaheads demand a small letter and a digit somewhere; the rest sets 5 to 30 letters,
 * digits, underscores, dots or hyphens. "user.90" fits, "User" doesn't.
 */
const username = matching(/^(?=.*[a-z])(?=.*\d)[\w.-]{5,30}$/);
/**
 * Needs a small letter, a capital, a digit and one character that is none of these, in 8 to 50
 * characters.
 */
const password = matching(/^(?=.*[a-z])(?=.*[A-Z])(?=.*\d)(?=.*[^a-zA-Z\d]).{8,50}$/);

/** User name and password for the partner bank's own services, and the code with which they add the bank to the app. */
export function bankLogins(api: Api, sandbox: Sandbox) {
  const { state, tickets, switches } = sandbox;
  const { assureIdentity, stateOf, usernameOf } = partnerCustomers(sandbox);

  api.user('GET /api/bank/:bankId/general/customer/signup/availableChannels', {}, async (call) => {
    await askPartnerBank(api, call);
    return { channels };
  });

  // Sending and using a code must build the same text. It names the person, so each user's codes
  // are filed apart.
  const purposeOf = ({ nationalId }: User) => `login of ${nationalId} at the partner bank`;
  // Prefers the mobile number stored at sign-up and falls back on the one that the banks know.
  const sendTicket = (user: User) =>
    tickets.send(purposeOf(user), {
      to: state.bankLogins[user.nationalId]?.mobile ?? mobileAtBanks(user),
      isFor: 'payment',
      text: `بانک ${bankById(partnerBankId)!.name}\nافزودن بانک به Zef`,
      length: 6,
      endsEarlier: true,
    });

  api.user(
    'POST /api/bank/:bankId/enrollment/customer/definition/signup',
    {
      sealed: 'both',
      fields: {
        authenticationInfo,
        username,
        password,
        channelList: optional(list(record({ id: whole }))),
        trackingCode: text,
      },
    },
    async (call): Promise<CustomerSignUpAnswer> => {
      const bank = await askPartnerBank(api, call);
      const { user, data } = call;
      const { traceId } = assureIdentity(user, data.authenticationInfo);
      if (data.trackingCode !== traceId) throw new Refusal('InvalidDigitalSignatureException');
      const own = usernameOf(user);
      // Somebody who has a user name already may only repeat that name; somebody without one must
      // be in the state SIGN_UP.
      if (own ? own !== data.username : stateOf(user) !== 'SIGN_UP') {
        throw new Refusal('InvalidCustomerStateException');
      }
      // The user is left out of the comparison, or repeating one's own name would count as a
      // duplicate.
      const isTaken = state.users.some((other) => other !== user && usernameOf(other) === data.username);
      if (isTaken) throw new Refusal('DuplicateEntityException');

      // Nothing here ever asks for the password, so it isn't kept.
      const session = newToken();
      // Stored after the last refusal, so a failed sign-up leaves an earlier login as it was. A
      // new entry replaces the old session, which assureSession then refuses. It must also precede
      // sendTicket, which reads the mobile number from it.
      state.bankLogins[user.nationalId] = {
        username: data.username,
        session,
        mobile: data.authenticationInfo.rawData,
      };
      const loginTicketRequired = switches.now.signUpAnswer === 'ticket';
      const bankAdded = switches.now.signUpAnswer === 'added';
      if (loginTicketRequired) sendTicket(user);
      if (bankAdded) letIn(state, user, bank);
      const affectedChannels = (data.channelList ?? channels).map(({ id }) => ({ id }));
      // Uses the name read before this sign-up: a new customer gets an empty list, a returning one
      // the channels they chose, or all of them if they sent no list.
      return { loginTicketRequired, bankAdded, session, affectedChannels: own ? affectedChannels : [] };
    },
  );

  const assureSession = ({ nationalId }: User, session: string) => {
    // A user who never signed up has no entry, and undefined differs from any session text, so
    // they are refused too.
    if (state.bankLogins[nationalId]?.session !== session) throw new Refusal('InvalidTicketException');
  };

  api.user(
    'POST /api/bank/:bankId/otp/generate-login-ticket',
    { sealed: 'request', fields: { session: text, ticketServiceType: matching(/^LOGIN$/) } },
    async (call) => {
      await askPartnerBank(api, call);
      assureSession(call.user, call.data.session);
      sendTicket(call.user);
    },
  );

  api.user(
    'POST /api/bank/:bankId/enrollment/customer/definition/complete-bank-activation',
    { sealed: 'request', fields: { session: text, ticket: text } },
    async (call) => {
      const bank = await askPartnerBank(api, call);
      const { user, data } = call;
      // Checked before the code is used, so a request with an old session never gets as far as the
      // ticket.
      assureSession(user, data.session);
      tickets.use(purposeOf(user), data.ticket);
      letIn(state, user, bank);
    },
  );
}
