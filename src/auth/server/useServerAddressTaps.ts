import { useRef } from 'react';
import { config } from '@/foundation';

/** In builds that allow it, ten taps in a row open the sheet for the server's address. */
export function useServerAddressTaps() {
  const taps = useRef(0);
  return async () => {
    taps.current += 1;
    if (!config.IS_API_URL_CHANGEABLE || taps.current < 10) return;
    taps.current = 0;
    (await import('./ChangeServerAddressModal')).ChangeServerAddressModal.show();
  };
}
