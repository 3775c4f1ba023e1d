export { AddedBanksWidget } from './AddedBanksWidget';
export { getAddedBanks } from './getAddedBanks';
