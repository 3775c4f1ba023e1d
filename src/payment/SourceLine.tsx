/*
 * Puts the formatted number of the paying source and a logo on one labelled row. The logo is
 * chosen from the source's type, its bank's SWIFT code and its deposit id.
 */
import { StyleSheet, View } from 'react-native';
import { NumberText } from '@/kit/NumberText';
import { QorImage } from '@/kit/QorImage';
import { Row } from '@/kit/Row';
import type { MyselfContactInfo } from '@/model/Contacts';
import { ReceiptUtils } from '@/model/ReceiptUtils';

/** What pays, on one line of a payment that is to be confirmed. */
export const SourceLine = ({ label, source }: { label: string; source: MyselfContactInfo }) => (
  <Row label={label}>
    <View style={styles.source}>
      <View style={styles.name}>
        <NumberText>{source.getFormattedValue()}</NumberText>
      </View>
      <QorImage
        png={ReceiptUtils.transferTypeLogoMap(source.type, source.bank?.swiftCode, source.depositId)}
        style={styles.logo}
      />
    </View>
  </Row>
);

/**
 * The number may become narrower than its content, so a long one gives way to the logo.
 */
const styles = StyleSheet.create({
  source: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  name: { flexShrink: 1, minWidth: 0 },
  logo: { width: 28, height: 28 },
});
