import { Random } from './Random';

const firstnames = [
  'مریم',
  'زهرا',
  'سارا',
  'نگار',
  'الهام',
  'شیرین',
  'پریسا',
  'لیلا',
  'مینا',
  'آزاده',
  'نسترن',
  'هانیه',
  'علی',
  'رضا',
  'محمد',
  'امیر',
  'حسین',
  'کاوه',
  'بابک',
  'آرش',
  'سینا',
  'پویا',
  'مهدی',
  'فرهاد',
];
const lastnames = [
  'احمدی',
  'محمدی',
  'کریمی',
  'رضایی',
  'موسوی',
  'جعفری',
  'صادقی',
  'نوری',
  'قاسمی',
  'رحیمی',
  'کاظمی',
  'یزدانی',
  'شریفی',
  'اکبری',
  'هاشمی',
  'مرادی',
  'سلطانی',
  'فرهادی',
  'نجفی',
  'بهرامی',
  'تهرانی',
  'شیرازی',
  'امینی',
  'زند',
];

export interface Name {
  firstname: string;
  lastname: string;
}

/** The name that belongs to a national id: always the same. */
export function nameOf(nationalId: string): Name {
  const random = new Random(`person ${nationalId}`);
  return { firstname: random.pick(firstnames), lastname: random.pick(lastnames) };
}

export const fullName = ({ firstname, lastname }: Name) => `${firstname} ${lastname}`;

/** The name of this person's child, whose account the parent manages. */
export function childOf(nationalId: string): Name {
  const random = new Random(`child of ${nationalId}`);
  const parent = nameOf(nationalId);
  let firstname = random.pick(firstnames);
  // Their deposits stand under their names.
  while (firstname === parent.firstname) firstname = random.pick(firstnames);
  return { firstname, lastname: parent.lastname };
}

/** The mobile numbers of somebody, in the ways in which address books have them. Some people have two. */
export function mobilesOf(nationalId: string) {
  const random = new Random(`phone of ${nationalId}`);
  const number = () =>
    random.pick(['+98 912-', '+98 935-', '0901 ', '0921 ']) + `${random.digits(3)} ${random.digits(4)}`;
  return random.whole(1, 3) === 1 ? [number(), number()] : [number()];
}
