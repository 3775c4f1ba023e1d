/*
 * Puts the names of the three ways to pay a mobile recharge beside the operators' pictures.
 */
import { Images } from '../Images';

export const topUps = {
  recharge: {
    mobileRechargeWithMavolin: 'MOBILE_RECHARGE_WITH_MAVOLIN',
    mobileRechargeWithWallet: 'MOBILE_RECHARGE_WITH_WALLET',
    mobileRechargeWithDeposit: 'MOBILE_RECHARGE_WITH_PAYMENT_SERVICE',
  },
  operatorPrefix: Images.mobileOperators,
} as const;
