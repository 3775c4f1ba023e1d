import { StyleSheet } from 'react-native';
import { QorText, type QorTextProps } from './QorText';

/** A card number, deposit number or IBAN: read from left to right wherever it stands, and whole at a glance. */
export const NumberText = ({ style, ...props }: QorTextProps) => (
  <QorText fontWeight="semiBold" adjustsFontSizeToFit {...props} style={[styles.number, style]} />
);

const styles = StyleSheet.create({ number: { writingDirection: 'ltr' } });
