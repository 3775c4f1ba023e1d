/*
 * Supplies the English wording for the settings texts, with the same nesting as the Persian table.
 * The Persian module is imported as a type only, so it checks the keys here without being loaded
 * by this module.
 */
import type { English } from '../TranslationTable';
import type { settings as persian } from '../persian/settings';

/**
 * The type lets single texts be absent: `activeDevicesScreen` and `phoneEdit` are empty here,
 * although their Persian counterparts hold texts.
 */
export const settings: English<typeof persian> = {
  activeDevicesScreen: {},
  infoManagementScreen: {
    title: 'Manage Information',
    list: {
      myDeposits: 'My Accounts',
      savedDestinations: 'Saved Destinations',
      myBills: 'My Bills',
      frequentTransactions: 'Frequent Transfers',
    },
    smartScan: 'Smart Add',
    smartHintToggleTitle: "Got it, don't show this message again",
    smartScanHint:
      "Smart Add allows you to quickly add 'Card Number' and 'IBAN' from an image to your desired list. You can also take screenshots of information entered in other apps and add them here all at once.",
  },
  myDepositsScreen: {
    title: 'My Accounts',
    addBankButton: {
      title: 'Add Bank',
    },
    empty: {
      title: 'You have no accounts yet',
      subText: 'Tap "Add Bank" to see your accounts',
    },
  },
  myBillsScreen: {
    title: 'My Bills',
  },
  phoneEdit: {},
  setting: {
    display: {
      title: 'Display',
      light: 'Light',
      dark: 'Dark',
      systemDefault: 'Same as the Phone',
    },
  },
};
