import { StyleSheet } from 'react-native';
import { QorText, type QorTextProps } from './QorText';

/** A card number, deposit number or IBAN. It reads from left to right and never breaks into two lines. */
export const NumberText = ({ style, ...props }: QorTextProps) => (
  <QorText fontWeight="semiBold" adjustsFontSizeToFit {...props} style={[styles.number, style]} />
);

const styles = StyleSheet.create({ number: { writingDirection: 'ltr' } });
