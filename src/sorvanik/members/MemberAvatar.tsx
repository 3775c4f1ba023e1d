/*
 * Draws a user icon in a ring, with a small badge over its lower end corner when asked. Both flags
 * are worked out by the caller; nothing is loaded or kept here. The picture is hidden from screen
 * readers, so what the ring and badge say has to stand in words elsewhere if it matters.
 */
import { observer } from 'mobx-react';
import { StyleSheet, View } from 'react-native';
import { getTheme, Icons } from '@/foundation';
import { QorIcon } from '@/kit/QorIcon';
import { QorView } from '@/kit/QorView';

/** A member's picture. The group's creator has a ring of another colour, and who has the app a badge. */
export const MemberAvatar = observer(function MemberAvatar({
  isCreator,
  isZefUser,
}: {
  isCreator: boolean;
  /**
   * Undefined, as for a member who is not found, gives no badge.
   */
  isZefUser: boolean | undefined;
}) {
  const { background, general } = getTheme();
  return (
    <View aria-hidden>
      <QorView bgColor="transparent" brColor={isCreator ? 'receipt' : 'level4'} style={styles.ring}>
        <QorIcon icon={Icons.user} size={22} color={background.level6} />
      </QorView>
      {isZefUser && (
        <View style={[styles.badge, { backgroundColor: general.primary }]}>
          <QorIcon icon={Icons.zef} size={9} color={background.level1} />
        </View>
      )}
    </View>
  );
});

const styles = StyleSheet.create({
  ring: { width: 38, height: 38, borderRadius: 19, alignItems: 'center', justifyContent: 'center' },
  badge: {
    position: 'absolute',
    bottom: -2,
    end: -2,
    width: 16,
    height: 16,
    borderRadius: 8,
    alignItems: 'center',
    justifyContent: 'center',
  },
});
