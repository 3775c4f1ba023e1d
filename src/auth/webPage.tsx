import { useState } from 'react';
import { StyleSheet } from 'react-native';
import { Const, TestIds, config, getThemeName, i18n, showModal } from '@/foundation';
import { css } from '@/kit/css';
import { ErrorView } from '@/kit/lists/ErrorView';
import { QorView } from '@/kit/QorView';
import { WebView } from '@/native';

const { WEB_SITE_URL } = config;

/** The product's own pages. */
export const webPages = { home: WEB_SITE_URL || '/about.html', terms: `${WEB_SITE_URL || '/'}privacy.html` };

/** Shows one of them, in a sheet over the whole screen. */
export function showWebPage(address: string, title: string) {
  showModal({
    fullscreen: true,
    draggable: false,
    title,
    innerView: () => <Page address={address} title={title} />,
  });
}

function Page({ address, title }: { address: string; title: string }) {
  const [failed, setFailed] = useState(false);
  return (
    // The page takes on the app's look, also where the phone has the other one.
    <QorView testId={TestIds.supportModal.id} style={[styles.page, css({ colorScheme: getThemeName() })]}>
      {failed ? (
        <ErrorView message={i18n.profileScreen.loadingWebViewError} onTryAgain={() => setFailed(false)} />
      ) : (
        <WebView source={{ uri: address }} title={title} onError={() => setFailed(true)} />
      )}
    </QorView>
  );
}

const styles = StyleSheet.create({ page: { flex: 1, minHeight: Const.screenHeight - 2 * Const.topBarHeaderHeight } });
