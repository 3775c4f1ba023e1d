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
  return (
    <View style={[styles.fill, style]}>
      <iframe
        title={title}
        {...('uri' in source ? { src: source.uri } : { srcDoc: source.html })}
        sandbox={javaScriptEnabled ? 'allow-scripts allow-forms' : ''}
        referrerPolicy="no-referrer"
        onLoad={onLoadEnd}
        onError={onError}
        style={{ border: 0, width: '100%', height: '100%' }}
      />
    </View>
  );
}

const styles = StyleSheet.create({ fill: { flex: 1 } });
