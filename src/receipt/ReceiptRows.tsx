/*
 * Draws the details of a receipt, one line for each item that has a value or a title. Each line
 * sits in a boundary of its own, and its layout follows from the item: descriptions stand below
 * their label, other values at the end of the line, sized by their length and by whether they are
 * account numbers.
 */
import { observer } from 'mobx-react';
import { StyleSheet, View } from 'react-native';
import { Metrics, StringUtils, i18n } from '@/foundation';
import { Boundary } from '@/kit/Boundary';
import { QorImage } from '@/kit/QorImage';
import { QorText } from '@/kit/QorText';
import { QorView } from '@/kit/QorView';
import type { ReceiptInfoItem } from '@/payment/openReceipt';

/** A value of at least this length gets more room and smaller letters. */
const longValue = 30;

/** Writes an IBAN in groups of four. */
const grouped = (value: string) => (/^IR\d{24}$/.test(value) ? value.replace(/.{4}(?=.)/g, '$& ') : value);

/**
 * Items carry no mark for this, so the label is compared with the translated texts: a label
 * written in any other way gets the usual layout.
 */
const isDescriptionItem = ({ label, value }: ReceiptInfoItem) =>
  Boolean(value) && [i18n.general.description, i18n.payment.note, i18n.payment.transactionDescription].includes(label!);

export const ReceiptRows = ({ items }: { items: ReceiptInfoItem[] }) =>
  items
    .filter(({ value, title }) => value || title)
    .map((item, index) => (
      // The others still tell that the money has moved, and where to.
      <Boundary key={`${item.label}-${index}`} renderFailed={() => <></>}>
        <RowItem item={item} />
      </Boundary>
    ));

/**
 * The value is made into text here, within the boundary, because that can throw. Done in
 * `ReceiptRows`, one bad value would take all rows away.
 */
const RowItem = observer(function RowItem({ item }: { item: ReceiptInfoItem }) {
  const { label = '', title, logo } = item;
  const value = String(item.value ?? '');
  if (isDescriptionItem(item)) {
    return (
      <Line>
        <View style={styles.block}>
          <QorText isSecondary>{label}</QorText>
          <QorText numberOfLines={5} fontWeight="semiBold">
            {value}
          </QorText>
        </View>
      </Line>
    );
  }
  // Measured before `grouped` adds its spaces: an IBAN has 26 characters and counts as short,
  // though it is drawn with 32.
  const isLong = value.length >= longValue;
  const isNumber = StringUtils.isAccountNumber(value);
  return (
    <Line>
      <QorText isSecondary numberOfLines={1}>
        {label}
      </QorText>
      <View style={[styles.side, { maxWidth: isLong ? '80%' : '70%' }]}>
        {Boolean(value) && (
          <QorText
            // On one line, a sentence would become too small to read.
            adjustsFontSizeToFit={isNumber || !isLong}
            numberOfLines={3}
            fontWeight={isLong ? 'regular' : 'semiBold'}
            style={[styles.value, isLong && styles.small, isNumber && styles.number]}
          >
            {grouped(value)}
          </QorText>
        )}
        {Boolean(title) && (
          <QorText numberOfLines={3} fontWeight="semiBold" style={styles.value}>
            {title}
          </QorText>
        )}
      </View>
      {logo && <QorImage png={logo} style={styles.logo} />}
    </Line>
  );
});

/**
 * Transparent, so that the picture behind the rows of the receipt's card shows through.
 */
const Line = ({ children }: { children: React.ReactNode }) => (
  <QorView bgColor="transparent" style={styles.line}>
    {children}
  </QorView>
);

/**
 * `marginStart: 'auto'` pushes the value to the end of the line, and `minWidth: 0` lets it shrink
 * below the width of its text.
 */
const styles = StyleSheet.create({
  line: { flexDirection: 'row', alignItems: 'center', gap: 10, minHeight: 46, paddingVertical: 6 },
  block: { flex: 1, gap: 4 },
  side: { marginStart: 'auto', alignItems: 'flex-end', gap: 2, flexShrink: 1, minWidth: 0 },
  value: { textAlign: 'end' },
  small: { fontSize: Metrics.fontSize.S },
  number: { writingDirection: 'ltr' },
  logo: { width: 30, height: 30 },
});
