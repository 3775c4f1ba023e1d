import { observer } from 'mobx-react';
import { Image, Pressable, StyleSheet, Text, View } from 'react-native';
import { useTyping } from '../useTyping';
import { Navigation, type Tabs } from './Navigator';

/** The height of the bar. It covers the lower end of its screens, which have to leave this much room. */
export const TAB_BAR_HEIGHT = 60;

/** The bar with the tabs, from left to right. It is hidden while the keyboard is open. */
export const TabBar = observer(function TabBar({ tabs }: { tabs: Tabs }) {
  if (useTyping()) return null;
  return (
    <View role="tablist" style={[styles.bar, { backgroundColor: tabs.options.bottomTabs?.backgroundColor }]}>
      {tabs.scenes.map((scene) => {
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
            <Image source={{ uri: selected ? button.selectedIcon : button.icon }} style={styles.icon} />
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
    // The tabs are given from left to right, but the page runs from right to left.
    flexDirection: 'row-reverse',
    height: `calc(${TAB_BAR_HEIGHT}px + env(safe-area-inset-bottom))`,
    paddingBottom: 'env(safe-area-inset-bottom)',
  },
  tab: { flex: 1, alignItems: 'center', justifyContent: 'center' },
  icon: { width: 24, height: 24 },
});
