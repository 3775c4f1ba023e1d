import { useEffect } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';

/** A web page inside the app. It runs in a frame without access to the app. */
export function WebView({
  source,
  title,
  javaScriptEnabled = false,
  onLoadEnd,
  onError,
  style,
}: {
  source: { uri: string } | { html: string };
  title?: string;
  javaScriptEnabled?: boolean;
  onLoadEnd?: () => void;
  onError?: () => void;
  style?: StyleProp<ViewStyle>;
}) {
  const uri = 'uri' in source ? source.uri : null;

  // A frame doesn't report a missing page, it shows the browser's own error page.
  useEffect(() => {
    if (uri === null) return undefined;
    const leaving = new AbortController();
    fetch(uri, { method: 'HEAD', mode: 'no-cors', signal: leaving.signal })
      .then(({ ok, type }) => ok || type === 'opaque')
      .catch(() => leaving.signal.aborted)
      .then((isThere) => isThere || onError?.())
      .catch(console.error);
    return () => leaving.abort();
  }, [uri]);

  return (
    <View style={[styles.fill, style]}>
      <iframe
        title={title}
        // This has to come before `src`: the restrictions apply from the next load.
        sandbox={javaScriptEnabled ? 'allow-scripts allow-forms' : ''}
        {...(uri === null ? { srcDoc: (source as { html: string }).html } : { src: uri })}
        referrerPolicy="no-referrer"
        onLoad={onLoadEnd}
        style={{ border: 0, width: '100%', height: '100%' }}
      />
    </View>
  );
}

const styles = StyleSheet.create({ fill: { flex: 1 } });
