import { type Sheet, showNotification } from '@/foundation';
import { textOfFailure } from '@/services';

/** Does what a sheet is for. It closes when that has worked, and stays open when it hasn't. */
export async function runInSheet(
  sheet: Sheet,
  work: () => Promise<unknown>,
  { success, failure }: { success: string; failure?: string },
) {
  sheet.toggleLoading(true);
  try {
    await work();
  } catch (problem) {
    sheet.toggleLoading(false);
    showNotification('error', textOfFailure(problem, failure));
    return;
  }
  sheet.close();
  showNotification('success', success);
}
