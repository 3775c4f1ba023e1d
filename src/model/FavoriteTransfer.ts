import type { SourceTypeNames, TransferTypeNames } from './Enumerations';

/** Where the money comes from: `pan` or `depositNumber`, as `type` says. */
export interface FavoriteSource {
  type?: SourceTypeNames;
  pan?: string | null;
  depositNumber?: string | null;
  bankId?: number;
}

/** Where it goes: `pan`, `depositNumber` or `iban`, as `type` says. */
export interface FavoriteDestination {
  type?: 'CARD' | 'DEPOSIT' | 'IBAN';
  pan?: string | null;
  depositNumber?: string | null;
  iban?: string | null;
  bankId?: number;
}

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

/** A transfer that the user saved to send it again. */
export interface FavoriteTransfer {
  id: number;
  title: string;
  favoriteData: FavoriteTransferBase;
}
