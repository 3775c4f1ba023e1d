/*
 * Offers the icons of GROUP_CATEGORY in a sheet, as a group of radio buttons with the current one
 * marked. A tap closes the sheet and hands the icon to the caller; the choice itself isn't kept
 * here.
 */
import { observer } from 'mobx-react';
import { Pressable, StyleSheet, View } from 'react-native';
import { Const, getTheme, i18n, showModal, TestIds } from '@/foundation';
import { QorIcon } from '@/kit/QorIcon';
import { GROUP_CATEGORY } from '../groupIcons';

const ids = TestIds.sorvanik.addGroup.iconModal;

/** The sheet in which a group's icon is chosen. */
export const showIcons = (chosen: string, onChoose: (icon: string) => void) =>
  showModal({
    title: i18n.sorvanik.editIcon,
    innerView: (sheet) => (
      <SorvanikIconInnerView
        chosen={chosen}
        onChoose={(icon) => {
          // One tap both chooses and closes, without a button to confirm. Tapping the marked icon
          // counts as well: in GroupForm it ends the suggestions that come from the title.
          sheet.close();
          onChoose(icon);
        }}
      />
    ),
  });

/** All icons that a group can have. */
const SorvanikIconInnerView = observer(function SorvanikIconInnerView({
  chosen,
  onChoose,
}: {
  /**
   * A plain value from the moment of opening. The mark needn't move, since the sheet closes with
   * the first choice.
   */
  chosen: string;
  onChoose: (icon: string) => void;
}) {
  const { background, general } = getTheme();
  return (
    <View testID={ids.id} role="radiogroup" style={styles.grid}>
      {GROUP_CATEGORY.map(({ icon, color }, index) => (
        <View key={icon} style={styles.cell}>
          <Pressable
            role="radio"
            aria-checked={icon === chosen}
            aria-label={`${i18n.sorvanik.editIcon} ${index + 1}`}
            testID={`${ids.item.id}-${index}`}
            onPress={() => onChoose(icon)}
            style={({ pressed }) => [
              styles.icon,
              { borderColor: icon === chosen ? general.primary : background.level4 },
              pressed && styles.pressed,
            ]}
          >
            <QorIcon icon={icon} size={30} color={color} />
          </Pressable>
        </View>
      ))}
    </View>
  );
});

/**
 * Cells of 25% put four icons in a row, and the rest wrap to the next.
 */
const styles = StyleSheet.create({
  grid: { flexDirection: 'row', flexWrap: 'wrap', padding: Const.screenPaddingHorizontal, rowGap: 14 },
  cell: { width: '25%', alignItems: 'center' },
  icon: { width: 62, height: 62, borderRadius: 31, borderWidth: 1.5, alignItems: 'center', justifyContent: 'center' },
  pressed: { opacity: 0.7 },
});
