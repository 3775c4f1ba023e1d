import { getTheme, Icons, StringUtils } from '@/foundation';

type Name = keyof ReturnType<typeof getTheme>['colorIcons'];

const groupIcon = (name: Name, words: string) => ({
  icon: Icons[name],
  get color() {
    return getTheme().colorIcons[name];
  },
  /** What a title can be about that suggests this icon. */
  words: words.split(' '),
});

/** The icons that a group can have. */
export const GROUP_CATEGORY = [
  groupIcon('walletCheck', 'خرید'),
  groupIcon('buildings', 'ساختمان خانه اپارتمان آپارتمان خونه'),
  groupIcon('pet', 'دامپزشکی حیوون پت سگ گربه'),
  groupIcon('tree', 'گردشگری طبیعت پارک کمپ پیکنیک'),
  groupIcon('image', 'کوه عکس سفر'),
  groupIcon('brushSquare', 'نقاشی رنگ'),
  groupIcon('truck', 'اسباب کرابه حمل بار اثاث'),
  groupIcon('monitor', 'فیلم تئاتر دیجیتال کلاس سینما'),
  groupIcon('sportSoccer', 'سرگرمی ورزش بازی فوتبال'),
  groupIcon('bookSaved', 'کتاب تحریر نوشت'),
  groupIcon('courthouse', 'موزه دانشگاه دادگاه فرودگاه'),
  groupIcon('heartCircle', 'خیریه ازدواج نیکو هدیه'),
];

export const colorOfIcon = (icon: string) => GROUP_CATEGORY.find((each) => each.icon === icon)?.color;

/** The icon for a title that is a word, or the beginning of one, that is known here. */
export function predictingIcon(title: string) {
  const typed = StringUtils.convertToPersianString(title);
  return GROUP_CATEGORY.find(({ words }) => words.some((word) => word.includes(typed)))?.icon;
}
