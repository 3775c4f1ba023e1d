import { type Sheet, showNotification } from '@/foundation';
import { isRefusal } from '@/model/Sending';
import { type ApiException, textOfFailure } from '@/services';

interface Options {
  /** The message when it has worked. Leave it out where the person sees the change. */
  success?: string;
  /** The test identifier of that message. */
  successId?: string;
  textOf?: (failure: unknown) => string;
  /** After a refusal with this code another try would be refused too, so the sheet closes. */
  finalCode?: string;
  /** Tells where to look when no answer came. The sheet closes before, for a second try could do it twice. */
  tellUnknown?: () => void;
}

/** Does what a sheet is for. It closes when that has worked, and stays open when it hasn't. */
export async function runInSheet(
  sheet: Sheet,
  work: () => Promise<unknown>,
  { success, successId, textOf = textOfFailure, finalCode, tellUnknown }: Options = {},
) {
  sheet.toggleLoading(true);
  try {
    await work();
  } catch (failure) {
    if (tellUnknown && !isRefusal(failure)) {
      sheet.close();
      tellUnknown();
      return;
    }
    sheet.toggleLoading(false);
    if (finalCode && (failure as Partial<ApiException> | undefined)?.errorCode === finalCode) sheet.close();
    showNotification('error', textOf(failure));
    return;
  }
  sheet.close();
  if (success) showNotification('success', success, successId);
}
