import { i18n, showNotification } from '@/foundation';

/** Opens the online support assistant. */
export const showSupport = () =>
  void import('@/partners/assistant/SupportModal').then(
    ({ SupportModal }) => SupportModal.show(),
    () => showNotification('error', i18n.exceptions.ERR_NETWORK),
  );
