/*
 * Draws a bank's picture in a round frame and lays a small coloured badge over its lower edge. The
 * `about` prop alone decides the badge's icon and colour, so the two can't disagree.
 */
import { StyleSheet, View } from 'react-native';
import { Icons, getTheme } from '@/foundation';
import { BankPicture } from '@/kit/BankPicture';
import { QorIcon } from '@/kit/QorIcon';
import { QorView } from '@/kit/QorView';
import type { Bank } from '@/model/Bank';

/** The bank's logo at the top of a sheet, with a badge for what is about to happen to the bank. */
export const BankWithBadge = ({ bank, about }: { bank: Bank; about: 'adding' | 'deleting' }) => {
  const { general, background, text } = getTheme();
  // Anything but 'adding' gets the delete icon on the error colour.
  const isAdding = about === 'adding';
  return (
    <QorView bgColor="surface" brColor="level4" style={styles.circle}>
      <BankPicture swiftCode={bank.swiftCode} style={styles.logo} />
      <View style={[styles.badge, { backgroundColor: isAdding ? general.primary : text.error }]}>
        <QorIcon icon={isAdding ? Icons.add : Icons.deleteFill} size={20} color={background.level1} />
      </View>
    </QorView>
  );
};

/**
 * The radii are at least half the width (40 for 78, 18 for 35), which makes full circles. The
 * negative offsets let the badge stick out of the frame.
 */
const styles = StyleSheet.create({
  circle: { width: 78, height: 78, borderRadius: 40, alignItems: 'center', justifyContent: 'center' },
  logo: { width: 50, height: 50 },
  badge: {
    position: 'absolute',
    bottom: -12,
    start: -8,
    width: 35,
    height: 35,
    borderRadius: 18,
    alignItems: 'center',
    justifyContent: 'center',
  },
});
