/*
 * Fetches the internet packages for a line and prepares them for display: chips to filter by, the
 * packages that pass, and sections by type. Chips and filter build their keys with the same two
 * functions, so a chosen chip can be matched by key alone.
 */
import { StringUtils, i18n } from '@/foundation';
import type { InstantFilter } from '@/kit/filters/ActiveFilters';
import { type InternetPackage, Services } from '@/services';
import type { Line } from './RechargeItems';

export const askForPackages = async ({ provider, simType }: Line) =>
  (await Services.recharge.internetPackages({ provider, simType: simType || undefined })).packages;

/**
 * The prefix keeps a type and a duration with the same number apart.
 */
const typeChip = ({ typeId, typeTitle }: InternetPackage) => ({ key: `type ${typeId}`, title: typeTitle, id: typeId });
const durationChip = ({ durationId }: InternetPackage) => ({
  key: `duration ${durationId}`,
  title: StringUtils.replacePlaceholders(i18n.recharge.packageType, durationId),
  id: durationId,
});

/** One chip for each type, then one for each duration, the shortest first. */
export function chipsOf(packages: InternetPackage[], { hasTypes }: { hasTypes: boolean }): InstantFilter[] {
  // Only the first package with an id yields a chip, and ids are then sorted as numbers: durations
  // 30, 7, 30 give 7, 30.
  const chips = (type: string, chipOf: typeof typeChip) =>
    packages
      .map(chipOf)
      .filter(({ id }, index, all) => all.findIndex((chip) => chip.id === id) === index)
      .toSorted((one, other) => one.id - other.id)
      .map(({ key, title }) => ({ key, title, type }));
  return [...(hasTypes ? chips('type', typeChip) : []), ...chips('duration', durationChip)];
}

/** The packages of any chosen type and any chosen duration. */
export function narrowed(packages: InternetPackage[], chosen: InstantFilter[]) {
  // A group with nothing chosen lets everything pass. With durations 7 and 30 chosen and no type,
  // a package of either duration stays, whatever its type.
  const isChosen = (type: string, key: string) => {
    const ofType = chosen.filter((chip) => chip.type === type);
    return !ofType.length || ofType.some((chip) => chip.key === key);
  };
  return packages.filter(
    (each) => isChosen('type', typeChip(each).key) && isChosen('duration', durationChip(each).key),
  );
}

/** The packages under the titles of their types. */
export function sectionsOf(packages: InternetPackage[]) {
  // Sections keep the order in which their titles first appear, and packages keep theirs within
  // them.
  const sections = new Map<string, InternetPackage[]>();
  for (const each of packages) sections.set(each.typeTitle, [...(sections.get(each.typeTitle) ?? []), each]);
  return [...sections].map(([title, data]) => ({ title, data }));
}
