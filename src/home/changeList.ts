/** What is new, by version: shown once after an update. */
export const ChangeList = [
  {
    release: '4033',
    version: '0.0.102',
    changeList: ['وقتی قبضی خودکار پرداخت شود یا اعتبارتان به حساب بنشیند، گوشی شما خبر می‌دهد.'],
  },
];

/** Versions are compared number by number: 0.0.102 is newer than 0.0.99. */
export const isNewer = (version: string, other: string) => version.localeCompare(other, 'en', { numeric: true }) > 0;

/** The changes since a version, each once. */
export const changesSince = (version: string) => [
  ...new Set(ChangeList.filter((each) => isNewer(each.version, version)).flatMap(({ changeList }) => changeList)),
];
