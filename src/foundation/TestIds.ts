/*
 * Builds the tree of identifier strings that controls carry and automated tests search for. The
 * build mode and the platform decide on a prefix, the prefix is fixed while the module loads, and
 * the small id helper puts it before each name as the tree is created. After that the tree is
 * plain data: reading an entry computes nothing. Screens and tests that take their identifiers
 * from here agree on them without knowing which prefix applies.
 */
import { Platform } from '@/native';

/** "mocked" in a build for end-to-end tests against mocked services. */
export const MY_APP_MODE: string = import.meta.env?.VITE_MY_APP_MODE ?? '';
/**
 * The comparison is exact, so 'Mocked' or an unset variable gives false. An unset variable arrives
 * here as an empty string, and the optional access before it covers an environment where
 * import.meta.env does not exist, such as a run outside Vite. The value is worked out once at
 * load, so changing the variable afterwards does not change the identifiers.
 */
export const isE2EMocked = MY_APP_MODE === 'mocked';

/**
 * Gives an empty prefix for a mocked build on whatever platform, and for iOS in any mode;
 * everything else gets 'android:id/'. So Android with an unset mode yields 'android:id/', Android
 * with 'mocked' yields an empty string, and iOS yields an empty string both times. The test is for
 * iOS and not for Android, which means that a further platform, web for example, falls on the
 * prefixed side. A test has to look for the same form as the build it runs against, so both
 * conditions matter to whoever writes a selector by hand.
 */
export const getPrefix = () => (isE2EMocked || Platform.OS === 'ios' ? '' : 'android:id/');

/**
 * Taken once, when the module is first loaded, and it must stand above the tree, whose entries are
 * computed during that same load. Calling getPrefix later reads Platform.OS again and may give
 * another answer, but the strings in the tree keep the prefix found here. A unit test that
 * replaces the platform therefore has to do so before this module is imported, or load the module
 * afresh; otherwise it sees the earlier identifiers.
 */
const prefix = getPrefix();
/**
 * Plain joining, with no check for duplicates: id('topBarId') is 'android:id/topBarId' or just
 * 'topBarId', and the main, bank and transfer destination screens share it. The path in the tree
 * does not become part of the string, so a test should first make sure which screen is open,
 * usually by that screen's own id. Moving a branch leaves its identifiers as they were, while
 * editing a name here changes what selectors must search for. Leaves mostly wrap the string in an
 * object with an id field, but a few, such as mobileNumber and flatListId, are the string itself.
 */
const id = (name: string) => prefix + name;

