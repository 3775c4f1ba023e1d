import { Const, StorageUtils } from '@/foundation';
import { System } from '@/model/System';
import { Widget } from '@/model/Widget';
import { queue, shared } from '@/native';
import { Services } from '@/services';
import { MENU_ITEMS, type MenuItem, getAllItemsMenu, isAllowed, widgetItem } from './menuItems';

/** So many services stand on the home tab, and in the first row of the services tab. */
export const FAVORITES = 3;

const { usefullWidgets } = Const.storageKeys;

/** The services that the person uses most: as this phone knows them, else as the server does, else the usual ones. */
export async function getFavoritesFromStorage(): Promise<MenuItem[]> {
  const stored = await storedFavorites();
  if (stored.length) return fillUp(stored.filter(isAllowed));

  const ids = await layoutOnServer();
  if (!ids.length) return defaultFavorites();
  const all = getAllItemsMenu().filter(isAllowed);
  const favorites = fillUp(ids.flatMap((id) => all.find((item) => item.id === id) ?? []));
  await store(favorites);
  return favorites;
}

/** What can't be read counts as nothing. */
async function storedFavorites(): Promise<MenuItem[]> {
  try {
    const { data } = JSON.parse((await StorageUtils.getItem(usefullWidgets)) ?? '{}') as { data?: unknown };
    return Array.isArray(data) ? data.filter(isMenuItem) : [];
  } catch {
    return [];
  }
}

const isMenuItem = (item: Partial<MenuItem> | null): item is MenuItem =>
  typeof item?.id === 'number' && typeof item.title === 'string' && typeof item.icon === 'string';

const store = (favorites: MenuItem[]) =>
  StorageUtils.setItem(usefullWidgets, JSON.stringify({ data: favorites })).catch(() => {});

/** The home tab and the services tab ask at the same time. One request serves both. */
const layoutOnServer = shared(async (): Promise<number[]> => {
  try {
    const ids: unknown = JSON.parse((await Services.user.getFavoriteMenu()).appLayout || '[]');
    return Array.isArray(ids) ? ids : [];
  } catch {
    return [];
  }
});

/** Adds the first services that are missing, until there are enough. They can lack a permission: then they are pale. */
function fillUp(favorites: MenuItem[]) {
  const others = getAllItemsMenu().filter(({ id }) => !favorites.some((favorite) => favorite.id === id));
  return [...favorites, ...others.slice(0, Math.max(0, FAVORITES - favorites.length))];
}

function defaultFavorites(): MenuItem[] {
  const own = MENU_ITEMS.filter(isAllowed);
  const partner = Widget.getInstance().widgets?.at(-1);
  if (!partner) return own.slice(0, FAVORITES);
  return [...own.slice(0, FAVORITES - 1), { ...widgetItem(partner), permissionName: Const.permissions.widget.Omvix }];
}

const inTurn = queue();
let newest: MenuItem[];

/**
 * Keeps the services that the person has put first. The home tab shows them at once, also while the server is slow. Of
 * several orders that wait for the server only the newest is sent.
 */
export async function saveFavorites(items: MenuItem[]) {
  const favorites = items.map((item, order) => ({ ...item, order }));
  newest = favorites;
  await store(favorites);
  System.getInstance().favoritesServicesChanged = true;
  await inTurn(async () => {
    if (newest !== favorites) return;
    await Services.user.setFavoriteMenu({ appLayout: JSON.stringify(favorites.map(({ id }) => id)) });
  }).catch(() => {});
}
