/*
 * Stores the chosen display setting, applies it to the app and animates the change of look. The
 * setting and the look are kept apart: the setting may be to follow the phone, while the look is
 * the light or dark one now on the background. choose handles a tap, and a change of the phone's
 * appearance can call for a new look as well; both end in showLook. There a patch in the new
 * colour grows behind the controls, and the background takes over that colour afterwards.
 */
import { observer } from 'mobx-react';
import { createRef } from 'react';
import { Pressable, StyleSheet, View } from 'react-native';
import {
  Const,
  DISPLAY_VARIANT_VALUES,
  Images,
  Metrics,
  StorageUtils,
  dark,
  getThemeName,
  i18n,
  light,
} from '@/foundation';
import { CardView } from '@/kit/CardView';
import { QorRadioButton } from '@/kit/fields/QorCheckBox';
import { QorImage } from '@/kit/QorImage';
import { QorSwitch } from '@/kit/fields/QorSwitch';
import { System } from '@/model/System';
import { Appearance, DeviceInfo, Platform, type Subscription, play } from '@/native';
import { BaseScreen, TopBar, applyNavigationTheme, notifyThemeChanged } from '@/shell';

const { FORCE_LIGHT, FORCE_DARK, SYSTEM } = DISPLAY_VARIANT_VALUES;
type Look = 'light' | 'dark';

const floodDuration = 450;
/**
 * Both colours are taken from their themes directly, since during the animation the old and the
 * new one are on screen together.
 */
const ground = { light: light.background.level2, dark: dark.background.level2 };

/** Whether the phone has a dark look of its own, which the app can follow. */
const systemDarkModeSupported = () =>
  Number.parseInt(DeviceInfo.systemVersion) >= (Platform.OS === Const.platform.ios ? 13 : 9);

/** What the person chose before. Without a choice it is the phone's own look, if it has a dark one. */
async function getCurrentSetting() {
  const { displaySetting: key } = Const.storageKeys;
  const stored = await StorageUtils.getItem(key);
  // A missing or unknown value fails this test and is replaced in storage by the usual one. With
  // nothing stored, iOS "15.4" parses to 15, which is at least 13, and gives SYSTEM; Android
  // "8.1.0" parses to 8, below 9, and gives FORCE_LIGHT.
  if (Object.values<string | null>(DISPLAY_VARIANT_VALUES).includes(stored)) return stored!;
  const usual = systemDarkModeSupported() ? SYSTEM : FORCE_LIGHT;
  await StorageUtils.setItem(key, usual);
  return usual;
}

interface State {
  currentSetting: string;
  /** The look of the background, which changes when the new one has covered it. */
  look: Look;
}

