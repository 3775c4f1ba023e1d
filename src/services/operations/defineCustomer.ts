/*
 * Opens an account for a new customer at one bank, signs them up there and adds that bank to the
 * app. The state inquiry, the order and the sign-up carry the same signed identity. The sign-up
 * answer has a `session`, and the two calls that ask for a code and complete the activation need
 * one, so they come after it. The lists under `general` supply the choices for the order, and the
 * commission preview takes the same kinds of parts as the order.
 */
import { encryptedAnswer, encryptedRequest, get, post } from '../endpoint';
import { ask, atQuv, send } from '../operation';
import type { PageRequest, RialText } from './shared';

/**
 * Every address has exactly one placeholder, which `atQuv` fills with the bank's id. With an id of
 * 9, "/api/bank/{0}/general/cities" becomes "/api/bank/9/general/cities". A second placeholder
 * would get no value there. Requests that carry identity, card data, a password or a session are
 * encrypted, and of the answers only that of the sign-up is.
 */
export const defineCustomerEndpoints = {
  getState: post('/api/bank/{0}/enrollment/customer/definition/stateDetail', encryptedRequest),
  order: post('/api/bank/{0}/enrollment/customer/definition/order', encryptedRequest),
  signUp: post('/api/bank/{0}/enrollment/customer/definition/signup', encryptedRequest, encryptedAnswer),
  oAuthOtp: post('/api/bank/{0}/otp/generate-login-ticket', encryptedRequest),
  addBankToOAuth: post('/api/bank/{0}/enrollment/customer/definition/complete-bank-activation', encryptedRequest),
  religions: post('/api/bank/{0}/general/religions'),
  jobs: post('/api/bank/{0}/general/jobs'),
  issueLocation: post('/api/bank/{0}/general/issueLocations'),
  educationGrade: post('/api/bank/{0}/general/educationGrades'),
  definitionCommissionPreview: post('/api/bank/{0}/general/customer/definition/commissionPreview'),
  cities: post('/api/bank/{0}/general/cities'),
  branches: post('/api/bank/{0}/general/branches'),
  birthCertificateDomain: post('/api/bank/{0}/general/birthCertificateDomains'),
  availableChannels: get('/api/bank/{0}/general/customer/signup/availableChannels'),
  paymentPreview: get('/api/bank/{0}/general/customer/definition/paymentPreview'),
  depositTypes: get('/api/bank/{0}/general/customer/definition/depositTypes'),
};

/** The person's identity, signed by the face-verification kit. */
export interface AuthenticationInfo {
  /**
   * Has to be given even when there is no signature, as null.
   */
  digitalSignature: string | null;
  rawData: string;
}

interface Authenticated {
  authenticationInfo: AuthenticationInfo;
}

/**
 * What the state inquiry can answer about a customer.
 */
export type CustomerState =
  | 'CREATE_CUSTOMER'
  | 'INAUGURATE_DEPOSIT'
  | 'SIGN_UP'
  | 'RESET_PASSWORD'
  | 'INAUGURATE_DEPOSIT_IN_PROCESS';

/** The kinds of deposits that the bank opens. */
export type DepositTypeGroup =
  | 'JARI_ACCOUNT'
  | 'SPECIAL_LONG_ACCOUNT'
  | 'OTHERS'
  | 'EDARE_SHODE'
  | 'ANDOKHTE_ACCOUNT'
  | 'SPECIAL_SHORT_ACCOUNT'
  | 'PASANDAZ'
  | 'SHORT_ACCOUNT'
  | 'LONG_ACCOUNT';

interface NewDeposit {
  currency: 'IRR';
  depositBranchCode: string;
  depositType: DepositTypeGroup;
}

interface Activation {
  activate: boolean;
}
/**
 * The address and postal code are required by the type even when `activate` is false.
 */
type CardActivation = Activation & { postalCode: string; address: string };

/** The order to open an account. Its price is paid from a card. */
export interface OrderRequest extends Authenticated {
  createCustomerInfo: {
    birthLocationCode: string;
    birthLocationDomainCode: null;
    gradeCode: '';
    issueLocationCode: string;
    /**
     * Has the type of `jobTitleId` in the list of jobs, as `religionCode` below has that of
     * `religionId`. Both can be a number or a text, so compare them with care: 5 and "5" are not
     * equal under `===`.
     */
    jobCode: number | string;
    religionCode: number | string;
  };
  inaugurateDepositInfo: NewDeposit;
  activateContactInfo: Activation;
  registerCardInfo: CardActivation;
  paymentCardInfo: { pan: string; pin: string; cvv2: string; expireDate: string };
  trackingCode: string;
}

/**
 * Holds the same three parts as an order, but under other names: `inaugurateDepositInfo` there is
 * `inaugurateDepositInfoDto` here, and `activateContactInfo` is `activateContactDto`. An order
 * can't be passed on as it stands, its parts have to be copied over one by one.
 */
export interface CommissionPreviewRequest {
  /**
   * Any text is accepted here, so the compiler doesn't notice a value that is missing from
   * `CustomerState`.
   */
  customerState: string;
  inaugurateDepositInfoDto: NewDeposit;
  activateContactDto: Activation;
  registerCardInfoDto: CardActivation;
}

