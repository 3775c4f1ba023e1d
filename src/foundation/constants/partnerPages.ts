/** What the partners' pages and the app say to each other. */
export const partnerPages = {
  /** The messages that the support assistant's page and the app exchange. */
  tirvo: {
    actions: {
      contactList: 'contactList',
      bankInfoById: 'bankInfoById',
      allBanksInfo: 'allBanksInfo',
      allBanksInfoInProgress: 'allBanksInfo_inProgress',
      allBanksInfoCompleted: 'allBanksInfo_completed',
      getDeposits: 'getDeposits',
      navigatePreviewTransfer: 'navigatePreviewTransfer',
      navigateDepositCardStatementListScreen: 'navigateDepositCardStatementListScreen',
      navigateKartablReport: 'navigateKartablReport',
      getMicrophonePermission: 'getMicrophonePermission',
      getFavoriteTransfers: 'getFavoriteTransfers',
    },
    status: { success: 'SUCCESS', failed: 'FAILED' },
  },
  widgetAction: {
    close: 'CLOSE',
    help: 'OPEN_HELP',
    download: 'DOWNLOAD_IMAGE',
    OTP: 'OTP',
    startListening: 'START_OTP',
    stopListening: 'STOP_OTP',
    back: 'BACK_PRESSED',
    config: 'APP_CONFIG',
  },
} as const;
