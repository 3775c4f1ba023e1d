import { useState } from 'react';
import { StyleSheet } from 'react-native';
import { Const, TestIds, config, getThemeName, i18n, showModal } from '@/foundation';
import { css } from '@/kit/css';
import { ErrorView } from '@/kit/lists/ErrorView';
import { QorView } from '@/kit/QorView';
import { Connectivity, WebView } from '@/native';

const { WEB_SITE_URL } = config;

/** The product's own pages. */
export const webPages = { home: WEB_SITE_URL || '/about.html', terms: `${WEB_SITE_URL || '/'}privacy.html` };

/** Shows one of these pages in a sheet over the whole screen. Without a header, the sheet is closed by pulling it down. */
export function showWebPage(address: string, title: string, { showHeader = true } = {}) {
  showModal({
    fullscreen: true,
    draggable: !showHeader,
    showHeader,
    title,
    innerView: () => <Page address={address} title={title} />,
  });
}

function Page({ address, title }: { address: string; title: string }) {
  const [problem, setProblem] = useState<string>();
  const fail = async () => {
    const isOnline = await Connectivity.isConnected();
    setProblem(isOnline ? i18n.profileScreen.loadingWebViewError : i18n.exceptions.ERR_NETWORK);
  };
  return (
    // The page takes on the app's look, also where the phone has the other one.
    <QorView testId={TestIds.supportModal.id} style={[styles.page, css({ colorScheme: getThemeName() })]}>
      {problem ? (
        <ErrorView message={problem} onTryAgain={() => setProblem(undefined)} />
      ) : (
        <WebView source={{ uri: address }} title={title} onError={() => void fail()} />
      )}
    </QorView>
  );
}

const styles = StyleSheet.create({ page: { flex: 1, minHeight: Const.screenHeight - 2 * Const.topBarHeaderHeight } });
