import { makeAutoObservable } from 'mobx';
import { change, getThemeName, i18n, showNotification } from '@/foundation';
import type { PartnerWidget } from '@/model/Widget';
import { isForeignPage } from '@/native';
import { Services } from '@/services';
import { BaseScreen, Screens, navigateTo } from '@/shell';

type Opened = Pick<PartnerWidget, 'id' | 'title' | 'url'>;

/** The partner's service that is being opened. */
export const opening = makeAutoObservable({ id: undefined as number | undefined });

/** Opens a partner's service, unless another one is tapped or another screen comes before its page is known. */
export async function openWidget(widget: Opened) {
  const { id, title } = widget;
  if (opening.id === id) return;
  change(opening, { id });
  const { currentId } = BaseScreen;
  const isAwaited = () => opening.id === id && BaseScreen.currentId === currentId;
  try {
    const mainUrl = await loadOmvixWidgetDetail(widget);
    if (isAwaited()) navigateTo({ screen: Screens.widget.main, title, props: { mainUrl } });
  } catch {
    if (isAwaited()) showNotification('warning', i18n.exceptions.loadingWidgetHasProblem);
  }
  if (opening.id === id) change(opening, { id: undefined });
}

/** Makes sure that the partner's server answers, and asks for the address of the service's page. */
async function loadOmvixWidgetDetail({ id, url }: Omit<Opened, 'title'>) {
  await Services.widget.OmvixIsExist({ url });
  const isDarkTheme = getThemeName() !== 'light';
  const { widgetUrl } = await Services.widget.detailOfWidget({ widgetId: id, isDarkTheme });
  if (!isForeignPage(widgetUrl)) throw new Error(`Not a partner's page: ${widgetUrl}`);
  return widgetUrl;
}
