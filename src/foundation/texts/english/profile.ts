/*
 * The English texts for the profile screen and its menu, typed against the Persian table so that
 * groups cannot be left out.
 */
import type { English } from '../TranslationTable';
import type { profile as persian } from '../persian/profile';

/**
 * The added type makes settings a required text. bottomTextPrefix and bottomTextPostfix are two
 * parts of one line, so they must be translated together.
 */
export const profile: English<typeof persian> & { profileScreen: { moreOptions: { settings: string } } } = {
  profileScreen: {
    moreOptions: {
      onlineSupport: 'Online Support',
      transactionReport: 'Transactions Report',
      infoManagement: 'Manage Information',
      checkForUpdate: 'Check for Updates',
      aboutUs: 'About Us',
      referralCode: 'Referral Code',
      logout: 'Log Out',
      settings: 'Settings',
    },
    bottomTextPrefix: 'Implemented with',
    bottomTextPostfix: 'by Peloz',
    comingSoon: 'Coming Soon',
    clickAgainToExitApp: 'Press back again to exit',
    loadingWebViewError: 'The page did not open. Please try again',
    exitFormUserAccountConfirm:
      'Logging out deactivates all your banks. To come back you will need your national ID and mobile number',
  },
};
