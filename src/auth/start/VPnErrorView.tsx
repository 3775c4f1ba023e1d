import { StyleSheet, View } from 'react-native';
import { Const } from '@/foundation';
import switchedOff from '@/foundation/pictures/moving/vpn.svg?raw';
import { exceptions as english } from '@/foundation/texts/english/exceptions';
import { exceptions as persian } from '@/foundation/texts/persian/exceptions';
import { AnimationView } from '@/kit/AnimationView';
import { QorText } from '@/kit/QorText';

/** Asks to turn the VPN off. */
export const VPnErrorView = ({ eng }: { eng: boolean }) => (
  <View style={styles.notice}>
    <AnimationView source={switchedOff} duration={6000} speed={0.6} style={styles.picture} />
    <QorText numberOfLines={4} style={styles.text}>
      {(eng ? english : persian).exceptions.vpnDetected}
    </QorText>
  </View>
);

const styles = StyleSheet.create({
  notice: { position: 'absolute', top: Const.screenHeight / 2.5, alignSelf: 'center', alignItems: 'center', zIndex: 1 },
  picture: { width: Const.screenWidth / 3, height: Const.screenWidth / 3 },
  text: { color: '#ffffff', textAlign: 'center', marginTop: 15 },
});
