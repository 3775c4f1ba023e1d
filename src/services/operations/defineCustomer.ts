import { encryptedAnswer, encryptedRequest, get, post } from '../endpoint';
import { ask, atQuv, send } from '../operation';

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

export const defineCustomer = {
  getState: send<object>(atQuv(defineCustomerEndpoints.getState)),
  order: send<object>(atQuv(defineCustomerEndpoints.order)),
  signUp: send<object>(atQuv(defineCustomerEndpoints.signUp)),
  oAuthOtp: send<object>(atQuv(defineCustomerEndpoints.oAuthOtp)),
  completeBankActivation: send<object>(atQuv(defineCustomerEndpoints.addBankToOAuth)),
  paymentPreview: ask<void, { serviceId: number | string }>(atQuv(defineCustomerEndpoints.paymentPreview)),
  general: {
    religions: send<object>(atQuv(defineCustomerEndpoints.religions)),
    jobs: send<object>(atQuv(defineCustomerEndpoints.jobs)),
    issueLocation: send<object>(atQuv(defineCustomerEndpoints.issueLocation)),
    educationGrade: send<object>(atQuv(defineCustomerEndpoints.educationGrade)),
    definitionCommissionPreview: send<object>(atQuv(defineCustomerEndpoints.definitionCommissionPreview)),
    cities: send<object>(atQuv(defineCustomerEndpoints.cities)),
    branches: send<object>(atQuv(defineCustomerEndpoints.branches)),
    birthCertificateDomain: send<object>(atQuv(defineCustomerEndpoints.birthCertificateDomain)),
    availableChannels: ask<void>(atQuv(defineCustomerEndpoints.availableChannels)),
    depositTypes: ask<void>(atQuv(defineCustomerEndpoints.depositTypes)),
  },
};
