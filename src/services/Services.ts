import { bank } from './operations/bank';
import { banner } from './operations/banner';
import { bill } from './operations/bill';
import { card } from './operations/card';
import { contact } from './operations/contact';
import { credit } from './operations/credit';
import { defineCustomer } from './operations/defineCustomer';
import { deposit } from './operations/deposit';
import { favorite } from './operations/favorite';
import { kartabl } from './operations/kartabl';
import { notification } from './operations/notification';
import { pfm } from './operations/pfm';
import { recharge } from './operations/recharge';
import { settings } from './operations/settings';
import { signup } from './operations/signup';
import { sorvanik } from './operations/sorvanik';
import { thirdParty } from './operations/thirdParty';
import { transaction } from './operations/transaction';
import { transfer } from './operations/transfer';
import { user } from './operations/user';
import { wallet } from './operations/wallet';
import { widget } from './operations/widget';

/** All operations of the server, by group. */
export const Services = {
  signup,
  user,
  bank,
  deposit,
  card,
  kartabl,
  defineCustomer,
  settings,
  banner,
  favorite,
  transfer,
  contact,
  bill,
  transaction,
  pfm,
  credit,
  notification,
  sorvanik,
  widget,
  thirdParty,
  wallet,
  recharge,
};
