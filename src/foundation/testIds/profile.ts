/*
 * Test identifiers for a referral code modal and the active devices list, fixed at load.
 */
import { id } from './id';

export const referralCodeInputModal = {
  noReferralCodeButton: { id: id('noReferralCodeButtonId') },
};

export const activeDevicesScreen = {
  card: { id: id('activeDeviceCard') },
  removeButton: { id: id('activeDeviceRemoveButton') },
};
