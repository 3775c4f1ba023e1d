import { bankEndpoints } from './operations/bank';
import { bannerEndpoints } from './operations/banner';
import { billEndpoints } from './operations/bill';
import { cardEndpoints } from './operations/card';
import { contactEndpoints } from './operations/contact';
import { creditEndpoints } from './operations/credit';
import { defineCustomerEndpoints } from './operations/defineCustomer';
import { depositEndpoints } from './operations/deposit';
import { favoriteEndpoints } from './operations/favorite';
import { kartablEndpoints } from './operations/kartabl';
import { notificationEndpoints } from './operations/notification';
import { pfmEndpoints } from './operations/pfm';
import { rechargeEndpoints } from './operations/recharge';
import { settingsEndpoints } from './operations/settings';
import { signupEndpoints } from './operations/signup';
import { sorvanikEndpoints } from './operations/sorvanik';
import { thirdPartyEndpoints } from './operations/thirdParty';
import { transactionEndpoints } from './operations/transaction';
import { transferEndpoints } from './operations/transfer';
import { userEndpoints } from './operations/user';
import { walletEndpoints } from './operations/wallet';
import { widgetEndpoints } from './operations/widget';

/**
 * The addresses of all server operations, by group and name. The app doesn't read them here: they are for builds
 * against mocked services.
 */
export const ApiMapping = {
  signup: signupEndpoints,
  user: userEndpoints,
  bank: bankEndpoints,
  deposit: depositEndpoints,
  card: cardEndpoints,
  kartabl: kartablEndpoints,
  defineCustomer: defineCustomerEndpoints,
  settings: settingsEndpoints,
  banner: bannerEndpoints,
  onlineChat: { url: '/chat/support.html' },
  favorite: favoriteEndpoints,
  transfer: transferEndpoints,
  contact: contactEndpoints,
  bill: billEndpoints,
  transaction: transactionEndpoints,
  pfm: pfmEndpoints,
  credit: creditEndpoints,
  sorvanik: sorvanikEndpoints,
  notification: notificationEndpoints,
  widget: widgetEndpoints,
  clients: thirdPartyEndpoints,
  wallet: walletEndpoints,
  recharge: rechargeEndpoints,
};
