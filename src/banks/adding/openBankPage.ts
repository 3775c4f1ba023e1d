import { StringUtils, i18n, onlyHere, showNotification } from '@/foundation';
import type { Bank } from '@/model/Bank';
import { Links, type Subscription } from '@/native';
import { Services, textOfFailure } from '@/services';
import { type OauthReturnLink, onResumeAppFromDeepLink } from '../synchronising/BankDeepLinkSync';
import { showPageBlocked } from '@/kit/showPageBlocked';

/** A link can still be on its way when the window that sent it has closed. */
const lastLink = 1000;
let listener: Subscription | undefined;

/** The page that was asked for last. An address that comes later for another bank is not opened any more. */
let asked: { bank: Bank } | undefined;

function handleLink(event: OauthReturnLink) {
  const { bankId, errorCode } = StringUtils.getDeepLinkData(event.url);
  // Payment gateways lead back to the same page.
  if (bankId || errorCode) void onResumeAppFromDeepLink(event);
}

/** Handles a link that came while the app was closed: the phone had ended it behind the bank's page. */
export function handleMissedLink() {
  const url = Links.takeMissed();
  if (url) handleLink({ url });
}

/**
 * Opens the bank's own page, where the person allows or refuses access. Call it directly in a tap: browsers refuse
 * windows that a page opens by itself.
 */
export async function openBankPage(bank: Bank) {
  asked?.bank.stopWaiting();
  const own = (asked = { bank });
  const tell = onlyHere(showNotification);
  Links.prepare();
  bank.startWaiting();
  try {
    const { oauthUrl } = await Services.bank.oauthUrl({ bankId: bank.id });
    if (asked === own) await open(bank, oauthUrl);
  } catch (failure) {
    if (asked !== own) return;
    Links.abandon();
    bank.stopWaiting();
    tell('error', textOfFailure(failure, i18n.errors.detailsLoadFailed));
  }
}

/**
 * Opens the page's window, and listens for the page's link from then on: Safari cuts the connection to the window, which
 * looks closed then while the person is still there.
 */
async function open(bank: Bank, url: string, openPage = Links.openURL) {
  bank.startWaiting();
  listener ??= Links.addListener(handleLink);
  const own = asked;
  const left = () => {
    // If the person has opened the page again, the bank waits for the newer one.
    if (asked === own && !bank.backFromDeepLinkSuccess) bank.stopWaiting();
  };
  try {
    await openPage(url, () => setTimeout(left, lastLink));
  } catch {
    bank.stopWaiting();
    showPageBlocked(bank.name, url, () => void open(bank, url, Links.follow));
  }
}
