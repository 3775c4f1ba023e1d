import type { FavoriteDestinationDto, FavoriteSourceDto } from '@/services';
import type { TransferTypeNames } from './Enumerations';

export interface FavoriteTransferBase {
  transferType?: TransferTypeNames;
  source: FavoriteSourceDto;
  destination: FavoriteDestinationDto;
  /** In rials, never negative. */
  amount?: number;
  /** "IRR" when absent. */
  currency?: string;
  reasonCode?: string | number;
  description?: string;
}

/** A transfer that the user saved to send it again. */
export interface FavoriteTransfer {
  id: number;
  title: string;
  favoriteData: FavoriteTransferBase;
}
