/*
 * Draws an icon and a label as one pressable row, and leaves to its caller what a press does.
 */
import { observer } from 'mobx-react';
import { Pressable, StyleSheet } from 'react-native';
import { getTheme, i18n, Icons } from '@/foundation';
import { QorIcon } from '@/kit/QorIcon';
import { QorText } from '@/kit/QorText';

/** The button at the end of a heading that leads to a new member. */
export const AddButton = observer(function AddButton({ testId, onPress }: { testId: string; onPress: () => void }) {
  return (
    <Pressable role="button" testID={testId} onPress={onPress} style={styles.button}>
      <QorIcon icon={Icons.add} size={20} color={getTheme().text.success} />
      <QorText fontWeight="semiBold" color="success">
        {i18n.sorvanik.newMember}
      </QorText>
    </Pressable>
  );
});

/**
 * The minimum height makes the area that can be pressed taller than the icon, which is only 20
 * high.
 */
const styles = StyleSheet.create({
  button: { flexDirection: 'row', alignItems: 'center', gap: 6, minHeight: 44 },
});
