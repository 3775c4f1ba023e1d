export { AddedBanksWidget } from './AddedBanksWidget';
export { getAddedBanks } from './getAddedBanks';
export { onBankArrived } from './onBankArrived';
