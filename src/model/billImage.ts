import { Const, Images, StringUtils, getThemeName } from '@/foundation';

/** The picture for a kind of bill. For a mobile bill that of its operator, as far as the number tells. */
export function billImage(kind: string, identifier = '') {
  const theme = getThemeName();
  const type = kind.toUpperCase();
  const operator = type === 'MOBILE' && StringUtils.getOperator(identifier);
  if (operator) return Images.mobileOperators[operator][theme];
  const byId: Partial<Record<string, string>> = {
    MUNICIPALITY: Images.payIdBill.municipality,
    TAX: Images.payIdBill.tax,
    DRIVING_OFFENCE: Images.payIdBill.drivingOffence,
  };
  const item = Const.billsItem.find(({ type: types }) => types.includes(type));
  return byId[type] ?? Images.bill[item?.name ?? 'payById'][theme];
}
