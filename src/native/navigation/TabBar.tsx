import { observer } from 'mobx-react';
import { Image, Pressable, StyleSheet, Text, View } from 'react-native';
import { Locale } from '../Locale';
import { useTyping } from '../useTyping';
import { Navigation, type Tabs } from './Navigator';

/** The height of the bar. It covers the lower end of its screens, which have to leave this much room. */
export const TAB_BAR_HEIGHT = 60;
const iconSize = 24;

/** The tabs in the order in which they are read. They are given from left to right. */
const inReadingOrder = ({ scenes }: Tabs) => (Locale.direction === 'rtl' ? scenes.toReversed() : scenes);

/** The bar with the tabs. It is hidden while the keyboard is open. */
export const TabBar = observer(function TabBar({ tabs }: { tabs: Tabs }) {
  if (useTyping()) return null;
  return (
    <View role="tablist" style={[styles.bar, { backgroundColor: tabs.options.bottomTabs?.backgroundColor }]}>
      {inReadingOrder(tabs).map((scene) => {
        const selected = scene.id === tabs.selected;
        const button = { ...tabs.buttons[scene.id]!, ...tabs.options.bottomTab, ...scene.options.bottomTab };
        return (
          <Pressable
            key={scene.id}
            role="tab"
            aria-selected={selected}
            testID={button.testID}
            onPress={() => Navigation.mergeOptions(tabs.id, { bottomTabs: { currentTabId: scene.id } })}
            style={styles.tab}
          >
            <Image
              source={{ uri: selected ? button.selectedIcon : button.icon }}
              style={{ width: button.iconSize ?? iconSize, height: button.iconSize ?? iconSize }}
            />
            <Text
              numberOfLines={1}
              style={{
                fontFamily: button.fontFamily,
                fontSize: selected ? (button.selectedFontSize ?? button.fontSize) : button.fontSize,
                // The same height for both font sizes, so that the icon doesn't move when its tab is selected.
                lineHeight: 24,
                color: selected ? button.selectedTextColor : button.textColor,
              }}
            >
              {button.text}
            </Text>
          </Pressable>
        );
      })}
    </View>
  );
});

const styles = StyleSheet.create({
  bar: {
    position: 'absolute',
    bottom: 0,
    start: 0,
    end: 0,
    zIndex: 3,
    flexDirection: 'row',
    height: `calc(${TAB_BAR_HEIGHT}px + env(safe-area-inset-bottom))`,
    paddingBottom: 'env(safe-area-inset-bottom)',
  },
  tab: { flex: 1, alignItems: 'center', justifyContent: 'center' },
});
