import type { FavoriteMobile, InternetPackage, MobileProvider, SimType } from '@/services';

/** The mobile number that something is bought for. */
export interface Line {
  phoneNumber: string;
  /** None if the number belongs to no known operator and the person has chosen none. */
  provider: MobileProvider | undefined;
  favoriteMobileId: FavoriteMobile['id'] | undefined;
  /** Known where it was asked for, or saved with the number. */
  simType: SimType | undefined;
}

/** A top-up of one kind, by the server's name for it: "normal" or "amazing". */
export interface TopUp extends Line {
  amount: number;
  rechargeType: string;
}

export interface PackagePurchase extends Line {
  amount: number;
  packageItem: InternetPackage;
}

/** What is bought. */
export type RechargeItems = TopUp | PackagePurchase;
