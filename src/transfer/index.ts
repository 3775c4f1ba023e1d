export { AddToFavorite } from './favorites/AddToFavorite';
export { DestinationPicker } from './destinations/DestinationPicker';
export type { PreviewProps } from './preview/PreviewConfirmScreen';
export type { PayingDeposit } from './send/TransferOrder';
