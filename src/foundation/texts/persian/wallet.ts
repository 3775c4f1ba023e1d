/** The wallet. */
export const wallet = {
  wallet: {
    title: 'کیف پول',
    transferTitleModal: '{0} را تعیین کنید.',
    balanceWallet: 'موجودی کیف پول',
    balanceLoading: 'در حال دریافت اطلاعات',
    deposit: 'واریز',
    withdraw: 'برداشت',
    chargeTitle: 'واریز به کیف پول',
    withdrawTitle: 'برداشت از کیف پول',
    type: {
      cash: 'کیف پول نقدی',
    },
    errorWithdrawAmount: 'مبلغ وارد شده از موجودی کیف پول بیشتر می‌باشد.',
    transaction: {
      title: 'تراکنش کیف پول',
      typeTitle: 'نوع تراکنش',
      type: {
        SYSTEM_CHARGE: 'شارژ سیستمی',
        IPG_CHARGE: 'شارژ با درگاه پرداخت',
        PAYMENT: 'پرداخت',
        REVERSE: 'برگشت جزئی',
        WITHDRAW_CREDIT: 'برداشت نقدی اعتبار',
      },
    },
    ibanScreen: {
      title: 'انتخاب شماره شبای مقصد',
      addIban: 'اضافه کردن شماره شبا',
      titleAddNewIban: 'عنوان',
    },
    transactionType: '',
    transactionStatus: 'وضعیت تراکنش',
    statementType: {
      CREDIT: 'واریز',
      DEBIT: 'برداشت',
    },
    statementStatus: {
      SUCCESSFUL: 'موفق',
      WAIT_FOR_ROLLBACK: 'در حال پردازش',
      WAIT_FOR_RETRY: 'در حال پردازش',
      WAIT_FOR_KARTABL_REGISTRATION: 'در حال پردازش',
      KARTABL_REGISTERED: 'در حال پردازش',
      ROLLED_BACK: 'بازگشت وجه',
      FAILED: 'ناموفق',
    },
    clientTitle: 'پذیرنده',
    description: 'شرح',
    balanceWalletErrorMessage: 'خطا در دریافت موجودی',
    errorWalletList: 'خطا در دریافت اطلاعات',
    errorTransactions: 'خطا در دریافت لیست آخرین تراکنش‌ها',
    enterAmount: 'لطفا مبلغ را وارد کنید',
    confirm: {
      title: 'تایید اطلاعات',
      editAmount: 'ویرایش مبلغ',
      outcomeUnknown:
        'پاسخ پرداخت به ما نرسید، ولی شاید انجام شده باشد. لطفا پیش از دیدن موجودی و تراکنش‌های کیف پول، دوباره پرداخت نکنید. شاید چند دقیقه طول بکشد تا پرداخت در آن دیده شود.',
      reportedTitle: 'پرداخت هنوز در کیف پول دیده نمی‌شود',
      reported:
        'درگاه پرداخت اعلام کرده که پرداخت انجام شده است، ولی کیف پول هنوز آن را نشان نمی‌دهد. لطفا پیش از دیدن موجودی و تراکنش‌های کیف پول، دوباره پرداخت نکنید.',
      seeWallet: 'مشاهده کیف پول',
      exceptions: {
        cancel: 'شما از عملیات واریز وجه از طریق درگاه پرداخت انصراف داده‌اید.',
      },
    },
    receipt: {
      wallet_withdraw: 'برداشت از کیف پول',
      chargeWallet: 'واریز به کیف پول',
    },
    paymentGateways: {
      title: 'درگاه پرداخت',
      subTitle: 'پرداخت با کارت همه بانک‌ها',
      type: {
        PEC: 'پارسیان',
      },
    },
  },
};
