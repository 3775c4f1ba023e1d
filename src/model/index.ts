/** The stores and records that most features use. All others are taken from their own files. */
export { Balances } from './Balances';
export { Bank, type Card, type Deposit } from './Bank';
export { BANKS_INFO } from './BANKS_INFO';
export { Banks } from './Banks';
export { System } from './System';
export { User } from './User';
export type { FavoriteTransfer } from './FavoriteTransfer';
export { Favorites } from './Favorites';
