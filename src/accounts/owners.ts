interface Owned {
  /** The owner's customer number at the bank. */
  referenceCif?: string;
}

/** Groups deposits by owner. An object keeps whole numbers first and in order, so owners with a customer number lead. */
export function byOwner<Deposit extends Owned>(deposits: Deposit[]) {
  const owners: Record<string, Deposit[]> = {};
  for (const deposit of deposits) (owners[deposit.referenceCif ?? ''] ??= []).push(deposit);
  return Object.values(owners);
}

/** Groups make a list to choose from shorter only where one owner has several deposits. */
export const needsGroups = (owners: Owned[][]) => owners.length > 1 && owners.some((deposits) => deposits.length > 1);
