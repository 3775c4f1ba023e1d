export { EmptyBank } from './EmptyBank';
export { BankListModal } from './adding/BankListModal';
export { AddedBanksWidget } from './row/AddedBanksWidget';
export { loadNewBank } from './synchronising/BankDeepLinkSync';
export { asyncUpdateBanksAndDeposit } from './synchronising/asyncUpdateBanksAndDeposit';
export { getAddedBanks } from './synchronising/getAddedBanks';
