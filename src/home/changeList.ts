import { compareVersions } from '@/foundation';

/** What is new, by version: shown once after an update. */
export const ChangeList = [
  {
    release: '4033',
    version: '0.0.102',
    changeList: ['وقتی قبضی خودکار پرداخت شود یا اعتبارتان به حساب بنشیند، گوشی شما خبر می‌دهد.'],
  },
];

export const isNewer = (version: string, other: string) => compareVersions(other, version) === false;

/** The changes since a version, each once. */
export const changesSince = (version: string) => [
  ...new Set(ChangeList.filter((each) => isNewer(each.version, version)).flatMap(({ changeList }) => changeList)),
];
