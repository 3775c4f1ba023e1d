import { getTheme, Icons, StringUtils } from '@/foundation';

type Name = keyof ReturnType<typeof getTheme>['colorIcons'];

const groupIcon = (name: Name) => ({
  icon: Icons[name],
  get color() {
    return getTheme().colorIcons[name];
  },
});

/** The icons that a group can have. */
export const GROUP_CATEGORY = [
  groupIcon('walletCheck'),
  groupIcon('buildings'),
  groupIcon('pet'),
  groupIcon('tree'),
  groupIcon('image'),
  groupIcon('brushSquare'),
  groupIcon('truck'),
  groupIcon('monitor'),
  groupIcon('sportSoccer'),
  groupIcon('bookSaved'),
  groupIcon('courthouse'),
  groupIcon('heartCircle'),
];

/** The name of the icon with this code. An unknown code gives that of `group`, which is the name of none. */
export const getIconProperty = (code: string) =>
  Object.entries(Icons).find(([, each]) => each === code)?.[0] ?? Icons.group;

/** Other icons than those of groups have no colour of their own. */
export const colorOfIcon = (code: string) =>
  (getTheme().colorIcons as Partial<Record<string, string>>)[getIconProperty(code)];

/** What a group's title can be about, and the icon that this suggests. */
const words = Object.entries<string>({
  tree: 'گردشگری طبیعت پارک کمپ پیکنیک',
  buildings: 'ساختمان خانه اپارتمان آپارتمان خونه',
  pet: 'دامپزشکی حیوون پت سگ گربه',
  truck: 'اسباب کرابه حمل بار اثاث',
  brushSquare: 'نقاشی رنگ',
  image: 'کوه عکس سفر',
  sportSoccer: 'سرگرمی ورزش بازی فوتبال',
  monitor: 'فیلم تئاتر دیجیتال کلاس سینما',
  walletCheck: 'خرید',
  heartCircle: 'خیریه ازدواج نیکو هدیه',
  courthouse: 'موزه دانشگاه دادگاه فرودگاه',
  bookSaved: 'کتاب تحریر نوشت',
} satisfies Record<Name, string>);

/** The icon for a title that is one of these words or a part of one. */
export function predictingIcon(title: string) {
  const typed = StringUtils.convertToPersianString(title);
  const [name] = words.find(([, all]) => all.split(' ').some((word) => word.includes(typed))) ?? [];
  return name && Icons[name as Name];
}
