import { encryptedAnswer, get, post } from '../endpoint';
import { ask, send } from '../operation';

export const creditEndpoints = {
  status: get('/api/credit/status'),
  companies: get('/api/credit/company/all?fetchLogo=true'),
  company: post('/api/credit/company'),
  withDraw: post('/api/credit/company/withdraw'),
  info: post('/api/credit/deposit/info'),
  companiesForPay: get('/api/credit/companies'),
  withdrawPreview: post('/api/credit/company/withdraw/preview'),
  getUserCreditUsageSummary: post('/api/credit/company/usage-summary'),
  generateOtp: {
    secret: post('/api/otp-data/secret', encryptedAnswer),
    transactions: get('/api/otp-data/transactions'),
  },
};

export interface CompanyAnswer {
  id: number;
  name: string;
  logo: string;
  profileColor: string;
  darkLogo: string;
  withdrawEnabled: boolean;
  withdrawCommissionFactor: number;
  darkProfileColor: string;
}

export const credit = {
  status: ask<void, { hasCreditWallet: boolean }>(creditEndpoints.status),
  companies: ask<{ fetchLogo: boolean } | undefined, { companyList: CompanyAnswer[] }>(creditEndpoints.companies),
  company: send<{ companyId: number }>(creditEndpoints.company),
  withDraw: send<{ companyId: number; amount: string }>(creditEndpoints.withDraw),
  companiesForPay: ask<void>(creditEndpoints.companiesForPay),
  withdrawPreview: send<{ companyId: number; amount: number | string }>(creditEndpoints.withdrawPreview),
  summeryReport: send<{ companyId: number; from: string; to: string }>(creditEndpoints.getUserCreditUsageSummary),
  info: send<{ companyId: number; depositId: number }>(creditEndpoints.info),
  generateOtp: {
    secret: send<object>(creditEndpoints.generateOtp.secret),
    transactions: ask<void>(creditEndpoints.generateOtp.transactions),
  },
};
