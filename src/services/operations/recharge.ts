import { get, post, remove } from '../endpoint';
import { ask, send } from '../operation';
import type { FromCredit, FromDeposit, FromWallet, PaymentSignature } from './shared';

export const rechargeEndpoints = {
  mobile: {
    suggestedAmounts: post('/api/mobile-recharge/suggested-amounts'),
  },
  internet: {
    packages: post('/api/mobile-recharge/internet-packages'),
  },
  favorite: {
    getFavoriteMobile: get('/api/favorite/mobile'),
    addFavoriteMobile: post('/api/favorite/mobile'),
    deleteFavoriteMobile: remove('/api/favorite/mobile/{0}'),
  },
  payment: {
    credit: post('/api/mobile-recharge/payment/mavolin'),
    wallet: post('/api/mobile-recharge/payment/wallet'),
    deposit: post('/api/mobile-recharge/payment/payment-service'),
  },
};

export const MobileProvider = {
  MCI: 'MCI',
  IRANCELL: 'IRANCELL',
  RIGHTEL: 'RIGHTEL',
  IRANCELL_DATA: 'IRANCELL_DATA',
} as const;
export type MobileProvider = keyof typeof MobileProvider;

export const SimType = { PERMANENT: 'PERMANENT', CREDIT: 'CREDIT' } as const;
export type SimType = keyof typeof SimType;

/** What is bought: one of two kinds of top-ups, or an internet package. */
export const MobileRechargeServiceType = {
  NORMAL: 'NORMAL',
  AMAZING: 'AMAZING',
  INTERNET_PACKAGE: 'INTERNET_PACKAGE',
} as const;
export type MobileRechargeServiceType = keyof typeof MobileRechargeServiceType;

export interface InternetPackage {
  code: string;
  name: string;
  amount: number;
  /** In days. */
  durationId: number;
  durationName: string;
  typeId: number;
  typeTitle: string;
}

export interface FavoriteMobile {
  id: number;
  title: string;
  mobile: string;
  provider?: MobileProvider;
  /** The kind of SIM card is either here or in `info`. */
  type?: SimType;
  info?: { type?: SimType };
}

/** A top-up, or an internet package with its code. */
export interface RechargeRequest extends PaymentSignature {
  mobileNumber: string;
  amount: number;
  portedToProvider: MobileProvider | undefined;
  internetPackageCode: string | undefined;
  serviceType: MobileRechargeServiceType;
}

export interface RechargeAnswer {
  /** If it is missing, the payment may still have been carried out. */
  traceNumber?: string;
}

export const RechargeApi = {
  payment: {
    credit: send(rechargeEndpoints.payment.credit)<RechargeRequest & FromCredit, RechargeAnswer>(),
    wallet: send(rechargeEndpoints.payment.wallet)<RechargeRequest & FromWallet, RechargeAnswer>(),
    deposit: send(rechargeEndpoints.payment.deposit)<RechargeRequest & FromDeposit, RechargeAnswer>(),
  },
  favoriteMobile: {
    get: ask(rechargeEndpoints.favorite.getFavoriteMobile)<void, { userMobileDtos: FavoriteMobile[] }>({
      userMobileDtos: [],
    }),
    add: send(rechargeEndpoints.favorite.addFavoriteMobile)<Omit<FavoriteMobile, 'id' | 'info'>, { id: number }>(),
    delete: ask(rechargeEndpoints.favorite.deleteFavoriteMobile)<{ id: number }, void>('id'),
  },
  /** The smallest amount, and lists of suggested ones for each kind of top-up ("normal", "amazing"). */
  mobileSuggestedAmounts: send(rechargeEndpoints.mobile.suggestedAmounts)<
    { provider: MobileProvider | undefined },
    { minimumAmount: number; [kind: string]: number | number[] }
  >(),
  internetPackages: send(rechargeEndpoints.internet.packages)<
    { provider: MobileProvider | undefined; simType?: SimType },
    { packages: InternetPackage[] }
  >({ packages: [] }),
};
