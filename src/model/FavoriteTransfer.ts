import type { FavoriteDestination, FavoriteSource } from '@/services';
import type { TransferTypeNames } from './Enumerations';

export interface FavoriteTransferBase {
  transferType?: TransferTypeNames;
  source: FavoriteSource;
  destination: FavoriteDestination;
  /** In rials, never negative. */
  amount?: number;
  /** "IRR" when absent. */
  currency?: string;
  reasonCode?: string | number;
  description?: string;
}

export interface FavoriteItemBase {
  id: number;
  title: string;
}

/** A transfer that the user saved to send it again. */
export interface FavoriteTransfer extends FavoriteItemBase {
  favoriteData: FavoriteTransferBase;
}
