/*
 * Shows three introduction pages in a pager and turns them by a timer, counting down from page 2
 * to page 0 before it resets to the sign-up screen. The number in state.active decides which bar
 * and buttons are drawn while the pager holds the visible position, so go changes both together.
 * An arrival sets the next timer through playOn, also after a swipe, which comes in by onSettle.
 * Taps at the sides and the next button use take, which leaves the timer stopped.
 */
import { observer } from 'mobx-react';
import { createRef } from 'react';
import { Pressable, StyleSheet, View, type ViewStyle } from 'react-native';
import { Const, Images, Metrics, TestIds, getTheme, i18n } from '@/foundation';
import { BaseComponent } from '@/kit/BaseComponent';
import { Pager } from '@/kit/Pager';
import { QorImage } from '@/kit/QorImage';
import { QorText } from '@/kit/QorText';
import { BaseScreen, Screens } from '@/shell';
import { AlertModal } from './AlertModal';
import { Bar } from './Bar';

/**
 * With 800 for the turn, a page above 0 waits 3500 + 800 = 4300 ms. Untouched, the introduction
 * takes 4300 + 4300 + 3600 = 12200 ms.
 */
const stay = 3500;
const moveTime = 800;
const lastStay = 3600;
/**
 * Has to be the highest index of the pages array in render. If a page were added and this stayed
 * at 2, the play would start one page late and take would refuse index 3.
 */
const first = 2;

/** The introduction plays by itself, from the page at the right to the one at the left, and leads to the sign-up. */
export const CarouselOnBoarding = observer(
  class CarouselOnBoarding extends BaseComponent<object, { active: number }> {
    override state = { active: first };
    pager = createRef<Pager>();
    alert = createRef<AlertModal<object>>();
    timer: ReturnType<typeof setTimeout> | undefined;

    override componentDidMount() {
      this.playOn(first);
    }

    override componentWillUnmount() {
      // A timer left running would still reach leave in the end, and send a person who is
      // elsewhere by then back to the sign-up.
      clearTimeout(this.timer);
    }

    showAlertModal(type: Parameters<AlertModal<object>['show']>[0]) {
      this.alert.current?.show(type);
    }

    playOn(page: number) {
      // Only one timer may run. An old one would turn to the page before the one it was set for,
      // whatever page is shown by now.
      clearTimeout(this.timer);
      this.timer = setTimeout(
        () => (page > 0 ? this.go(page - 1) : this.leave()),
        page > 0 ? stay + moveTime : lastStay,
      );
    }

    arrive = (active: number) => {
      this.setState({ active });
      this.playOn(active);
    };

    go(page: number) {
      this.pager.current?.go(page);
      // This doesn't wait for the pager to settle, so when onSettle reports the same page it is
      // skipped. Otherwise that report would start the timer again after take had stopped it.
      this.arrive(page);
    }

    /** A person who turns the pages reads at their own pace. */
    take = (page: number) => {
      if (page >= 0 && page <= first) this.go(page);
      // Has to come after go, which starts a timer through arrive. On page 0 a tap on the forward
      // zone asks for page -1: nothing moves, but the timer stops, and leaving waits for the
      // button.
      clearTimeout(this.timer);
    };

    leave = () => {
      clearTimeout(this.timer);
      BaseScreen.current?.resetToScreen({ screen: Screens.auth });
    };

    override render() {
      const { active } = this.state;
      const { authScreen, general } = i18n;
      const { background } = getTheme();
      const { sorvanik, finance, credit } = Images.onboarding;
      // The index is the page number, so the list reads backwards: credit at 2 is seen first and
      // sorvanik at 0 last. Titles serve as keys and have to differ.
      const pages = [
        { ...sorvanik, title: authScreen.introPageZeroTitle, text: authScreen.introPageZero },
        { ...finance, title: authScreen.introPageOneTitle, text: authScreen.introPageOne },
        { ...credit, title: authScreen.introPageTwoTitle, text: authScreen.introPageTwo },
      ];
      const last = active === 0;
      // Bars get their index before the reverse, so the one for page 2 stands first in the row and
      // still goes to page 2. The side zones are hidden from screen readers and the tab key, which
      // have the bars and buttons for the same moves.
      return (
        <View style={styles.whole}>
          <Pager ref={this.pager} onSettle={(page) => page !== this.state.active && this.arrive(page)}>
            {pages.map(({ background: behind, picture, title, text }) => (
              <View key={title} style={styles.page}>
                <QorImage svg={behind} resizeMode="cover" style={StyleSheet.absoluteFill} />
                <QorImage svg={picture} style={styles.picture} />
                <View style={styles.words}>
                  <QorText fontWeight="extraBold" style={styles.title}>
                    {title}
                  </QorText>
                  <QorText numberOfLines={4} style={styles.text}>
                    {text}
                  </QorText>
                </View>
              </View>
            ))}
          </Pager>
          <Pressable
            aria-hidden
            tabIndex={-1}
            onPress={() => this.take(active - 1)}
            style={[styles.zone, styles.forward]}
          />
          <Pressable
            aria-hidden
            tabIndex={-1}
            onPress={() => this.take(active + 1)}
            style={[styles.zone, styles.back]}
          />
          <View style={styles.foot}>
            <View style={styles.bars}>
              {pages
                .map((page, index) => (
                  <Pressable
                    key={page.title}
                    role="button"
                    aria-label={page.title}
                    hitSlop={17}
                    onPress={() => this.go(index)}
                  >
                    <Bar index={index} currentIndex={active} duration={stay} />
                  </Pressable>
                ))
                .reverse()}
            </View>
            <View style={styles.buttons}>
              <Pressable
                role="button"
                onPress={() => (last ? this.leave() : this.take(active - 1))}
                style={[
                  styles.button,
                  { flexGrow: 1, backgroundColor: background.surface, borderColor: background.surface },
                ]}
              >
                <QorText fontWeight="semiBold">{last ? general.navigateToApplication : general.next}</QorText>
              </Pressable>
              {!last && (
                <Pressable
                  role="button"
                  testID={TestIds.AuthScreen.intro.continueBtn.id}
                  onPress={this.leave}
                  style={[styles.button, styles.skip]}
                >
                  <QorText fontWeight="semiBold" style={styles.white}>
                    {general.navigateToApplication}
                  </QorText>
                </Pressable>
              )}
            </View>
          </View>
          <AlertModal ref={this.alert} />
        </View>
      );
    }
  },
);

