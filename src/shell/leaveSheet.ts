import type { Sheet } from '@/foundation';
import { Navigation } from '@/native';
import { BaseScreen } from './BaseScreen';

/** Closes a sheet that opens a screen, which would lie below it. `reopen` is called when the person comes back. */
export function leaveSheet(sheet: Sheet, reopen: () => void) {
  sheet.close();
  const comingBack = Navigation.onAppear(BaseScreen.currentId!, () => {
    comingBack.remove();
    reopen();
  });
}
