/** The person's own data, devices and choices. */
export const settings = {
  activeDevicesScreen: {
    title: 'دستگاه‌های فعال',
    current: 'همین دستگاه',
    platform: 'سیستم عامل',
    platformIos: 'iOS',
    platformAndroid: 'اندروید',
    platformBrowser: 'مرورگر',
    platformUnknown: 'نامشخص',
    lastLogin: 'آخرین ورود',
    emptyTitle: 'دستگاه فعالی ندارید',
    removeTitle: 'حذف دستگاه',
    removeCurrentTitle: 'حذف همین دستگاه',
    removeDescription: 'می‌توانید {0} را از لیست دستگاه‌ها حذف کنید',
    removeHint: 'پس از حذف، {0} از فهرست دستگاه‌های فعال خارج می‌شود',
    removeCurrentHint: 'پس از حذف {0}، از حساب کاربری خارج می‌شوید',
    remove: 'حذف',
    removed: 'دستگاه {0} از فهرست دستگاه‌های فعال حذف شد.',
  },
  infoManagementScreen: {
    title: 'مدیریت اطلاعات',
    list: {
      myDeposits: 'حساب‌های من',
      savedDestinations: 'مقصدهای ذخیره شده',
      myBills: 'قبض‌های من',
      frequentTransactions: 'تراکنش‌های پرتکرار',
    },
    smartScan: 'افزودن هوشمند',
    smartHintToggleTitle: 'متوجه شدم، دیگر این پیام نمایش داده نشود',
    smartScanHint:
      'با افزودن هوشمند می‌توانید «شماره کارت» و «شماره شبا» را از روی عکس به لیست خود اضافه کنید. از اطلاعاتی که در برنامه‌های دیگر وارد کرده‌اید هم اسکرین‌شات بگیرید و همه را یکجا اینجا اضافه کنید.',
  },
  myDepositsScreen: {
    title: 'حساب‌های من',
    addBankButton: {
      title: 'افزودن بانک',
    },
    empty: {
      title: 'هنوز حسابی ندارید',
      subText: 'برای دیدن حساب‌های خود، «افزودن بانک» را بزنید',
    },
  },
  myBillsScreen: {
    title: 'قبض‌های من',
  },
  phoneEdit: {
    phoneTitle: 'تغییر شماره موبایل',
    codeTitle: 'کد تایید',
    enterPhoneNumber: 'شماره موبایل جدید خود را وارد کنید',
    enterNewPhoneNumber: 'این شماره فعلی شماست. لطفا شماره جدیدی وارد کنید',
    codeUnknown: 'پاسخی نرسید. اگر کد پیامک شد، همان را وارد کنید',
    changeUnknown: 'پاسخی نرسید، ولی شاید شماره تغییر کرده باشد. پس از ورود بعدی شماره درست را در پروفایل می‌بینید',
  },
  setting: {
    display: {
      title: 'حالت نمایش',
      light: 'روشن',
      dark: 'تاریک',
      systemDefault: 'مطابق تنظیمات گوشی',
    },
  },
};
