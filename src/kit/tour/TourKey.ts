import { StorageUtils } from '@/foundation';

/** The tours that the app knows. */
export const TourKey = {
  MAIN: 'main',
  CREDIT: 'credit',
  DEFINE_CUSTOMER_PREVIEW: 'defineCustomerPreview',
  DEFINE_CUSTOMER_SIGN_UP_USER: 'defineCustomerSignUpUser',
  DEFINE_CUSTOMER_SIGN_UP_PASSWORD: 'defineCustomerSignUpPassword',
} as const;
export type TourKey = (typeof TourKey)[keyof typeof TourKey];

const startsByItself = (tour: TourKey) => tour === TourKey.MAIN || tour === TourKey.CREDIT;

/** Remembers that the person has seen a tour, so that it doesn't start by itself again. */
export async function onFinishedTourGuideButtonPress(
  tour: TourKey,
  storageKey: string,
  value: boolean,
  completion?: () => void,
) {
  if (!startsByItself(tour)) return;
  try {
    await StorageUtils.setItem(storageKey, String(value));
  } catch {
    return;
  }
  completion?.();
}
