import { i18n, onlyHere, showNotification } from '@/foundation';
import type { Load } from '@/model/Load';

/** Loads again what a screen shows. While the old entries stay there, nothing else says that no new ones have come. */
export async function reloadShown(
  shown: Pick<Load<unknown>, 'refresh' | 'hasFailed' | 'value' | 'failure'>,
  textOf: (failure: unknown) => string = () => i18n.errors.detailsLoadFailed,
) {
  const tell = onlyHere(showNotification);
  await shown.refresh();
  if (shown.hasFailed && shown.value) tell('error', textOf(shown.failure));
}
