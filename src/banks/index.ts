export { AddedBanksWidget } from './AddedBanksWidget';
export { addableBanks } from './BankListModal';
export { getAddedBanks } from './getAddedBanks';
export { onBankArrived } from './onBankArrived';
