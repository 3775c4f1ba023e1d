export { EmptyBank } from './EmptyBank';
export { BankListModal } from './adding/BankListModal';
export { MainErrorView } from './all/MainErrorView';
export { AddedBanksWidget } from './row/AddedBanksWidget';
export { loadNewBank } from './synchronising/BankDeepLinkSync';
export { asyncUpdateBanksAndDeposit } from './synchronising/asyncUpdateBanksAndDeposit';
export { getAddedBanks, getAllBankPromise } from './synchronising/getAddedBanks';
