import { StyleSheet } from 'react-native';
import { QorText, type QorTextProps } from '@/kit/QorText';

/** A card number, deposit number or IBAN: read from left to right wherever it stands. */
export const NumberText = ({ style, ...props }: QorTextProps) => (
  <QorText fontWeight="semiBold" numberOfLines={1} {...props} style={[styles.number, style]} />
);

const styles = StyleSheet.create({ number: { writingDirection: 'ltr' } });
