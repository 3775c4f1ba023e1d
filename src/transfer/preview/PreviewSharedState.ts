import type { ButtonSpec } from '@/foundation';
import type { Amount } from '@/kit/Amount';
import type { ContactInfo, MyselfContactInfo } from '@/model/Contacts';
import type { TransferTypeNames } from '@/model/Enumerations';

export const PreviewConfirmScreenTypes = { TRANSFER: 'TRANSFER', CREDIT: 'CREDIT', WALLET: 'WALLET' } as const;

/** What a preview is opened with. */
export interface PreviewProps {
  type: keyof typeof PreviewConfirmScreenTypes;
  amount: Amount;
  source: MyselfContactInfo;
  destination: ContactInfo;
  /** The favourite transfer that is being run. */
  favoriteId?: number;
  /** Told the amount that was really sent. */
  updateSorvanikPayment?: (amount: Amount) => void;
  /** The screen to return to from the receipt. */
  rootComponentId?: string;
}

/** One side of a transfer, as the server identifies it. */
export interface TransferPartyInfo {
  bankId: number;
  value: { pan?: string | null; depositNumber?: string; iban?: string };
  /** The owner's name. */
  title: string;
}

/** The sides that are known so far. */
export interface TransferInfo {
  source?: TransferPartyInfo;
  destination?: TransferPartyInfo;
}

/** One kind of transfer that the server allows between two parties. */
export interface TransferTypeOption {
  type: TransferTypeNames;
  commissionAmount?: number;
  estimatedSettlementDate?: string;
  instantSettlement?: boolean;
}

/** What the parts of one preview know together. */
export interface PreviewSharedState {
  amount: Amount;
  transferInfo: TransferInfo | null;
  fetchingSource: boolean;
  fetchingSourceFailed: boolean;
  inquiryDestinationLoading: boolean;
  inquiryFailed: boolean;
  loadingTransferType: boolean;
  transferTypesFailed: boolean;
  transferTypeList: TransferTypeOption[];
  selectedTransferType: TransferTypeOption | null;
  footerButtons: ButtonSpec[];
  loading: boolean;
}

export const newPreviewState = (amount: Amount): PreviewSharedState => ({
  amount,
  transferInfo: null,
  fetchingSource: true,
  fetchingSourceFailed: false,
  inquiryDestinationLoading: false,
  inquiryFailed: false,
  loadingTransferType: true,
  transferTypesFailed: false,
  transferTypeList: [],
  selectedTransferType: null,
  footerButtons: [],
  loading: false,
});