/** Lets the person choose the light look, the dark one, or that of the phone. The new look grows over the screen. */
export const DisplaySettingScreen = observer(
  class DisplaySettingScreen extends BaseScreen<object, State> {
    /**
     * The first drawing can't wait for storage, so it starts with what System holds; the stored
     * setting replaces that once it has been read.
     */
    override state: State = { currentSetting: System.getInstance().displaySetting, look: getThemeName() };
    flood = createRef<HTMLElement>();
    appearance: Subscription | undefined;

    override componentDidMount() {
      void getCurrentSetting().then((currentSetting) => this.setState({ currentSetting }));
      this.appearance = Appearance.addListener(() => {
        // With a forced look the phone's changes are ignored. The setting is read when the event
        // comes, so a choice made since mounting counts.
        if (this.state.currentSetting === SYSTEM) void this.showLook();
      });
    }

    override componentWillUnmount() {
      super.componentWillUnmount();
      this.appearance?.remove();
    }

    choose(setting: string) {
      if (this.state.currentSetting === setting) return;
      this.setState({ currentSetting: setting });
      // System gets the setting before showLook asks for the theme's name, or the old look would
      // be found and nothing would grow.
      System.getInstance().displaySetting = setting;
      applyNavigationTheme(this.props.componentId);
      void StorageUtils.setItem(Const.storageKeys.displaySetting, setting);
      // The rest of the app is told after the animation. If the look stays the same, as when a
      // light app starts to follow a light phone, showLook returns early and the notice goes out
      // right away.
      void this.showLook().then(() => notifyThemeChanged());
    }

    /** Lets the new look grow from the side of its button until it covers the old one. */
    async showLook() {
      const look = getThemeName();
      const element = this.flood.current;
      // A second choice during the animation would leave light text on the light background.
      for (const animation of element?.getAnimations() ?? []) animation.cancel();
      // Comes after the cancelling on purpose. On a quick change from light to dark and back,
      // state.look is still light: the dark patch is stopped, falls back to scale 0, and nothing
      // more is needed.
      if (look === this.state.look) return;
      if (element) {
        element.style.backgroundColor = ground[look];
        element.style.insetInlineStart = look === 'light' ? '70%' : '15%';
      }
      // At scale 16 the patch of 50 by 100 measures 800 by 1600, growing from its centre.
      await play(element, { from: { scale: 0 }, to: { scale: 16 }, duration: floodDuration });
      // The name is read again, because the theme may have changed while the patch was growing.
      this.setState({ look: getThemeName() });
    }

    override render() {
      const { display } = i18n.setting;
      // While the phone decides, both pictures are pale and can't be pressed. The radio buttons
      // compare with the theme in use, not with the setting, so they still show which look the
      // phone has brought.
      const followsPhone = this.state.currentSetting === SYSTEM;
      const choices = [
        { look: 'light', setting: FORCE_LIGHT, label: display.light, picture: Images.lightMode },
        { look: 'dark', setting: FORCE_DARK, label: display.dark, picture: Images.darkMode },
      ];
      // The switch reports the state it had before the tap. Turning it off fixes the look that is
      // showing: on a dark phone it chooses FORCE_DARK, so the screen doesn't change.
      return (
        <View style={[styles.ground, { backgroundColor: ground[this.state.look] }]}>
          <View ref={this.flood as never} style={styles.flood} />
          <TopBar title={display.title} backgroundColor="transparent" onNavigationPress={() => this.onBackPress()} />
          <View role="radiogroup" aria-label={display.title} style={[styles.choices, followsPhone && styles.pale]}>
            {choices.map(({ look, setting, label, picture }) => (
              <Pressable
                key={setting}
                aria-hidden={followsPhone}
                tabIndex={-1}
                disabled={followsPhone}
                onPress={() => this.choose(setting)}
                style={styles.choice}
              >
                <QorImage svg={picture} style={styles.picture} />
                <QorRadioButton
                  key={getThemeName()}
                  direction="vertical"
                  label={label}
                  selected={look === getThemeName()}
                  {...(!followsPhone && { onPress: () => this.choose(setting) })}
                />
              </Pressable>
            ))}
          </View>
          {systemDarkModeSupported() && (
            <CardView style={styles.system}>
              <QorSwitch
                isOn={followsPhone}
                label={display.systemDefault}
                onChange={(wasOn) =>
                  this.choose(wasOn ? (getThemeName() === 'light' ? FORCE_LIGHT : FORCE_DARK) : SYSTEM)
                }
              />
            </CardView>
          )}
        </View>
      );
    }
  },
);

/**
 * The patch rests at scale 0, where it can't be seen. It is drawn before the bar and the choices
 * and so stays behind them, and the hidden overflow of ground cuts off what grows past the screen.
 */
const styles = StyleSheet.create({
  ground: { flex: 1, overflow: 'hidden' },
  flood: { position: 'absolute', top: 200, width: 50, height: 100, borderRadius: 15, transform: [{ scale: 0 }] },
  choices: { flexDirection: 'row', paddingVertical: 30 },
  pale: { opacity: 0.5 },
  choice: { flex: 1, alignItems: 'center', gap: 20 },
  picture: { width: 150, height: 240 },
  system: { marginHorizontal: Const.screenPaddingHorizontal, borderRadius: Metrics.radius.M },
});
