import { Const, Icons, TestIds, i18n } from '@/foundation';
import { BankUtils } from '@/model/BankUtils';
import { RECHARGE_TYPE } from '@/model/Enumerations';
import { type PartnerWidget, Widget } from '@/model/Widget';
import { openWidget } from '@/partners';
import { openLastStatement } from '@/accounts/navigateToStatement';
import { Screens, navigateTo } from '@/shell';

/** A service that the home tab and the services tab offer: one of the app's own or a partner's. */
export interface MenuItem {
  id: number;
  name: string;
  title: string;
  /** A glyph, or the logo of a partner's service as base64 PNG. */
  icon: string;
  /** The name of the permission that it needs, or the answer itself. */
  permissionName: boolean | string;
  testId: string;
  /** What a tap does. Copies on the phone and partners' services lack it. */
  onPress?: () => unknown;
  isWidget?: true;
  /** The address of the partner's server. */
  url?: string;
  /** The place that the person gave it. */
  order?: number;
}

const { menus, permissions } = Const;
const { mainScreen } = TestIds;

/** The title is read when it is drawn: the texts may come after this file. */
const own = (title: () => string, item: Omit<MenuItem, 'title'>): MenuItem => ({
  ...item,
  get title() {
    return title();
  },
});

/** The app's own services. */
export const MENU_ITEMS: readonly MenuItem[] = [
  own(() => i18n.homeScreen.statments, {
    id: 1004,
    name: menus.Statments,
    icon: Icons.receiptList,
    permissionName: permissions.pfm.categorizedStatement,
    onPress: openLastStatement,
    testId: mainScreen.creditBtn.id,
  }),
  own(() => i18n.bill.payBills, {
    id: 1001,
    name: menus.Bill,
    icon: Icons.note,
    permissionName: permissions.bill.getBills,
    onPress: () => navigateTo({ screen: Screens.savedBills }),
    testId: mainScreen.billWidget.id,
  }),
  own(() => i18n.sorvanik.sorvanik, {
    id: 1002,
    name: menus.SORVANIK,
    icon: Icons.sorvanik,
    permissionName: permissions.sorvanik.sorvanik,
    onPress: () => navigateTo({ screen: Screens.sorvanik.main }),
    testId: mainScreen.sorvanik.id,
  }),
  own(() => i18n.wallet.title, {
    id: 1003,
    name: menus.WALLET,
    icon: Icons.wallet,
    permissionName: permissions.wallet.getUserWallets,
    onPress: () => navigateTo({ screen: Screens.wallet.main }),
    testId: mainScreen.wallet.id,
  }),
  own(() => i18n.recharge.mobile, {
    id: 1005,
    name: menus.RECHARGE,
    icon: Icons.mobile,
    permissionName: permissions.recharge.recharge,
    onPress: () => navigateTo({ screen: Screens.recharge.main }),
    testId: mainScreen.recharge.id,
  }),
  own(() => i18n.recharge.internet, {
    id: 1006,
    name: menus.INTERNET,
    icon: Icons.wifi,
    permissionName: permissions.recharge.recharge,
    onPress: () => navigateTo({ screen: Screens.recharge.main, props: { pageType: RECHARGE_TYPE.INTERNET } }),
    testId: mainScreen.internet.id,
  }),
];

export const isAllowed = ({ permissionName }: MenuItem) => BankUtils.checkPermissions(permissionName);

/** Each service once: where it first stands, but in its last form. */
export const uniqueById = (items: readonly MenuItem[]) => [...new Map(items.map((item) => [item.id, item])).values()];

export const widgetItem = ({ id, title, logo, url }: PartnerWidget): MenuItem => ({
  id,
  name: title,
  title,
  icon: logo,
  permissionName: true,
  testId: mainScreen.pfmWidget.id,
  isWidget: true,
  url,
});

/** All services: first the partners', then the app's own. Those without permission are among them, except top-ups. */
export function getAllItemsMenu(): MenuItem[] {
  const { recharge } = permissions.recharge;
  const offered = MENU_ITEMS.filter((item) => item.permissionName !== recharge || isAllowed(item));
  return uniqueById([...(Widget.getInstance().widgets ?? []).map(widgetItem), ...offered]);
}

/** Opens a service, also by its copy from the phone. */
export function openService({ id, title, isWidget, url = '' }: MenuItem) {
  if (isWidget) void openWidget({ id, title, url });
  else MENU_ITEMS.find((item) => item.id === id)?.onPress?.();
}
