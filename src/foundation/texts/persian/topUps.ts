/** Top-ups and internet packages. */
export const topUps = {
  recharge: {
    title: 'شارژ و بسته اینترنت',
    favoriteMobile: 'شماره‌های پرکاربرد',
    deleteNumber: 'حذف شماره از لیست پرکاربرد',
    isDeleteNumber: 'می‌خواهید {0} را حذف کنید؟',
    mobile: 'خرید شارژ',
    internet: 'بسته اینترنت',
    simType: {
      title: 'نوع سیم‌کارت',
      type: {
        permanent: 'دائمی',
        credit: 'اعتباری',
      },
    },
    enterPhoneNumber: 'شماره موبایل را وارد کنید',
    myself: 'شماره خودم',
    simTransferTitle: 'در صورت ترابرد سیم‌کارت، اپراتور را انتخاب کنید',
    favoriteCharge: 'شارژهای پرکاربرد',
    favoriteInternet: 'بسته‌های پرکاربرد',
    smart: 'پیشنهادی',
    mobileSuggestedType: {
      normal: 'عادی',
      amazing: 'شگفت‌انگیز',
    },
    operator: 'اپراتور',
    chargeType: 'نوع شارژ',
    amountValue: 'مبلغ شارژ',
    packageType: '{0} روزه',
    confirmAndSelectSource: 'تایید و انتخاب مبدا',
    confirm: {
      title: 'تایید اطلاعات',
      paySourceTitle: 'مبدا پرداخت',
      tax: 'مالیات',
      amountPay: 'مبلغ پرداخت',
      tenPercentTax: '۱۰ درصد',
      pay: 'پرداخت',
      addFavoriteCharge: 'افزودن به شارژهای پرکاربرد',
      duration: 'مدت',
      addFavoriteMobile: 'افزودن شماره به لیست پرکاربرد',
      titleFavoriteMobile: 'عنوان شماره موبایل',
      favoriteMobileTitleNeeded: 'لطفا عنوان شماره موبایل را وارد کنید',
      favoriteMobileAdded: 'شماره موبایل به لیست پرکاربردها اضافه شد',
    },
    validation: {
      minimumRechargeAmount: 'حداقل مبلغ شارژ {0} ریال است',
      rechargeAmountMultiple: 'مبلغ شارژ همراه اول باید مضربی از ۱,۰۰۰ ریال باشد',
    },
    transactions: {
      mobile_recharge: 'خرید شارژ',
      mobile_internet_package: 'خرید بسته اینترنت',
    },
  },
  mobile: {
    operators: {
      irancell: 'ایرانسل',
      irancell_data: 'دیتا',
      mtn: 'همراه اول',
      rightel: 'رایتل',
    },
  },
};
