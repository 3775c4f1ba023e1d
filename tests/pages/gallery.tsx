// The components of the kit with all their options, to choose from. The journeys try them here too.
import '../texts';
import '@/foundation/fonts.css';
import '@/index.css';
import { observer } from 'mobx-react';
import { Component } from 'react';
import { createRoot } from 'react-dom/client';
import { View } from 'react-native';
import { DISPLAY_VARIANT_VALUES, Display, Icons, change, getThemeName } from '@/foundation';
import { IconButton } from '@/kit/IconButton';
import { QorText, QorView } from '@/kit/QorKit';
import { Chips } from '@/kit/lists/Chips';
import { QorScrollView } from '@/kit/lists/QorScrollView';
import { Navigation, NavigationHost } from '@/native';
import { registerOverlays } from '@/shell/start';
import { Boxes } from './gallery/Boxes';
import { Buttons } from './gallery/Buttons';
import { Charts } from './gallery/Charts';
import { Choices } from './gallery/Choices';
import { Codes } from './gallery/Codes';
import { Features } from './gallery/Features';
import { Fields } from './gallery/Fields';
import { Frames } from './gallery/Frames';
import { Lists } from './gallery/Lists';
import { PagedList } from './gallery/PagedList';
import { Pictures } from './gallery/Pictures';
import { Sheets } from './gallery/Sheets';
import { Texts } from './gallery/Texts';
import { Waiting } from './gallery/Waiting';

/**
 * The keys do three jobs: they are the titles of the chips, in this order, the part of the address
 * after the `#`, and the way to find the component. Renaming one changes the addresses that open
 * it.
 */
const kinds = {
  Texts,
  Buttons,
  Fields,
  Codes,
  Choices,
  Lists,
  Charts,
  Pictures,
  Boxes,
  Sheets,
  Waiting,
  Frames,
  Features,
};
type Kind = keyof typeof kinds;

const { FORCE_DARK, FORCE_LIGHT } = DISPLAY_VARIANT_VALUES;

/** The address names the kind, so that a page can be opened again: gallery.html#Fields */
const Gallery = observer(
  class Gallery extends Component<object, { kind: Kind }> {
    /**
     * Without a hash the gallery starts with the texts. The cast checks nothing, so the address
     * has to spell a key of `kinds` exactly, capital letter included.
     */
    override state = { kind: (location.hash.slice(1) || 'Texts') as Kind };

    show = (kind: Kind) => {
      // Replaces the address instead of adding to the history, so back doesn't lead through the
      // kinds seen before. This fires no `hashchange`, which is why the state is set as well.
      history.replaceState(null, '', `#${kind}`);
      this.setState({ kind });
    };

    override render() {
      const { kind } = this.state;
      // The capital letter matters: JSX takes a lower-case name for an HTML element.
      const Kind = kinds[kind];
      const isDark = getThemeName() === 'dark';
      // The button names the theme it leads to, not the present one. Further down, `key={kind}`
      // builds the scroll view anew for each kind, so a new one starts at the top and keeps no
      // state of the last.
      return (
        <QorView style={{ flex: 1 }}>
          <View dir="ltr" style={{ flexDirection: 'row', alignItems: 'center', paddingHorizontal: 15, minHeight: 56 }}>
            <View style={{ flex: 1 }}>
              <QorText role="heading" aria-level={1} fontWeight="extraBold" style={{ fontSize: 20, textAlign: 'left' }}>
                The kit
              </QorText>
            </View>
            <IconButton
              icon={isDark ? Icons.lamp : Icons.moon}
              label={isDark ? 'Light' : 'Dark'}
              onPress={() => change(Display, { displaySetting: isDark ? FORCE_LIGHT : FORCE_DARK })}
            />
          </View>
          <Chips
            items={Object.keys(kinds).map((key) => ({ key: key as Kind, title: key }))}
            activeKey={kind}
            onTabChange={({ key }) => this.show(key)}
          />
          <QorScrollView key={kind} keyboardShouldPersistTaps="handled">
            <Kind />
          </QorScrollView>
        </QorView>
      );
    }
  },
);

registerOverlays();
// `PagedList` isn't among the kinds: it takes the place of the whole gallery, without chips or
// heading. The hash is read when the screen is asked for, so changing to it later needs a reload.
Navigation.registerScreen('Gallery', async () => (location.hash === '#PagedList' ? PagedList : Gallery));
// Set before `launch` is called at the end, so that the callback is in place by then.
Navigation.onAppLaunched(() => void Navigation.setRoot({ stack: { id: 'root', screen: { name: 'Gallery' } } }));
createRoot(document.getElementById('root')!).render(<NavigationHost />);
Navigation.launch();
