/*
 * Gives tests the identifiers of the main screen as a tree that follows its widgets. Each string
 * is made by id() at load, so 'walletId' stays as it is in mocked mode and on iOS, and becomes
 * 'android:id/walletId' elsewhere. The path through the tree does not enter the string, so equal
 * names in two branches give equal identifiers.
 */
import { id } from './id';

/**
 * skeletonViewId stands under both the banks and the favorite transactions widget, so a test must
 * search within the widget to tell them apart. The pie chart carries totalAssetWidgetId, as its
 * group has no id of its own. creditBtn.id2 is a bare string beside id, not a nested object.
 */
export const mainScreen = {
  id: id('mainScreenId'),
  topBar: {
    id: id('topBarId'),
    endButton: { id: id('supportButtonId') },
  },
  scrollView: {
    id: id('scrollViewId'),
    tourGuide: {
      id: id('tourGuideScrollViewId'),
      finishButton: { id: id('finishButtonTourGuideScrollViewId') },
    },
    bannersWidget: {
      id: id('bannersWidgetId'),
      bannerList: {
        bannerItem: { id: id('bannerItemId') },
      },
    },
    addedBanksWidget: {
      id: id('addedBanksWidgetId'),
      buttonText: { id: id('buttonTextBanksWidgetId') },
      skeletonView: { id: id('skeletonViewId') },
      itemList: {
        id: id('itemListId'),
        bankItem: { id: id('bankItemId') },
      },
      plusTile: { id: id('plusTileId') },
    },
    emptyBanks: {
      id: id('emptyBanksId'),
      addBank: { id: id('addBankId') },
    },
    favoriteTransactionWidget: {
      id: id('favoriteTransactionWidgetId'),
      skeletonView: { id: id('skeletonViewId') },
      header: {
        showAll: { id: id('showAllId') },
      },
      item: { id: id('favoriteTransactionWidgetItemId') },
      favoriteTransactionList: {
        id: id('favoriteTransactionListId'),
        favoriteTransactionItem: { id: id('favoriteTransactionItemId') },
        emptyTransactions: { id: id('emptyTransactionsId') },
      },
    },
    totalAssetWidget: {
      pieChart: { id: id('totalAssetWidgetId') },
    },
    hintModalMainScreen: {
      id: id('hintModalMainScreenId'),
      button: { id: id('buttonHintModalMainScreenId') },
    },
  },
  billWidget: {
    id: id('billWidgetId'),
    itemList: { id: id('BillItemListId') },
  },
  pfmWidget: { id: id('pfmWidgetId') },
  sorvanik: { id: id('sorvanikId') },
  wallet: { id: id('walletId') },
  recharge: { id: id('rechargeId') },
  internet: { id: id('internetId') },
  creditBtn: {
    id: id('creditBtnId'),
    id2: id('creditBtnId2'),
  },
  transferBtn: { id: id('transferBtnId') },
  pfmBtn: { id: id('pfmBtnId') },
  lastTransactionWidget: {
    id: id('mainScreenIdLastTransWidget'),
    allButton: { id: id('mainScreenIdLastTransWidgetAll') },
  },
};
