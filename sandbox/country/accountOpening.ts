/*
 * Builds the lists to choose from when an account is opened, and makes up a home address for a
 * national id. The lists are computed once, when the module loads, and their codes come from
 * positions, so the order of the source arrays is part of the data. The large cities feed the city
 * list, the branches and the homes alike. Whatever is left to chance comes from a `Random` seeded
 * by name, so it is the same after each start.
 */
import type { BranchAnswer, CodeAndName, DepositTypeAnswer } from '@/services/operations/defineCustomer';
import { Random } from './Random';

/**
 * Inserting or moving a name shifts the codes of the cities and branches after it. Even a name
 * added at the end changes homes already given, because `pick` takes a remainder by the list's
 * length.
 */
const largeCities = [
  'تهران',
  'مشهد',
  'اصفهان',
  'کرج',
  'شیراز',
  'تبریز',
  'قم',
  'اهواز',
  'کرمانشاه',
  'ارومیه',
  'رشت',
  'زاهدان',
  'همدان',
  'کرمان',
  'یزد',
  'اردبیل',
  'بندرعباس',
  'اراک',
  'زنجان',
  'سنندج',
  'قزوین',
  'خرم‌آباد',
  'گرگان',
  'ساری',
  'کاشان',
  'بابل',
  'دزفول',
  'آمل',
  'سبزوار',
  'نیشابور',
  'بجنورد',
  'بوشهر',
  'بیرجند',
  'ایلام',
  'شهرکرد',
  'یاسوج',
  'سمنان',
  'شاهرود',
  'مراغه',
  'خوی',
  'بروجرد',
  'ملایر',
  'سیرجان',
  'رفسنجان',
  'مرودشت',
  'جهرم',
  'لار',
  'میبد',
  'طبس',
  'چابهار',
];
const stems = [
  'علی',
  'حسن',
  'حسین',
  'مهدی',
  'محمد',
  'رضا',
  'قاسم',
  'جعفر',
  'صادق',
  'کریم',
  'رحیم',
  'سلطان',
  'امیر',
  'خلیل',
  'نصیر',
  'فیروز',
  'بهمن',
  'خسرو',
  'جمشید',
  'فریدون',
  'مهر',
  'گل',
  'باغ',
  'سبز',
  'زرین',
  'سیمین',
  'نور',
  'شاد',
  'دولت',
  'حاجی',
  'یوسف',
  'عباس',
  'کاظم',
  'هاشم',
  'مراد',
  'اکبر',
  'اسد',
  'حیدر',
  'صفی',
  'شمس',
  'ناصر',
  'منصور',
  'سعید',
  'وحید',
  'فتح',
  'ظفر',
  'عزت',
  'همت',
  'نعمت',
  'رحمت',
];
/**
 * Every stem is joined to each of these 25 before the next stem begins. The second stem with the
 * first ending thus gets code 1001 + 50 + 25 = 1076.
 */
const endings = [
  'آباد',
  'شهر',
  'دشت',
  'رود',
  'کلا',
  'سرا',
  'محله',
  'کوه',
  'دره',
  'چشمه',
  'تپه',
  'قلعه',
  'ده',
  'بندر',
  'پل',
  'باغ',
  'کند',
  'بند',
  'آب',
  'گاه',
  'مرز',
  'زار',
  'سنگ',
  'چم',
  'خانه',
];

const coded = (names: string[], first: number): CodeAndName[] =>
  names.map((name, index) => ({ code: String(first + index), name }));

/** The large cities, and 1,250 towns that are made up. */
export const cities = coded([...largeCities, ...stems.flatMap((stem) => endings.map((end) => `${stem}‌${end}`))], 1001);

/** Where identity cards are issued: in other numbers than the cities. */
export const issueLocations = coded(
  cities.map(({ name }) => `ثبت احوال ${name}`),
  30_001,
);

export const religions = ['اسلام', 'مسیحیت', 'کلیمی', 'زرتشتی', 'سایر'].map((religionName, index) => ({
  religionId: index + 1,
  religionName,
}));

/**
 * The ids run from 101 to 144 in this order, so a job inserted in the middle renumbers those after
 * it.
 */
export const jobs = [
  'آتش‌نشان',
  'آرایشگر',
  'آشپز',
  'استاد دانشگاه',
  'بازنشسته',
  'باغبان',
  'برنامه‌نویس',
  'بنا',
  'پرستار',
  'پزشک',
  'تاجر',
  'جوشکار',
  'حسابدار',
  'خانه‌دار',
  'خبرنگار',
  'خلبان',
  'خیاط',
  'داروساز',
  'دامپزشک',
  'دانشجو',
  'راننده',
  'روانشناس',
  'طراح',
  'عکاس',
  'فروشنده',
  'قاضی',
  'کارگر',
  'کارمند',
  'کشاورز',
  'لوله‌کش',
  'مترجم',
  'معلم',
  'معمار',
  'مکانیک',
  'منشی',
  'مهندس برق',
  'مهندس عمران',
  'نانوا',
  'نجار',
  'نظامی',
  'نقاش',
  'نویسنده',
  'وکیل',
  'هنرمند',
].map((jobTitleName, index) => ({ jobTitleId: 101 + index, jobTitleName }));

/**
 * Each branch takes one number from this sequence, in order. Another draw in between would change
 * the address of every later branch.
 */
const random = new Random('branches of the partner bank');
/**
 * Branches use the first eight, homes all ten. The 8 in the branch code must match that slice, or
 * codes would collide or leave gaps: the second city's third street has 2001 + 8 + 2 = 2011.
 */
const streets = ['آزادی', 'ولیعصر', 'امام خمینی', 'شریعتی', 'بهشتی', 'مطهری', 'سعدی', 'فردوسی', 'حافظ', 'انقلاب'];

/** Eight in each large city. */
export const branches = largeCities.flatMap((city, cityIndex) =>
  streets.slice(0, 8).map((street, index): BranchAnswer => ({
    code: String(2001 + cityIndex * 8 + index),
    name: street,
    city,
    address: `${city}، خیابان ${street}، پلاک ${random.whole(1, 400)}`,
  })),
);

export const depositTypes: DepositTypeAnswer[] = [
  { depositType: 'PASANDAZ', depositTypeName: 'قرض‌الحسنه پس‌انداز', minimumApplicableAmount: 100_000 },
  { depositType: 'SHORT_ACCOUNT', depositTypeName: 'کوتاه‌مدت', minimumApplicableAmount: 500_000 },
  { depositType: 'JARI_ACCOUNT', depositTypeName: 'جاری', minimumApplicableAmount: 2_000_000 },
  { depositType: 'LONG_ACCOUNT', depositTypeName: 'بلندمدت یک‌ساله', minimumApplicableAmount: 5_000_000 },
];

/** What opening a deposit costs, in rials. */
export const prices = { opening: 150_000, identity: 120_000, messages: 100_000, card: 250_000 };

/** The identity register's address for a person. */
export function homeOf(nationalId: string) {
  // A new sequence for each call makes the address depend on the national id alone, not on who was
  // asked about before. The draws are made in the order written, postal code first, so reordering
  // them changes every home.
  const place = new Random(`home of ${nationalId}`);
  const postalCode = `1${place.digits(9)}`;
  return {
    // The register writes Persian digits.
    postalCode: postalCode.replace(/\d/g, (digit) => '۰۱۲۳۴۵۶۷۸۹'[Number(digit)]!),
    address: `${place.pick(largeCities)}، خیابان ${place.pick(streets)}، کوچه ${place.whole(1, 40)}، پلاک ${place.whole(1, 90)}`,
  };
}
