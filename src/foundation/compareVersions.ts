/** Whether a version is at least as new as another one. Null if one of them is no version. */
export function compareVersions(version: string, least: string) {
  const [own, other] = [version, least].map((text) => text.split('.').map((part) => (part ? Number(part) : NaN)));
  if ([...own!, ...other!].some(Number.isNaN)) return null;
  for (let index = 0; index < Math.max(own!.length, other!.length); index++) {
    const difference = (own![index] ?? 0) - (other![index] ?? 0);
    if (difference) return difference > 0;
  }
  return true;
}