/** The identifiers by which automated tests find controls, a branch for each screen. */
export const TestIds = {
  AuthScreen: {
    id: id('authScreenId'),
    splash: {
      logo: { id: id('logoPressId') },
      changeServerInput: { id: id('changeServerInputId') },
      changeServerButton: { id: id('changeServerButtonId') },
    },
    intro: {
      continueBtn: { id: id('continueBtnIntroScreenId') },
    },
    LoginForm: {
      LoginButton: { id: id('LoginFormBiometricButtonID') },
    },
    SignUpForm: {
      signUpFormSsn: {
        id: id('signUpFormSsn'),
        validationRequired: { id: id('requiredId') },
        validationAtLeast10: { id: id('atLeast10Id') },
      },
      signUpFormMobileNumber: {
        id: id('signUpFormMobileNumber'),
        validationRequired: { id: id('requiredId') },
        validationStartWith09: { id: id('startWith09Id') },
        validationAtLeast11: { id: id('atLeast11Id') },
      },
      phoneVerificationStep: {
        id: id('phoneVerificationStep'),
        ticketInput: { id: id('ticketInput_') },
      },
      successStep: {
        id: id('successStep'),
        successText: { id: id('successTextId') },
      },
      tryAgain: { id: id('tryAgainTestId') },
    },
    AddDeviceModal: {
      enterButton: { id: id('enterButtonId') },
      cancelButton: { id: id('cancelButtonId') },
    },
    continue: { id: id('continueTestId') },
    backButton: { id: id('backButtonId') },
    tryAgain: {
      id: id('tryAgainTestId'),
      tryAgainButton: { id: id('tryAgainButtonTestId') },
      tryAgainText: { id: id('tryAgainTextTestId') },
    },
  },
  mainScreen: {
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
  },
  bankScreen: {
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
  },
  depositStatementScreen: {
    id: id('depositStatementScreenId'),
    statementCard: { id: id('statementCardId') },
  },
  transferScreen: {
    id: id('transferScreenId'),
    scrollView: {
      id: id('scrollViewId'),
      destinationPicker: {
        id: id('destinationPickerId'),
        fillView: {
          id: id('fillViewId'),
          name: { id: id('nameId') },
        },
        emptyView: { id: id('emptyViewId') },
      },
      amountInput: { id: id('amountInputId') },
      continueButton: { id: id('continueButtonId') },
    },
    validation: {
      emptyDestination: { id: id('transferEmptyDestination') },
      emptyAmount: { id: id('transferEmptyAmount') },
      maxAmount: { id: id('transferMaxAmount') },
    },
  },
  transferSourceScreen: {
    id: id('transferSourceId'),
    searchInput: { id: id('searchInputId') },
    list: {
      id: id('sourceListId'),
      item: { id: id('sourceItemId') },
    },
    sectionList: {
      id: id('sectionListId'),
      sectionItem: {
        id: id('sectionItemId'),
        card: { id: id('sectionItemId') },
        deposit: { id: id('sectionItemId') },
      },
    },
    smartSource: {
      id: id('smartSourceViewId'),
      list: {
        id: id('smartSourceListId'),
        item: { id: id('smartSourceListItemId') },
      },
    },
  },
  transferDestinationScreen: {
    id: id('transferDestinationScreenId'),
    topBar: {
      id: id('topBarId'),
      endButton: { id: id('supportButtonId') },
      startButton: { id: id('closeId') },
    },
    searchDestinationInput: { id: id('searchDestinationInputId') },
    list: {
      id: id('destinationListId'),
      item: { id: id('destinationItemId') },
    },
    pagerView: {
      id: id('pagerViewId'),
      myselfSectionList: {
        id: id('myselfSectionListId'),
        myselfSectionItem: { id: id('myselfSectionItemId') },
        emptyListView: {
          id: id('emptyListViewId'),
          tryAgain: {
            id: id('tryAgainId'),
            tryAgainButton: { id: id('tryAgainButtonId') },
          },
        },
        sectionList: {
          id: id('sectionListId'),
          sectionItem: { id: id('sectionItemId') },
        },
      },
    },
    transferToNewDestinationButton: { id: id('transferToNewDestinationButtonId') },
    addNewDestinationModal: {
      id: id('addNewDestinationId'),
      addNewDestination: {
        chips: {
          id: id('destinationListId'),
          item: { id: id('destinationItemId') },
        },
        addNewCard: {
          id: id('addNewCardId'),
          input: {
            id: id('inputId'),
            startButton: { id: id('startButtonId') },
          },
          inquiryResult: {
            id: id('inquiryResultId'),
            text: { id: id('inquiryResultTextId') },
            tryAgainButton: { id: id('tryAgainButtonId') },
          },
          saveOnContact: { id: id('saveOnContactSwitchId') },
        },
        addNewDeposit: {
          id: id('addNewDepositId'),
          input: { id: id('inputId') },
          inquiryResult: {
            id: id('inquiryResultId'),
            tryAgainButton: { id: id('tryAgainButtonId') },
            text: { id: id('inquiryResultTextId') },
          },
          saveOnContact: { id: id('saveOnContactSwitchId') },
        },
        addNewIban: {
          id: id('addNewIbanId'),
          input: { id: id('inputId') },
          inquiryResult: {
            tryAgainButton: { id: id('tryAgainButtonId') },
          },
          saveOnContact: { id: id('saveOnContactSwitchId') },
        },
      },
      confirmButton: { id: id('confirmButtonId') },
      successNotif: { id: id('addNewDestinationSuccessNotifId') },
    },
  },
  transferConfirmScreen: {
    id: id('transferConfirmScreenId'),
    continueBtn: { id: id('continueId') },
    scrollView: {
      id: id('scrollViewId'),
      destinationInquiry: {
        id: id('destinationInquiryId'),
        tryAgain: { id: id('tryAgainId') },
      },
      amount: { id: id('amountId') },
      transferTypePicker: {
        id: id('transferTypePickerId'),
        list: {
          id: id('listId'),
          item: { id: id('itemId') },
        },
        singleTransferType: { id: id('singleTransferTypeId') },
        failedTransferType: {
          id: id('failedTransferTypeId'),
          tryAgain: { id: id('tryAgainId') },
        },
      },
    },
  },
  bottomTabComponent: {
    mainTab: { id: id('mainTabId') },
    pfmTab: { id: id('pfmTabId') },
    transferTab: { id: id('transferTabId') },
    profileTab: { id: id('profileTabId') },
  },
  supportModal: { id: id('supportModalId') },
  tokenExpirationModal: {
    id: id('tokenExpirationModalId'),
    biometricLoginButton: { id: id('biometricLoginButtonId') },
  },
  referralCodeInputModal: {
    noReferralCodeButton: { id: id('noReferralCodeButtonId') },
  },
  paymentModal: {
    id: id('paymentModalId'),
    fromCardInputs: {
      id: id('fromCardInputsId'),
      otpInput: { id: id('otpInputId') },
      cvv2Input: { id: id('cvv2InputId') },
      expireDateInput: {
        id: id('expireDateInputId'),
        month: { id: id('monthInputId') },
        year: { id: id('yearInputId') },
      },
    },
    fromDepositInputs: {
      id: id('fromDepositInputsId'),
      otpInput: { id: id('otpInputId') },
      reasons: {
        id: id('reasonsId'),
        item: { id: id('itemId') },
      },
    },
    noteTextInput: { id: id('noteTextInputId') },
    continueBtn: { id: id('paymentModalContinueBtnId') },
  },
  inAppNotification: {
    id: id('inAppNotificationId'),
    title: { id: id('titleOfNotificationId') },
  },
  bills: {
    savedBillScreens: {
      id: id('savedBillScreen'),
      list: {
        id: id('listSavedBillScreen'),
        bottomButton: { id: id('bottomButtonSavedBillScreen') },
        inquiryAll: { id: id('inquiryAllSavedBillScreen') },
        menu: {
          id: id('menuListSavedBillScreen'),
          items: {
            id: id('itemsMenuListSavedBillScreen'),
            editBill: {
              id: id('editBillItemsMenuListSavedBillScreen'),
              textInput: { id: id('textInputEditBillItemsMenuListSavedBillScreen') },
              button: { id: id('buttonEditBillItemsMenuListSavedBillScreen') },
              notifSuccess: { id: id('notifSuccessEditBillItemsMenuListSavedBillScreen') },
            },
            deActiveAutoPayment: {
              id: id('deActiveAutoPaymentItemsMenuListSavedBillScreen'),
              button: { id: id('buttonDeActiveAutoPaymentItemsMenuListSavedBillScreen') },
              notifSuccess: { id: id('notifSuccessDeActiveAutoPaymentItemsMenuListSavedBillScreen') },
            },
            delete: {
              id: id('deleteItemsMenuListSavedBillScreen'),
              notifSuccess: { id: id('notifSuccessDeleteItemsMenuListSavedBillScreen') },
            },
          },
        },
        switchButton: {
          id: id('switchButtonListSavedBillScreen'),
          modalActive: {
            id: id('modalActiveSwitchButtonListSavedBillScreen'),
            sourcePicker: {
              id: id('sourcePickerModalActiveSwitchButtonListSavedBillScreen'),
              fillView: {
                id: id('fillViewModalActiveSwitchButtonListSavedBillScreen'),
                name: { id: id('nameModalActiveSwitchButtonListSavedBillScreen') },
              },
              emptyView: { id: id('emptyViewModalActiveSwitchButtonListSavedBillScreen') },
            },
            button: { id: id('buttonBodalActiveSwitchButtonListSavedBillScreen') },
          },
          notifSuccess: { id: id('notifSuccessSwitchButtonListSavedBillScreen') },
        },
      },
      emptyView: {
        id: id('emptyViewSavedBillScreens'),
        billItems: { id: id('billItemsEmptyViewSavedBillScreens') },
      },
      addNewBill: {
        id: id('addNewBill'),
        input: { id: id('inputAddNewBill') },
        button: { id: id('buttonAddNewBill') },
        notification: { id: id('notificationAddNewBill') },
      },
      topBar: {
        id: id('topBarId'),
        startButton: { id: id('startButtonId') },
        endButton: { id: id('endButtonId') },
      },
    },
    billPreviewScreen: {
      id: id('billPreviewScreenId'),
      addFavorite: {
        id: id('addFavoriteBillPreviewScreenId'),
        favoriteModal: {
          id: id('favoriteModalAddFavoriteBillPreviewScreenId'),
          textInput: { id: id('textInputFavoriteModalAddFavoriteBillPreviewScreenId') },
        },
        buttonModal: { id: id('buttonModalAddFavoriteBillPreviewScreenId') },
        notificationError: { id: id('notificationModalAddFavoriteBillPreviewScreenId') },
        notificationSuccess: { id: id('notificationSuccessModalAddFavoriteBillPreviewScreenId') },
      },
      footerButton: { id: id('footerButtonBillPreviewScreenId') },
    },
    billPayment: {
      id: id('billPayment'),
      confirmButton: { id: id('confirmButtonBillPayment') },
      batch: {
        id: id('batchBillPayment'),
        button: { id: id('buttonBatchBillPayment') },
        statusScreen: {
          id: id('statusScreenBatchBillPayment'),
          bottomButton: { id: id('bottomButtonBatchBillPayment') },
        },
      },
    },
    inquiryAllBillsScreen: {
      id: id('inquiryAllBillsScreen'),
      bottomButton: { id: id('bottomButtonInquiryAllBillsScreen') },
    },
  },
  zefLogo: { id: id('zefLogoId') },
  ReceiptScreen: {
    id: id('ReceiptScreenId'),
    topBar: {
      id: id('topBarId'),
      startButton: { id: id('startActionButtonId') },
      endButton: { id: id('endActionButtonId') },
    },
    addToFavorite: {
      id: id('addToFavoriteId'),
      input: { id: id('inputId') },
      confirmButton: { id: id('confirmButtonId') },
    },
  },
  reportScreen: {
    id: id('reportScreen'),
    topBar: {
      id: id('topBarId'),
      startButton: { id: id('refreshButtonId') },
      endButton: { id: id('supportButtonId') },
    },
    chips: {
      list: {
        item: { id: id('reportScreenChipsId') },
      },
    },
  },
  pfmScreen: {
    id: id('PfmScreenId'),
    topBar: {
      id: id('topBarId'),
      startButton: { id: id('startButtonId') },
      endButton: { id: id('endButtonId') },
    },
    timeFrame: {
      id: id('timeFramePfmScreenId'),
      year: {
        id: id('timeFrameYearPfmScreenId'),
        modal: {
          id: id('timeFrameYearModalPfmScreenId'),
          item: { id: id('timeFrameYearItemModalPfmScreenId') },
        },
      },
    },
    category: {
      id: id('categoryPfmScreenId'),
      unCategorizedList: { id: id('unCategorizedListCategoryPfmScreenId') },
      categorizedList: { id: id('categorizedListCategoryPfmScreenId') },
    },
    detailScreen: { id: id('detailScreenScreenId') },
  },
  creditScreen: {
    id: id('CreditScreenId'),
    topBar: {
      id: id('topBarId'),
      startButton: { id: id('startButtonId') },
      endButton: { id: id('endButtonId') },
    },
  },
  sorvanik: {
    id: id('sorvanikId'),
    itemGroup: {
      id: id('itemGroupSorvanikId'),
      menuButton: {
        id: id('menuButtonItemGroupSorvanikId'),
        modalItems: {
          id: id('modalMenuButtonItemGroupSorvanikId'),
          item: { id: id('itemModalMenuButtonItemGroupSorvanikId') },
        },
        modalDelete: {
          id: id('modalDeleteMenuButtonItemGroupSorvanikId'),
          deleteButton: { id: id('deleteButtonModalDeleteMenuButtonItemGroupSorvanikId') },
          leaveButton: { id: id('leaveButtonModalDeleteMenuButtonItemGroupSorvanikId') },
        },
      },
    },
    footerButton: { id: id('footerButtonSorvanikId') },
    emptyGroups: {
      id: id('emptyGroupsId'),
      addGroup: { id: id('addGroupId') },
    },
    addGroup: {
      id: id('profileId'),
      titleInput: { id: id('titleInputId') },
      icon: { id: id('iconId') },
      iconModal: {
        id: id('iconModalId'),
        item: { id: id('itemIconModalId') },
      },
      footerButton: { id: id('footerButtonAddGroupId') },
      titleIsRequiredNotification: { id: id('titleIsRequiredNotificationId') },
      creatorNameId: { id: id('creatorNameId') },
    },
    addMember: {
      id: id('addMemberId'),
      membersScreen: {
        id: id('membersScreenId'),
        memberItem: {
          id: id('memberItemId'),
          mobileNumber: id('memberMobileNumber'),
        },
        footerButton: { id: id('footerButtonMembersScreenId') },
        newMemberButton: { id: id('newMemberButtonMembersScreenId') },
        newMemberModal: {
          id: id('newMemberModalMembersScreenId'),
          nickNameInput: { id: id('nickNameInputNewMemberModalId') },
          mobileInput: { id: id('mobileInputNewMemberModalId') },
          addButton: { id: id('addButtonNewMemberModalId') },
          nicknameIsRequiredNotification: { id: id('nicknameIsRequiredNotificationNewMemberModalId') },
          mobileIsRequiredNotification: { id: id('mobileIsRequiredNotificationNewMemberModalId') },
        },
      },
    },
    detailGroup: {
      id: id('sorvanikDetailGroupId'),
      expenseTab: {
        id: id('expenseTabId'),
        empty: {
          id: id('emptyExpenseId'),
          button: { id: id('emptyExpenseButtonId') },
        },
        list: { id: id('detailExpenseListId') },
        footerButtonAddExpense: { id: id('addExpenseFooterButtonExpenseTabId') },
        footerButtonChartExpense: { id: id('chartExpenseFooterButtonExpenseTabId') },
      },
      accountTab: {
        id: id('accountTabId'),
        tasvieButton: {
          id: id('tasvieButtonAccountTabId'),
          modal: {
            id: id('modalTasvieButtonAccountTabId'),
            button: { id: id('buttonModalTasvieButtonAccountTabId') },
          },
        },
        paymentButton: { id: id('paymentButtonAccountTabId') },
        footerButton: { id: id('footerButtonAccountTabId') },
      },
      activityTopBar: { id: id('activityTopBarSorvanikDetailGroupId') },
      editGroup: { id: id('sorvanikDetailGroupEditGroup') },
    },
    addExpense: {
      id: id('addExpenseId'),
      titleInput: { id: id('titleInputAddExpenseId') },
      icon: {
        id: id('iconAddExpenseId'),
        modal: {
          id: id('iconModalAddExpenseId'),
          item: { id: id('itemIconModalAddExpenseId') },
        },
      },
      amountInput: { id: id('amountInputAddExpenseId') },
      paymentBy: {
        id: id('paymentByAddExpenseId'),
        modal: {
          id: id('modalPaymentByAddExpenseId'),
          item: { id: id('itemPaymentByAddExpenseId') },
        },
      },
      continueBtn: { id: id('continueBtnAddExpenseId') },
      splitter: { id: id('splitterAddExpenseId') },
      confirmBtn: { id: id('confirmBtnAddExpenseId') },
    },
    detailExpense: {
      id: id('detailExpenseId'),
      delete: {
        id: id('deleteDetailExpenseId'),
        modal: { id: id('modalDeleteDetailExpenseId') },
        button: { id: id('buttonDeleteDetailExpenseId') },
      },
    },
    chartExpenses: { id: id('chartExpenseId') },
    payment: {
      id: id('paymentSorvanikId'),
      sendButton: { id: id('sendButtonPaymentSorvanikId') },
      notification: { id: id('notificationPaymentSorvanikId') },
    },
    otherBalance: { id: id('otherAccountingSorvanikId') },
    activity: { id: id('activitySorvanikId') },
  },
  credit: {
    hintInnerView: {
      id: id('hintInnerView'),
      understoodBtn: { id: id('understoodBtn') },
    },
    creditInfo: {
      loading: { id: id('loading') },
      error: { id: id('.error') },
      container: { id: id('container') },
      card: { id: id('card') },
      allowedCashOutCount: { id: id('allowedCashOutCount') },
      monthlyCredit: { id: id('monthlyCredit') },
      errorView: { id: id('errorView') },
    },
    requestButton: {
      cashOut: { id: id('cashOut') },
      transaction: { id: id('transaction') },
      transactionReport: { id: id('transactionReport') },
    },
  },
  activeDevicesScreen: {
    card: { id: id('activeDeviceCard') },
    removeButton: { id: id('activeDeviceRemoveButton') },
  },
};
