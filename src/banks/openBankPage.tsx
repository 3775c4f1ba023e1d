import { runInAction } from 'mobx';
import { StyleSheet, View } from 'react-native';
import { Const, i18n, showModal, showNotification } from '@/foundation';
import { QorText } from '@/kit/QorText';
import type { Bank } from '@/model/Bank';
import { Links } from '@/native';
import { Services, textOfFailure } from '@/services';
import { onResumeAppFromDeepLink } from './BankDeepLinkSync';

/** A link can still be on its way when the window that sent it has closed. */
const lastLink = 1000;

/** The page that was asked for last. Who picks another bank before its address has come wants only that one's. */
let asked: { bank: Bank } | undefined;

const setWaiting = (bank: Bank, waiting: boolean) => runInAction(() => (bank.isActivationsLoading = waiting));

const takeUp = (event: { url: string }) =>
  void onResumeAppFromDeepLink(event, { error: () => showNotification('error', i18n.exceptions.addBankException) });

/** The phone had ended the app behind the bank's page, or the link was very late. */
export function takeUpMissedLink() {
  const url = Links.takeMissed();
  if (url) takeUp({ url });
}

/**
 * Sends a person to their bank's own page, where they let the app in or don't. Call it in the tap itself: later a
 * browser may refuse to open a window.
 */
export async function openBankPage(bank: Bank) {
  if (asked) setWaiting(asked.bank, false);
  const own = (asked = { bank });
  Links.prepare();
  setWaiting(bank, true);
  try {
    const { oauthUrl } = await Services.bank.oauthUrl({ bankId: bank.id });
    if (asked === own) await open(bank, oauthUrl);
  } catch (failure) {
    if (asked !== own) return;
    Links.abandon();
    setWaiting(bank, false);
    showNotification('error', textOfFailure(failure, i18n.errors.detailsLoadFailed));
  }
}

/** The app waits for the page's link as long as its window stands, whatever else it does meanwhile. */
async function open(bank: Bank, url: string) {
  setWaiting(bank, true);
  const listener = Links.addListener(takeUp);
  const own = asked;
  const left = () => {
    listener.remove();
    // Whoever tried again at once waits for the newer page.
    if (asked === own && !bank.backFromDeepLinkSuccess) setWaiting(bank, false);
  };
  try {
    await Links.openURL(url, () => setTimeout(left, lastLink));
  } catch {
    listener.remove();
    setWaiting(bank, false);
    offerLink(bank, url);
  }
}

/** The browser has refused the window: a tap of its own opens it. */
function offerLink(bank: Bank, url: string) {
  showModal({
    title: bank.name,
    innerView: () => (
      <View style={styles.body}>
        <QorText numberOfLines={4} style={styles.text}>
          {i18n.errors.bankPageBlocked}
        </QorText>
      </View>
    ),
    buttons: [
      {
        text: i18n.general.openLink,
        onPress(sheet) {
          sheet.close();
          void open(bank, url);
        },
      },
    ],
  });
}

const styles = StyleSheet.create({
  body: { padding: Const.screenPaddingHorizontal },
  text: { textAlign: 'center' },
});
