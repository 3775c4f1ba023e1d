import { Const, StorageUtils } from '@/foundation';
import { User } from '@/model/User';
import type { UserDefinitionValues } from '@/model/UserDefinitionValues';

const { userDefinitionValues: key } = Const.storageKeys;

/** What the person chose before, perhaps on another day. */
export async function getSavedData(): Promise<UserDefinitionValues> {
  try {
    return (JSON.parse((await StorageUtils.getItem(key)) ?? '{}') as UserDefinitionValues | null) ?? {};
  } catch {
    return {};
  }
}

/** Keeps these choices beside the earlier ones. */
export async function saveChoices(choices: UserDefinitionValues) {
  const all = { ...(await getSavedData()), ...choices };
  User.getInstance().userDefinitionValues = all;
  await StorageUtils.setItem(key, JSON.stringify(all));
}
