import { i18n, showNotification, StringUtils } from '@/foundation';
import type { Outcome } from '@/model/Sending';
import { showOutcomeUnknown } from '@/payment/showOutcomeUnknown';
import { textOfFailure } from '@/services';
import { BaseScreen } from '@/shell';
import { Sorvanik } from './Sorvanik';

/** Where people can see whether something was done. */
type Place = Exclude<keyof typeof i18n.sorvanik.noAnswer, 'title' | 'text'>;

/** Says that nobody knows whether something was done, and where to look before it is done twice. */
export function tellNoAnswer(place: Place) {
  const { noAnswer } = i18n.sorvanik;
  void Sorvanik.getInstance().list.refresh();
  showOutcomeUnknown({
    title: noAnswer.title,
    text: StringUtils.replacePlaceholders(noAnswer.text, noAnswer[place]),
    // The network may be back by now, and what was loaded without it lacks the very thing that people look for.
    button: { text: i18n.general.iKnow, onPress: () => BaseScreen.current?.loadFigures() },
  });
}

/** Says how something has ended. Returns whether to lead on from where it was sent: it was done, or may have been. */
export function tellOutcome(outcome: Outcome<unknown>, place: Place, success?: string) {
  if (outcome.state === 'notSent') showNotification('error', textOfFailure(outcome.failure));
  else if (outcome.state === 'unknown') tellNoAnswer(place);
  else if (success) showNotification('success', success);
  return outcome.state !== 'notSent';
}