/** What the bank takes money for when it opens an account. */
export type CommissionDefineCustomer =
  | 'INITIAL_BALANCE_OF_DEPOSIT'
  | 'INAUGURATION_DEPOSIT_COMMISSION'
  | 'AUTHENTICATION_COMMISSION'
  | 'CONTACT_ACTIVATION_COMMISSION'
  | 'REGISTER_CARD_COMMISSION'
  | 'TOTAL';

/** What opening an account costs, by what it is for. */
export type Commissions = Partial<Record<CommissionDefineCustomer, { value: number | RialText }>>;

/** A service of the bank, such as its website, in which the customer can log in with the new password. */
export interface ChannelAnswer {
  /**
   * Affected channels in the sign-up answer come with this id alone, so names and titles have to
   * be looked up by it in the list of channels.
   */
  id: number;
  name: string;
  title: string;
}

export interface CustomerSignUpRequest extends Authenticated {
  username: string;
  password: string;
  /** Null if the app doesn't know the channels: then the bank takes all. */
  channelList: ChannelAnswer[] | null;
  /**
   * The field must be written out even if its value is undefined, while an order can't do without
   * a tracking code.
   */
  trackingCode: string | undefined;
}

export interface CustomerSignUpAnswer {
  /** To add the bank to the app, the customer needs a code that the bank sends. */
  loginTicketRequired: boolean;
  bankAdded: boolean;
  /**
   * Keep it until the activation is complete: asking for the code and sending the ticket both
   * require a session.
   */
  session: string;
  /** The channels that have the new password. */
  affectedChannels: Pick<ChannelAnswer, 'id'>[];
}

export interface CodeAndName {
  code: string;
  name: string;
}
export interface BranchAnswer extends CodeAndName {
  city: string;
  address: string;
}
export interface ReligionAnswer {
  religionId: number | string;
  religionName: string;
}
export interface JobAnswer {
  jobTitleId: number | string;
  jobTitleName: string;
}
export interface DepositTypeAnswer {
  depositType: DepositTypeGroup;
  depositTypeName: string;
  minimumApplicableAmount: number;
}

/**
 * `atQuv` runs once for each operation, when this module is loaded, so callers never pass the bank
 * for the address. The `bankId` of `oAuthOtp` is no exception: it is only part of the body and
 * doesn't change where the request goes. The objects in the last brackets name the lists of an
 * answer, and a new operation whose answer has lists must name them too, or it fails the type
 * check.
 */
export const DefineCustomerApi = {
  getState: send(atQuv(defineCustomerEndpoints.getState))<
    Authenticated,
    { customerStateInquiryDetail: { state: CustomerState; username?: string } }
  >(),
  order: send(atQuv(defineCustomerEndpoints.order))<OrderRequest, void>(),
  signUp: send(atQuv(defineCustomerEndpoints.signUp))<CustomerSignUpRequest, CustomerSignUpAnswer>({
    affectedChannels: [],
  }),
  oAuthOtp: send(atQuv(defineCustomerEndpoints.oAuthOtp))<
    { bankId: number; ticketServiceType: 'LOGIN'; session: string },
    void
  >(),
  completeBankActivation: send(atQuv(defineCustomerEndpoints.addBankToOAuth))<
    { session: string; ticket: string },
    void
  >(),
  paymentPreview: ask(atQuv(defineCustomerEndpoints.paymentPreview))<void, { serviceId?: number | string }>(),
  general: {
    religions: send(atQuv(defineCustomerEndpoints.religions))<
      Record<string, never>,
      { religionList: ReligionAnswer[] }
    >({ religionList: [] }),
    jobs: send(atQuv(defineCustomerEndpoints.jobs))<PageRequest, { jobTitleList: JobAnswer[] }>({ jobTitleList: [] }),
    issueLocation: send(atQuv(defineCustomerEndpoints.issueLocation))<
      PageRequest,
      { issueLocationDtoList: CodeAndName[] }
    >({ issueLocationDtoList: [] }),
    educationGrade: send(atQuv(defineCustomerEndpoints.educationGrade))<PageRequest, void>(),
    definitionCommissionPreview: send(atQuv(defineCustomerEndpoints.definitionCommissionPreview))<
      CommissionPreviewRequest,
      { commissions: Commissions }
    >(),
    cities: send(atQuv(defineCustomerEndpoints.cities))<PageRequest, { cityList: CodeAndName[] }>({ cityList: [] }),
    branches: send(atQuv(defineCustomerEndpoints.branches))<PageRequest, { branchList: BranchAnswer[] }>({
      branchList: [],
    }),
    birthCertificateDomain: send(atQuv(defineCustomerEndpoints.birthCertificateDomain))<
      PageRequest,
      { birthCertificateDomainList: CodeAndName[] }
    >({ birthCertificateDomainList: [] }),
    availableChannels: ask(atQuv(defineCustomerEndpoints.availableChannels))<void, { channels: ChannelAnswer[] }>({
      channels: [],
    }),
    depositTypes: ask(atQuv(defineCustomerEndpoints.depositTypes))<void, { depositTypeList: DepositTypeAnswer[] }>({
      depositTypeList: [],
    }),
  },
};
