/** The profile tab and the pages that open from it. */
export const profile = {
  profileScreen: {
    moreOptions: {
      onlineSupport: 'پشتیبانی آنلاین',
      transactionReport: 'گزارش تراکنش‌ها',
      darkMode: 'حالت نمایش',
      infoManagement: 'مدیریت اطلاعات',
      checkForUpdate: 'بررسی نسخه جدید',
      aboutUs: 'درباره ما',
      referralCode: 'کد معرف',
      devices: 'دستگاه‌های فعال',
      logout: 'خروج از حساب کاربری',
    },
    bottomTextPrefix: 'پیاده‌سازی شده با',
    bottomTextPostfix: 'توسط Peloz',
    comingSoon: 'به زودی',
    clickAgainToExitApp: 'برای خروج، دوباره بازگشت را بزنید',
    loadingWebViewError: 'صفحه باز نشد. لطفا دوباره تلاش کنید',
    exitFormUserAccountConfirm:
      'با خروج، همه بانک‌های شما غیرفعال می‌شوند و برای ورود دوباره به کد ملی و شماره موبایل نیاز دارید',
    editNumber: 'ویرایش شماره',
  },
};
