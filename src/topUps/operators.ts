import { Colors, Const, Icons, StringUtils, getThemeName, i18n } from '@/foundation';
import type { MobileProvider } from '@/services';

/** Pictures and texts call the operator "MCI" by another name. */
const keyOf = (provider: MobileProvider) => (provider === 'MCI' ? 'MTN' : provider);

/** The operator that a number belongs to, unless its owner has taken it to another one. */
export function providerOf(mobile: string): MobileProvider | undefined {
  const operator = StringUtils.getOperator(mobile);
  return operator === 'MTN' ? 'MCI' : operator;
}

export const operatorName = (provider: MobileProvider) =>
  i18n.mobile.operators[keyOf(provider).toLowerCase() as keyof typeof i18n.mobile.operators];

/** A saved number can belong to an operator that is new to the app. It has neither a logo nor a name here. */
export const operatorLogo = (provider: MobileProvider) => {
  const logos = Const.operatorPrefix as Partial<typeof Const.operatorPrefix>;
  return logos[keyOf(provider)]?.[getThemeName()];
};

export const operatorIcons: Record<MobileProvider, { icon: string; color: string }> = {
  MCI: { icon: Icons.mtn, color: Colors.operator.mci },
  IRANCELL: { icon: Icons.irancell, color: Colors.operator.irancell },
  RIGHTEL: { icon: Icons.rightel, color: Colors.operator.rightel },
  IRANCELL_DATA: { icon: Icons.irancell, color: Colors.operator.irancell },
};
