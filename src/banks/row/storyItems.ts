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
  /** In a build with a main bank: all others that are in order. */
  | { kind: 'group'; banks: Bank[] };

/** Healthy banks come first, then those being loaded, and those being added. */
const groups: ((bank: Bank) => boolean)[] = [
  ({ added, reload }) => added && !reload,
  ({ reload }) => reload,
  ({ isActivationsLoading, added }) => isActivationsLoading && !added,
];

/** Banks in error come before everything else: the total lacks them until the person does something about it. */
export function storyItems(): StoryItem[] {
  const inError = Banks.getBanks({ added: true, hasError: true });
  const others = Banks.getBanks().filter((bank) => !inError.includes(bank));
  const banks = [...new Set(groups.flatMap((belongs) => others.filter(belongs)))];
  const companies = Credits.getInstance()
    .getCompaniesAsStoryScheme()
    .map((company): StoryItem => ({ kind: 'company', company }));
  const tile = (bank: Bank): StoryItem => ({ kind: 'bank', bank });
  if (!config.MAIN_BANK_SWIFT_CODE) return [...inError.map(tile), ...companies, ...banks.map(tile)];

  const grouped = banks.filter((bank) => !BankUtils.isMain(bank));
  const group: StoryItem[] = grouped.length ? [{ kind: 'group', banks: grouped }] : [];
  return [...inError.map(tile), ...banks.filter(BankUtils.isMain).map(tile), ...companies, ...group];
}
