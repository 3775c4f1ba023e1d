/** What was spent and earned. */
export const finance = {
  pfm: {
    title: 'مدیریت مالی',
    debit: 'هزینه',
    credit: 'درآمد',
    selectYear: 'انتخاب سال',
    totalAmount: 'مجموع',
    uncategorized: 'دسته‌بندی نشده',
    emptyHint: 'برای دیدن گزارش مالی، یک بانک اضافه کنید',
    addBankTitle: 'افزودن بانک',
  },
};
