/*
 * Shows a line as two rows, the number above the operator. It adds the "mine" text when the number
 * equals the mobile of the signed-in user, and takes the operator's name and logo from the
 * operators module. A line without an operator keeps the second row's label, but that row has no
 * value.
 */
import { observer } from 'mobx-react';
import { StyleSheet, View } from 'react-native';
import { i18n } from '@/foundation';
import { NumberText } from '@/kit/NumberText';
import { QorImage } from '@/kit/QorImage';
import { QorText } from '@/kit/QorText';
import { Row } from '@/kit/Row';
import { User } from '@/model/User';
import type { Line } from './RechargeItems';
import { operatorLogo, operatorName } from './operators';

/** The number that something is bought for, and its operator. */
export const LineInfo = observer(function LineInfo({ line: { phoneNumber, provider } }: { line: Line }) {
  // The fragment leaves card and spacing to the caller.
  return (
    <>
      <Row label={i18n.authScreen.mobileNumber}>
        <View style={styles.value}>
          {phoneNumber === User.getInstance().mobile && <QorText isSecondary>{i18n.general.mine}</QorText>}
          <NumberText>{phoneNumber}</NumberText>
        </View>
      </Row>
      <Row label={i18n.recharge.operator}>
        {provider && (
          <View style={styles.value}>
            <QorText fontWeight="semiBold">{operatorName(provider)}</QorText>
            <QorImage png={operatorLogo(provider)} style={styles.logo} />
          </View>
        )}
      </Row>
    </>
  );
});

const styles = StyleSheet.create({
  value: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  logo: { width: 28, height: 28 },
});
