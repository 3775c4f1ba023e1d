import { observer } from 'mobx-react';
import { Pressable, StyleSheet, View } from 'react-native';
import { Metrics, getTheme } from '@/foundation';
import { QorIcon } from '@/kit/QorIcon';
import { QorText } from '@/kit/QorText';
import { BankUtils } from '@/model/BankUtils';

export interface MenuItem {
  name: string;
  title: string;
  icon: string;
  /** The name of the permission that it needs, or the answer itself. */
  permissionName: boolean | string;
  onPress: () => void;
  testId: string;
}

/** Up to three buttons side by side. One that the person has no permission for is pale and does nothing. */
export const Menu = observer(function Menu({ list }: { list: MenuItem[] }) {
  const { background, general } = getTheme();
  return (
    <View style={styles.row}>
      {list.map(({ name, title, icon, permissionName, onPress, testId }, index) => {
        const isAllowed = BankUtils.checkPermissions(permissionName);
        return (
          <Pressable
            key={name}
            role="button"
            testID={testId}
            disabled={!isAllowed}
            onPress={onPress}
            style={({ pressed }) => [styles.item, !isAllowed && styles.refused, pressed && styles.pressed]}
          >
            {index > 0 && <View style={[styles.divider, { backgroundColor: background.level4 }]} />}
            <QorIcon icon={icon} size={26} color={general.primary} />
            <QorText numberOfLines={1} fontWeight="extraBold" style={styles.title}>
              {title}
            </QorText>
          </Pressable>
        );
      })}
    </View>
  );
});

const styles = StyleSheet.create({
  row: { flexDirection: 'row', marginVertical: 8 },
  item: { flex: 1, minWidth: 0, alignItems: 'center', paddingVertical: 14, paddingHorizontal: 4, gap: 11 },
  divider: { position: 'absolute', top: 13, bottom: 13, start: 0, width: 1 },
  refused: { opacity: 0.5 },
  pressed: { opacity: 0.6 },
  title: { fontSize: Metrics.fontSize.M, textAlign: 'center' },
});
