import type { FavoriteTransferBase } from '@/model/FavoriteTransfer';
import { Screens, navigateTo } from '@/shell';

/** One line of a receipt; one with neither value nor title is left out. */
export interface ReceiptInfoItem {
  label?: string;
  /** Numbers of payments and bills come as texts from one server, and as numbers from another one. */
  value?: string | number;
  /** Under the value: an owner's name, a fee. */
  title?: string;
  logo?: string;
}

/** One part of a batch payment. */
export interface BunchyReceipt {
  title: string;
  titleImage?: string;
  infoItems: ReceiptInfoItem[];
}

export interface ReceiptProps {
  infoItems: ReceiptInfoItem[];
  /** In rials; drawn without its sign. */
  amount?: number | null;
  date?: Date | number | string;
  /** The kind of payment: decides what is said about it. */
  receiptType?: string;
  /** Stands in place of the kind's name where nothing is said about success. */
  title?: string;
  bunchyReceipts?: BunchyReceipt[];
  /** What was left on the deposit. */
  balance?: number | null;
  /** What is saved of the transfer. Without it, the receipt doesn't offer to save it. */
  favoriteModel?: FavoriteTransferBase;
  /** The saved transfer that this one was sent from. */
  favoriteId?: number;
  repeatTransferTransaction?: (isMountedRef: { current: boolean }) => Promise<void>;
  /** Where closing leads: this screen, or the root of the stack, or the screen before. */
  rootComponentId?: string;
  isNavigatePop?: boolean;
}

/** Every payment ends on a receipt, and every report opens it. */
export const openReceipt = (props: ReceiptProps) => navigateTo({ screen: Screens.receipt, props });
