import { config } from '@/foundation';
import type { Bank } from '@/model/Bank';
import { BankUtils } from '@/model/BankUtils';
import { Banks } from '@/model/Banks';
import { Credits } from '@/model/Credits';

type Company = ReturnType<Credits['getCompaniesAsStoryScheme']>[number];

/** What stands in the row at the top of the home tab. */
export type StoryItem =
  | { kind: 'bank'; bank: Bank }
  | { kind: 'company'; company: Company }
  /** All banks but the main one, in a build that has one. */
  | { kind: 'group'; banks: Bank[] };

/** Healthy banks come first, then those in error, those being loaded, and those being added. */
const groups: ((bank: Bank) => boolean)[] = [
  ({ added, hasError, reload }) => added && !hasError && !reload,
  ({ added, hasError, reload }) => added && hasError && !reload,
  ({ reload }) => reload,
  ({ isActivationsLoading, added }) => isActivationsLoading && !added,
];

export function storyItems(): StoryItem[] {
  const all = Banks.getBanks();
  const banks = [...new Set(groups.flatMap((belongs) => all.filter(belongs)))];
  const companies = Credits.getInstance()
    .getCompaniesAsStoryScheme()
    .map((company): StoryItem => ({ kind: 'company', company }));
  const tile = (bank: Bank): StoryItem => ({ kind: 'bank', bank });
  if (!config.MAIN_BANK_SWIFT_CODE) return [...companies, ...banks.map(tile)];

  const others = banks.filter((bank) => !BankUtils.isMain(bank));
  const group: StoryItem[] = others.length ? [{ kind: 'group', banks: others }] : [];
  return [...banks.filter(BankUtils.isMain).map(tile), ...companies, ...group];
}
