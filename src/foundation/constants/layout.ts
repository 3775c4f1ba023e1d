import { Screen } from '@/native';

/** Sizes in points, and the kinds and colours of what is drawn. */
export const layout = {
  topBarHeaderHeight: 70,
  topBarActionButtonWidth: 60,
  topBarIconSize: 25,
  topBarDefaultIconSize: 25,
  screenHeight: Screen.height,
  screenWidth: Screen.width,
  maxFontSize: 1.2,
  screenPaddingHorizontal: 15,
  barChartNormalHeight: 300,
  barChartMiniHeight: 50,
  cardDefaultRadius: 20,
  staticWidthChips: Screen.width / 3.8,
  buttonTypes: { primary: 'primary' },
  pie: {
    noBank: 'noBank',
    done: 'done',
    partial: 'partial',
    type: {
      bank: 'BANK',
      pfm: 'PFM',
      sorvanik: 'SORVANIK',
      creditSummery: 'CREDIT_SUMMERY',
      creditMain: 'CREDIT_MAIN',
    },
  },
  status: {
    color: { WAITING_OR_CREATED: 'yellow', APPROVED: 'green', CANCELLED: 'secondary', DENIED: 'red' },
    wallet: {
      color: {
        SUCCESSFUL: 'green',
        WAIT_FOR_ROLLBACK: 'yellow',
        WAIT_FOR_RETRY: 'yellow',
        ROLLED_BACK: 'secondary',
        WAIT_FOR_KARTABL_REGISTRATION: 'yellow',
        KARTABL_REGISTERED: 'green',
        FAILED: 'red',
      },
    },
  },
} as const;
