import { StyleSheet, View } from 'react-native';
import { Const, Images } from '@/foundation';
import { QorImage } from '../QorImage';
import { QorText } from '../QorText';

/** The body of a warning sheet: a warning picture with a text below it. */
export const AlertView = ({ children }: { children: string }) => (
  <View style={styles.body}>
    <QorImage svg={Images.alert} style={styles.picture} />
    <QorText numberOfLines={8} style={styles.text}>
      {children}
    </QorText>
  </View>
);

const styles = StyleSheet.create({
  body: { alignItems: 'center', gap: 15, padding: Const.screenPaddingHorizontal },
  picture: { width: 90, height: 90 },
  text: { textAlign: 'center' },
});
