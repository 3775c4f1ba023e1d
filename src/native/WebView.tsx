import { useEffect } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { onMissing } from './onMissing';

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

  useEffect(() => (uri === null ? undefined : onMissing(uri, () => onError?.())), [uri]);

  return (
    <View style={[styles.fill, style]}>
      <iframe
        title={title}
        // This has to come before `src`: the restrictions apply from the next load. Without scripts a page can do nothing with
        // its origin, but needs it for its styles and fonts.
        sandbox={javaScriptEnabled ? 'allow-scripts allow-forms' : 'allow-same-origin'}
        {...(uri === null ? { srcDoc: (source as { html: string }).html } : { src: uri })}
        referrerPolicy="no-referrer"
        onLoad={onLoadEnd}
        style={{ border: 0, width: '100%', height: '100%' }}
      />
    </View>
  );
}

const styles = StyleSheet.create({ fill: { flex: 1 } });
