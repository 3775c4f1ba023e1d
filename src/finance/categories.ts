/*
 * Joins the server's shares per category with the app's own names, icons and colours, and puts
 * them in the order in which they are shown. The table is looked up by id, and its "SAYER" row has
 * two roles: it is the group for what has no category, and it lends its looks to ids that the
 * table lacks.
 */
import { Colors, Icons } from '@/foundation';
import type { CategoryEntry } from '@/kit/charts/CategoryListItem';
import type { PFMStatementAnswer } from '@/services';

const { pfm } = Colors;

/** The categories that the server knows by these ids. */
export const PFM_CATEGORY = [
  { id: 1, name: 'keshavarzi', icon: Icons.tree, color: pfm.keshavarzi },
  { id: 2, name: 'khadamatdampezeshki', icon: Icons.pet, color: pfm.khadamatdampezeshki },
  { id: 3, name: 'sakhteman', icon: Icons.buildings, color: pfm.sakhteman },
  { id: 4, name: 'hamlonaghl', icon: Icons.truck, color: pfm.hamlonaghl },
  { id: 5, name: 'salamatozibaii', icon: Icons.emojiNormal, color: pfm.salamatozibaii },
  { id: 6, name: 'farhangohonar', icon: Icons.brushSquare, color: pfm.farhangohonar },
  { id: 7, name: 'varzeshosargarmi', icon: Icons.sportSoccer, color: pfm.varzeshosargarmi },
  { id: 8, name: 'gardeshgari', icon: Icons.image, color: pfm.gardeshgari },
  { id: 9, name: 'mazhabiokheyrie', icon: Icons.heartCircle, color: pfm.mazhabiokheyrie },
  { id: 10, name: 'khadamatdolati', icon: Icons.courthouse, color: pfm.khadamatdolati },
  { id: 11, name: 'amouzesh', icon: Icons.bookSaved, color: pfm.amouzesh },
  { id: 12, name: 'tajhizat edari', icon: Icons.mouse, color: pfm.tajhizatedari },
  { id: 13, name: 'khadamatkamputery', icon: Icons.monitor, color: pfm.khadamatkamputery },
  { id: 14, name: 'nezafat', icon: Icons.brush, color: pfm.nezafat },
  { id: 15, name: 'taamirat', icon: Icons.octiconTools, color: pfm.taamirat },
  { id: 16, name: 'poushak', icon: Icons.dress, color: pfm.poushak },
  { id: 17, name: 'maliobimeh', icon: Icons.walletCheck, color: pfm.maliobimeh },
  { id: 18, name: 'talaojavaher', icon: Icons.crown, color: pfm.talaojavaher },
  { id: 19, name: 'lavazemmanzel', icon: Icons.lamp, color: pfm.lavazemmanzel },
  { id: 20, name: 'khordokhorak', icon: Icons.food, color: pfm.khordokhorak },
  { id: 21, name: 'khodro', icon: Icons.car, color: pfm.khodro },
  { id: 22, name: 'SAYER', icon: Icons.shapes, color: pfm.SAYER },
  { id: 23, name: 'bardasht', icon: Icons.moneys, color: pfm.bardasht },
  { id: 24, name: 'enteghalvajh', icon: Icons.repeat, color: pfm.enteghalvajh },
  { id: 25, name: 'QEST', icon: Icons.money, color: pfm.QEST },
  { id: 26, name: 'karmozd', icon: Icons.enableDeposit, color: pfm.karmozd },
  { id: 27, name: 'QABZ', icon: Icons.note, color: pfm.QABZ },
];

/**
 * Found by name, so the `!` relies on that row keeping the name "SAYER". The grouping below then
 * uses its id, 22.
 */
const uncategorized = PFM_CATEGORY.find(({ name }) => name === 'SAYER')!;

export interface PFMCategoryEntry extends CategoryEntry {
  /**
   * A number, although the server's keys are strings: the lookup in the table and the grouping
   * compare with `===`.
   */
  id: number;
}

export interface PFMCategoryGroups {
  /** The largest first. */
  categorizedList: PFMCategoryEntry[];
  unCategorizedList: PFMCategoryEntry[];
  /** Both, in this order. */
  finalList: PFMCategoryEntry[];
}

/** Gives the server's categories their looks and their order. One that is new to the app looks like "uncategorized". */
export function groupCategories(statements: PFMStatementAnswer['categoryStatements'] = {}): PFMCategoryGroups {
  // Later spreads win. For id 99 the lookup finds nothing, and spreading `undefined` adds nothing,
  // so the icon and colour of 22 remain. Then `id` puts 99 back in place of 22, and the server's
  // own fields come last, so a name sent by the server replaces the one from the table.
  const entries = Object.entries(statements).map(([key, statement]): PFMCategoryEntry => {
    const id = Number(key);
    return { ...uncategorized, ...PFM_CATEGORY.find((category) => category.id === id), id, ...statement };
  });
  // Goes by the id and not by the looks, so an unknown 99 that looks like 22 still counts as
  // categorized.
  const unCategorizedList = entries.filter(({ id }) => id === uncategorized.id);
  // Equal percentages are ordered by the higher id: with 12.5 each, 20 comes before 3. `sort`
  // works in place, here on the new array that `filter` made.
  const categorizedList = entries
    .filter(({ id }) => id !== uncategorized.id)
    .sort((one, other) => other.percentage - one.percentage || other.id - one.id);
  // The uncategorized part stays last even when it is the largest.
  return { categorizedList, unCategorizedList, finalList: [...categorizedList, ...unCategorizedList] };
}
