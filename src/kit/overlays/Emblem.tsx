import { observer } from 'mobx-react';
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { Icons, getTheme } from '@/foundation';
import { QorIcon } from '../QorIcon';
import { QorView } from '../QorView';

/** For a picture that is handed to an emblem. */
export const emblemPicture = { width: 80, height: 80 };

/** What a sheet is about, in a circle: an icon or a picture, with a badge for what is about to happen to it. */
export const Emblem = observer(function Emblem({
  about = 'removing',
  icon,
  iconColor,
  children,
}: {
  about?: 'removing' | 'leaving' | 'adding';
  icon?: string;
  iconColor?: string;
  children?: ReactNode;
}) {
  const { background, general, text } = getTheme();
  const badge = {
    removing: { icon: Icons.deleteFill, color: background.semanticRed },
    leaving: { icon: Icons.leaveGroup, color: general.alertI },
    adding: { icon: Icons.add, color: general.primary },
  }[about];
  return (
    <QorView aria-hidden bgColor="surface" brColor="level4" style={styles.circle}>
      {icon ? <QorIcon icon={icon} size={50} color={iconColor ?? text.secondary} /> : children}
      <View style={[styles.badge, { backgroundColor: badge.color, borderColor: background.background }]}>
        <QorIcon icon={badge.icon} size={18} color={general.white} />
      </View>
    </QorView>
  );
});

const centred = { alignItems: 'center', justifyContent: 'center' } as const;
const styles = StyleSheet.create({
  circle: { ...centred, width: 100, height: 100, borderRadius: 50 },
  // It cuts out a little of the circle.
  badge: {
    ...centred,
    position: 'absolute',
    bottom: -6,
    start: -2,
    width: 40,
    height: 40,
    borderRadius: 20,
    borderWidth: 3,
  },
});
