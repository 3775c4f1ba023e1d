/*
 * Gives the bank screens one tree of test ids, made by calling `id` for each entry when the module
 * loads. The tree follows the nesting of the interface: the detail screen with its cards and
 * deposits, then the chart, the added banks, the empty view and the modals. Whoever imports
 * `bankScreen` gets the same object, so a write to it would be seen everywhere. Code that reads an
 * id depends on the path of keys, while the value depends on the text given to `id`; either can be
 * changed without the other.
 */
import { id } from './id';

/**
 * Several names occur more than once. The card and deposit lists share `activeId`, `balanceId` and
 * `moreButtonId`, and both top bars are `topBarId`, so a search by such a name needs its
 * surroundings too. In the nickname modal of the deposits, `nicknameInput` and `textInput` even
 * have the same name. The two amount views, in contrast, carry a prefix, as in
 * `amountChartAmountTextId` and `addedBanksAmountTextId`. Mind the form as well: `depositList` has
 * no `id` but a `flatListId` directly, and keys can differ from names, as `startButton` does from
 * `refreshButtonId`.
 */
export const bankScreen = {
  id: id('bankScreenId'),
  bankDetailScreen: {
    id: id('bankDetailScreenId'),
    screenView: {
      id: id('screenViewId'),
      topBar: {
        id: id('topBarId'),
        startButton: { id: id('startActionButtonId') },
        endButton: { id: id('endActionButtonId') },
      },
    },
    cardsTab: { id: id('cardsTabId') },
    depositsTab: { id: id('depositsTabId') },
    depositAndCardListParent: {
      id: id('depositAndCardListParentId'),
      active: { id: id('activeId') },
      notActive: { id: id('notActiveId') },
      activationInnerView: { id: id('activationInnerViewId') },
    },
    cardList: {
      id: id('cardFlatListId'),
      activeState: {
        active: { id: id('activeId') },
        notActive: { id: id('notActiveId') },
      },
      balance: { id: id('balanceId') },
      moreButton: { id: id('moreButtonId') },
      cardCardPress: { id: id('cardCardPressId') },
      nicknameModal: {
        id: id('nicknameModalId'),
        nicknameInput: { id: id('nicknameInputId') },
        submitButton: { id: id('submitButtonId') },
      },
    },
    depositList: {
      flatListId: id('flatListId'),
      activeState: {
        active: { id: id('activeId') },
        notActive: { id: id('notActiveId') },
      },
      balance: { id: id('balanceId') },
      moreButton: { id: id('moreButtonId') },
      depositCardPress: { id: id('depositCardPressId') },
      collapsibleAreaPress: { id: id('collapsibleAreaPressId') },
      nicknameModal: {
        id: id('nicknameModalId'),
        nicknameInput: { id: id('nicknameInputId') },
        submitButton: { id: id('submitButtonId') },
        textInput: { id: id('nicknameInputId') },
      },
      informationModal: {
        seeTransactions: { id: id('seeTransactionsId') },
        activationDeposit: { id: id('activationDepositId') },
        activationSwitchPress: { id: id('activationSwitchPressId') },
        changeNickNamePress: { id: id('changeNickNamePressId') },
        copyIban: { id: id('copyIbanId') },
        copyDeposit: { id: id('copyDepositId') },
        copyCard: { id: id('copyCardId') },
        setFirstPinCard: { id: id('setFirstPinCardId') },
        defaultActivation: { id: id('defaultActivation') },
      },
      nickname: { id: id('nickNameId') },
      depositGroupType: { id: id('depositGroupTypeId') },
    },
    deleteBankNotificationSuccess: { id: id('deleteBankNotificationSuccessId') },
    deleteBank: { id: id('deleteBankId') },
    deleteBankModal: {
      id: id('deleteBankModalId'),
      delete: { id: id('deleteId') },
      cancel: { id: id('cancelId') },
    },
  },
  topBar: {
    id: id('topBarId'),
    startButton: { id: id('refreshButtonId') },
  },
  amountChart: {
    id: id('amountChartId'),
    amountView: {
      id: id('amountChartAmountViewId'),
      amountText: { id: id('amountChartAmountTextId') },
      maskButton: { id: id('amountChartMaskButtonId') },
      maskedTextContainer: { id: id('amountChartMaskedTextContainerId') },
    },
    barChart: {
      id: id('barChartId'),
      chart: { id: id('chartId') },
    },
  },
  addedBanks: {
    addedBanksList: {
      bankItemView: {
        id: id('bankItemView'),
        bankText: { id: id('bankTextId') },
        endPart: {
          text: { id: id('EndPartTextId') },
        },
      },
      addButton: { id: id('addBankId') },
    },
    amountView: {
      id: id('addedBanksAmountViewId'),
      amountText: { id: id('addedBanksAmountTextId') },
      maskButton: { id: id('addedBanksMaskButtonId') },
      maskedTextContainer: { id: id('addedBanksMaskedTextContainerId') },
    },
    addBankButton: { id: id('addBankId') },
  },
  emptyView: {
    id: id('emptyViewId'),
    startFromHereButton: { id: id('startFromHereButtonId') },
  },
  bankListModal: {
    id: id('bankListModalId'),
    bankPicker: {
      id: id('bankPickerId'),
      list: {
        id: id('listId'),
        item: {
          id: id('itemId'),
          icon: { id: id('iconId') },
        },
      },
    },
  },
  addNewBankModal: {
    id: id('addNewBankModal'),
    button: { id: id('addNewBankModalButtonPress') },
  },
  revokeModal: {
    id: id('revokeBankModalId'),
    buttons: {
      activate: { id: id('activeBankId') },
      cancel: { id: id('closeModallId') },
    },
  },
};
