import { BankApi } from './operations/bank';
import { BannerApi } from './operations/banner';
import { BillApi } from './operations/bill';
import { CardApi } from './operations/card';
import { ContactApi } from './operations/contact';
import { CreditApi } from './operations/credit';
import { DefineCustomerApi } from './operations/defineCustomer';
import { DepositApi } from './operations/deposit';
import { FavoriteApi } from './operations/favorite';
import { KartablApi } from './operations/kartabl';
import { NotificationApi } from './operations/notification';
import { PFMApi } from './operations/pfm';
import { RechargeApi } from './operations/recharge';
import { SettingsApi } from './operations/settings';
import { SignupApi } from './operations/signup';
import { SorvanikApi } from './operations/sorvanik';
import { ThirdPartyApi } from './operations/thirdParty';
import { TransactionsApi } from './operations/transaction';
import { TransferApi } from './operations/transfer';
import { UserApi } from './operations/user';
import { WalletApi } from './operations/wallet';
import { WidgetApi } from './operations/widget';

/** All operations of the server, by group. */
export const Services = {
  signup: SignupApi,
  user: UserApi,
  bank: BankApi,
  deposit: DepositApi,
  card: CardApi,
  kartabl: KartablApi,
  defineCustomer: DefineCustomerApi,
  settings: SettingsApi,
  banner: BannerApi,
  favorite: FavoriteApi,
  transfer: TransferApi,
  contact: ContactApi,
  bill: BillApi,
  transaction: TransactionsApi,
  pfm: PFMApi,
  credit: CreditApi,
  notification: NotificationApi,
  sorvanik: SorvanikApi,
  widget: WidgetApi,
  thirdParty: ThirdPartyApi,
  wallet: WalletApi,
  recharge: RechargeApi,
};
