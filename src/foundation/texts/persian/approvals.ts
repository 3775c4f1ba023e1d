/** Transfers that several people have to approve. */
export const approvals = {
  kartabl: {
    kartablDetails: 'جزئیات درخواست',
    cancelRequest: 'لغو درخواست',
    lastAction: 'آخرین اقدام',
    atDate: 'در تاریخ',
    messageFromBank: 'پیام‌های بانک {0}',
    action: {
      CREATE: 'ایجاد',
      APPROVE: 'تایید',
      DENY: 'رد',
      CANCEL: 'لغو',
      EXECUTE: 'اجرا',
      NO_ACTION: 'بدون اقدام',
    },
    userType: {
      CREATOR: 'ایجادکننده',
      APPROVER: 'تاییدکننده',
      EXECUTOR: 'اجراکننده',
    },
    message: {
      approved: 'درخواست تایید شد',
      canceled: 'درخواست لغو شد',
      denied: 'درخواست رد شد',
      executed: 'درخواست اجرا شد',
    },
    outcomeUnknownTitle: 'نتیجه درخواست هنوز مشخص نیست',
    outcomeUnknown: 'پاسخ بانک به ما نرسید، ولی شاید درخواست اجرا شده باشد. وضعیت تازه آن را در پیام‌ها ببینید.',
    seeMessages: 'مشاهده پیام‌ها',
  },
};
