import { StyleSheet, View } from 'react-native';
import { Const, Icons } from '@/foundation';
import { exceptions as english } from '@/foundation/texts/english/exceptions';
import { exceptions as persian } from '@/foundation/texts/persian/exceptions';
import { QorIcon } from '@/kit/QorIcon';
import { QorText } from '@/kit/QorText';

/** Asks to turn the VPN off. */
export const VPnErrorView = ({ eng }: { eng: boolean }) => (
  <View style={styles.notice}>
    <QorIcon icon={Icons.wifi} size={60} color="#ffffff" />
    <QorText numberOfLines={4} style={styles.text}>
      {(eng ? english : persian).exceptions.vpnDetected}
    </QorText>
  </View>
);

const styles = StyleSheet.create({
  notice: { position: 'absolute', top: Const.screenHeight / 2.5, alignSelf: 'center', alignItems: 'center', zIndex: 1 },
  text: { color: '#ffffff', textAlign: 'center', marginTop: 15 },
});
