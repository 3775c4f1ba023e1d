/*
 * Merges new choices over the stored ones and writes the result to the User singleton and to
 * storage, so both hold the same set.
 */
import { Const, StorageUtils } from '@/foundation';
import { User } from '@/model/User';
import type { UserDefinitionValues } from '@/model/UserDefinitionValues';
import { DefineCustomerUtils } from '../DefineCustomerUtils';

/** Keeps these choices beside the earlier ones. */
export async function saveChoices(choices: UserDefinitionValues) {
  // The later spread wins: a choice given again replaces the stored one, and choices not given
  // stay.
  const all = { ...(await DefineCustomerUtils.getSavedData()), ...choices };
  User.getInstance().userDefinitionValues = all;
  await StorageUtils.setItem(Const.storageKeys.userDefinitionValues, JSON.stringify(all));
}
