import { type Sheet, i18n, onlyHere, showNotification } from '@/foundation';
import { Sending } from '@/model/Sending';
import { codeOfFailure, textOfFailure } from '@/services';

interface Options {
  /** The message when it has worked. Leave it out where the person sees the change. */
  success?: string;
  /** The test identifier of that message. */
  successId?: string;
  textOf?: (failure: unknown) => string;
  /** After a refusal with this code another try would be refused too, so the sheet closes. */
  finalCode?: string;
  /** The sheet closes after every refusal. */
  isOnce?: boolean;
  /** Tells where to look when no answer came. */
  tellUnknown?: () => void;
}

type Work = () => Promise<unknown>;

/** What each open sheet does, so that a second press starts nothing. */
const sendings = new WeakMap<Sheet, Sending<unknown, Work>>();

/**
 * Does what a sheet is for. It closes when that has worked, and stays open after a refusal. It closes too when nobody knows
 * whether it has worked, for a second try could do it twice.
 */
export async function runInSheet(
  sheet: Sheet,
  work: Work,
  { success, successId, textOf = textOfFailure, finalCode, isOnce, tellUnknown }: Options = {},
) {
  const sending = sendings.get(sheet) ?? new Sending<unknown, Work>((each) => each());
  sendings.set(sheet, sending);
  // The person may leave the sheet meanwhile, and the screen too.
  const tell = onlyHere(showNotification);
  sheet.toggleLoading(true);
  const outcome = await sending.start(work);
  if (!outcome) return;
  if (outcome.state === 'notSent') {
    const { failure } = outcome;
    sheet.toggleLoading(false);
    const isFinal = finalCode && codeOfFailure(failure) === finalCode;
    if (isOnce || isFinal) sheet.close();
    tell('error', textOf(failure));
    return;
  }
  sheet.close();
  if (outcome.state === 'sent') {
    if (success) tell('success', success, successId);
  } else if (tellUnknown) tellUnknown();
  // A warning would be dropped while another message is shown: a success or "no network" would pass for this one's outcome.
  else tell('error', i18n.errors.outcomeUnknown);
}
