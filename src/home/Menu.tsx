/*
 * Lays out a row of equal buttons from a list of entries and checks the permission of each while
 * rendering. An entry that is refused keeps its place, so the row looks the same for everybody.
 */
import { observer } from 'mobx-react';
import { Pressable, StyleSheet, View } from 'react-native';
import { Metrics, getTheme } from '@/foundation';
import { QorText } from '@/kit/QorText';
import { BankUtils } from '@/model/BankUtils';
import { ServicePicture } from './services/ServicePicture';
import type { MenuItem } from './services/menuItems';

/**
 * `id` is widened to take strings as well; it serves as the React key and must be unique within a
 * list.
 */
type Entry = Omit<MenuItem, 'id' | 'name'> & { id: number | string };

/** Up to three buttons side by side. One that the person has no permission for is pale and does nothing. */
export const Menu = observer(function Menu({ list }: { list: Entry[] }) {
  const { background } = getTheme();
  return (
    <View style={styles.row}>
      {list.map(({ id, title, icon, isWidget, permissionName, onPress, testId }, index) => {
        // Refusal rests on `disabled`, which keeps `onPress` from being called; the paler style is
        // just its look.
        const isAllowed = BankUtils.checkPermissions(permissionName);
        return (
          <Pressable
            key={id}
            role="button"
            testID={testId}
            disabled={!isAllowed}
            onPress={onPress}
            style={({ pressed }) => [styles.item, !isAllowed && styles.refused, pressed && styles.pressed]}
          >
            {index > 0 && <View style={[styles.divider, { backgroundColor: background.level4 }]} />}
            <ServicePicture id={id} icon={icon} isWidget={isWidget} size={26} />
            <QorText numberOfLines={1} fontWeight="extraBold" style={styles.title}>
              {title}
            </QorText>
          </Pressable>
        );
      })}
    </View>
  );
});

/**
 * `minWidth: 0` lets a long title be cut to its one line instead of widening its button. The
 * divider is positioned absolutely and takes no room, so the first button, which has none, is as
 * wide as the others.
 */
const styles = StyleSheet.create({
  row: { flexDirection: 'row', marginVertical: 8 },
  item: { flex: 1, minWidth: 0, alignItems: 'center', paddingVertical: 14, paddingHorizontal: 4, gap: 11 },
  divider: { position: 'absolute', top: 13, bottom: 13, start: 0, width: 1 },
  refused: { opacity: 0.5 },
  pressed: { opacity: 0.6 },
  title: { fontSize: Metrics.fontSize.M, textAlign: 'center' },
});
