/** What the server answers, field by field as the app reads it. */

export interface LoginRequest {
  timestamp: number;
  ssn: string;
  signature: string;
  deviceUniqueId: string;
}

export interface LoginResponse {
  token: string;
  name: string;
  uniqueId: string;
  ssn: string;
  referralCode: string;
  mobile: string;
  isNotificationTokenValid: boolean;
}

export interface SignupTokenAnswer {
  signupToken: string;
  isNewUser: boolean;
  mobileNumberChangeRequired: boolean;
  previousMobileNumber?: string;
}

export interface DeviceAnswer {
  id: number | string;
  deviceModel?: string;
  platformOS?: string;
  lastLoginTime?: number | string;
  currentDevice?: boolean;
}

export interface BankAnswer {
  id: number;
  name: string;
  swiftCode: string;
  depositNumberFormat?: string;
  ticketLength?: number;
  ticketTtl?: number;
  active?: boolean;
  authorizationMethod?: string;
}

export interface UserBankAnswer {
  id: number;
  refreshTokenIsValid: boolean;
}

export interface BalancesAnswer {
  totalBalance: number;
  withdrawalBalance: number;
  blockedBalance: number;
  currency: string;
}

export interface CardAnswer {
  pan: string;
  depositNumber: string;
  firstname?: string;
  lastname?: string;
  expireDate?: string;
  status?: string;
  cardActions?: string[];
}

export interface DepositAnswer {
  id: number;
  depositNumber: string;
  iban?: string;
  nickname?: string;
  enabled?: boolean;
  status?: string;
  /** Whether the owner can draw on it alone. */
  withdrawType?: string;
  depositGroupType?: string;
  referenceCif?: string;
  referenceCustomerCif?: string;
  referenceCustomerName?: string;
  balances?: BalancesAnswer;
  cards?: CardAnswer[];
}

/** A deposit that can be paid from. */
export interface SourceDepositDto extends Omit<DepositAnswer, 'id'> {
  depositId: number;
}

/** A part of the recommended sources: what one bank offers, or the user's credit lines, wallets or gateways. */
export interface SmartSourceStreamEvent {
  bankId?: number;
  exceptionOccurred?: boolean;
  sourceDepositResponseDto?: {
    sourceDeposits?: SourceDepositDto[];
    mavolinCredits?: { companyId: number; companyName: string; availableCredit: number }[];
    wallets?: { walletType: string; balance: number }[];
    paymentGateways?: string[];
  };
}

/** A part of the balances' stream: one bank's, one that failed, or the credit lines. */
export interface BalancePart {
  bankId?: number;
  bankDeposits?: { addedDepositDtoList?: DepositAnswer[]; balances?: BalancesAnswer };
  allBanksBalances?: BalancesAnswer;
  mavolinCredits?: { companyId: number; availableCredit: number }[];
  exceptionOccurred?: boolean;
  exceptionParam?: { errorCode?: string };
}

export interface CompanyAnswer {
  id: number;
  name: string;
  logo: string;
  profileColor: string;
  darkLogo: string;
  withdrawEnabled: boolean;
  withdrawCommissionFactor: number;
  darkProfileColor: string;
}

/** The owner of an account that somebody asks for. */
export interface OwnerAnswer {
  firstname?: string;
  lastname?: string;
  depositNumber?: string;
  iban?: string;
}

export interface ContactValue {
  depositNumber?: string;
  iban?: string;
  pan?: string;
}

/** One name of the address book with its numbers. */
export interface ContactAnswer {
  id: number;
  name: string;
  contactsInfo?: { id: number; title?: string; bankId?: number; valueDto: ContactValue }[];
}

export interface ContactInfoRequest {
  title: string;
  valueDto: ContactValue;
  bankId: number | null;
}

/** By the kind of transfer, in the order in which they are offered. */
export type TransferPreviewAnswer = Record<
  string,
  {
    supported: boolean;
    previewDetailDto?: { commissionAmount?: number; estimatedSettlementDate?: string; instantSettlement?: boolean };
  } | null
>;

export interface TransferAnswer {
  trackingNumber?: string;
  [field: string]: unknown;
}

export interface UpdateInfoAnswer {
  needForUpdate: boolean;
  forceUpdate: boolean;
  currentApplicationVersion: string;
  updateLink?: string;
}
