export { EmptyBank } from './EmptyBank';
export { BankListModal } from './adding/BankListModal';
export { loadNewBank } from './adding/openBankPage';
export { AddedBanksWidget } from './row/AddedBanksWidget';
export { getAddedBanks } from './synchronising/getAddedBanks';
