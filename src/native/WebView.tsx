import { useEffect } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';

/** A page inside the app, in a frame that can reach nothing of it. */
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

  // A frame doesn't tell when its page is missing: it shows the browser's own error.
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
        // What a frame may do is settled when its page is set: this stands first.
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
