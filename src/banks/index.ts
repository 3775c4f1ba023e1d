export { EmptyBank } from './EmptyBank';
export { AddedBanksWidget } from './row/AddedBanksWidget';
export { getAddedBanks } from './synchronising/getAddedBanks';
