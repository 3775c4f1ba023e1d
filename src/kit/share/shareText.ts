import { Const, i18n, showNotification } from '@/foundation';
import { Share, type ShareOutcome } from '@/native';

/** Opens the share sheet with a text. Where there is none, the text is copied, and the person is told so. */
export const shareText = (text: string) =>
  Share.text(text, i18n.share.shareWith).then(tell, () => showNotification('error', i18n.share.textFailed));

/** Says what has happened if no share sheet has shown it. */
export function tell(outcome: ShareOutcome) {
  if (outcome === 'saved') showNotification('success', i18n.share.fileSaved);
  if (outcome === 'copied') showNotification('success', i18n.share.textCopied);
}

/** Ends what is shared: where the app can be had. */
export const downloadLine = () => `${i18n.general.downloadLink}: ${Const.downloadLink.zef}\n`;