const white = '#ffffff';
/**
 * Both buttons grow from a basis of 0, so they share the row equally, and the one that is left on
 * page 0 fills it.
 */
const styles = StyleSheet.create({
  whole: { flex: 1 },
  page: { flex: 1, overflow: 'hidden' },
  picture: { position: 'absolute', top: '8%', start: 0, end: 0, height: '54%' },
  words: { position: 'absolute', bottom: 150, start: 20, end: 20 },
  title: { color: white, fontSize: Metrics.fontSize['5XL'] },
  text: { color: white, fontSize: Metrics.fontSize.L, marginTop: 5 },
  zone: { position: 'absolute', top: '33%', width: 100, height: Const.screenHeight / 3 },
  forward: { end: 0 },
  back: { start: 0 },
  foot: {
    position: 'absolute',
    bottom: 10,
    start: 0,
    end: 0,
    alignItems: 'center',
    paddingBottom: 'env(safe-area-inset-bottom)',
  } as ViewStyle,
  bars: { flexDirection: 'row', alignSelf: 'flex-start', gap: 6, marginStart: 20, marginBottom: 35 },
  buttons: { flexDirection: 'row', width: '90%', gap: '2%' },
  button: {
    height: 50,
    flexBasis: 0,
    borderWidth: 1,
    borderRadius: Metrics.radius.S,
    alignItems: 'center',
    justifyContent: 'center',
  },
  skip: { flexGrow: 1, borderColor: '#ffffff99' },
  white: { color: white },
});
