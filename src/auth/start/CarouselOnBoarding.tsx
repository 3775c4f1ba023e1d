import { observer } from 'mobx-react';
import { Component, createRef } from 'react';
import { Pressable, StyleSheet, View } from 'react-native';
import { Const, Images, Metrics, TestIds, getTheme, i18n } from '@/foundation';
import { Pager } from '@/kit/pages/Pager';
import { QorImage } from '@/kit/QorImage';
import { QorText } from '@/kit/QorText';
import { BaseScreen, Screens } from '@/shell';
import { Bar } from './Bar';

const stay = 3500;
const moveTime = 800;
const lastStay = 3600;
const first = 2;

/** The introduction plays by itself, from the page at the right to the one at the left, and leads to the sign-up. */
export const CarouselOnBoarding = observer(
  class CarouselOnBoarding extends Component<object, { active: number }> {
    override state = { active: first };
    pager = createRef<Pager>();
    timer: ReturnType<typeof setTimeout> | undefined;

    override componentDidMount() {
      this.playOn(first);
    }

    override componentWillUnmount() {
      clearTimeout(this.timer);
    }

    playOn(page: number, moving = 0) {
      clearTimeout(this.timer);
      this.timer = setTimeout(
        () => (page > 0 ? this.go(page - 1) : this.leave()),
        moving + (page > 0 ? stay : lastStay),
      );
    }

    arrive(active: number, moving?: number) {
      this.setState({ active });
      this.playOn(active, moving);
    }

    go(page: number, isAnimated = true) {
      this.pager.current?.go(page, isAnimated);
      this.arrive(page, isAnimated ? moveTime : 0);
    }

    /** A tap beyond the last page stops the automatic move to the sign-up. */
    turn(page: number) {
      if (page < 0) clearTimeout(this.timer);
      else if (page <= first) this.go(page, false);
    }

    leave = () => {
      clearTimeout(this.timer);
      BaseScreen.current?.resetToScreen({ screen: Screens.auth });
    };

    override render() {
      const { active } = this.state;
      const { authScreen, general } = i18n;
      const { background } = getTheme();
      const { sorvanik, finance, credit } = Images.onboarding;
      const pages = [
        { ...sorvanik, title: authScreen.introPageZeroTitle, text: authScreen.introPageZero },
        { ...finance, title: authScreen.introPageOneTitle, text: authScreen.introPageOne },
        { ...credit, title: authScreen.introPageTwoTitle, text: authScreen.introPageTwo },
      ];
      const last = active === 0;
      return (
        <View style={styles.whole}>
          <Pager ref={this.pager} onSettle={(page) => page !== this.state.active && this.arrive(page)}>
            {pages.map(({ color, background: behind, picture, title, text }, index) => (
              <View key={title} style={[styles.page, { backgroundColor: color }]}>
                <QorImage svg={behind} resizeMode="cover" style={StyleSheet.absoluteFill} />
                <QorImage svg={picture} style={styles.picture} />
                <View>
                  <QorText role="heading" aria-level={1} fontWeight="extraBold" style={styles.title}>
                    {title}
                  </QorText>
                  <QorText numberOfLines={4} style={styles.text}>
                    {text}
                  </QorText>
                </View>
                {/* Inside the page, so that a swipe may begin on them. */}
                <Pressable
                  aria-hidden
                  tabIndex={-1}
                  onPress={() => this.turn(index - 1)}
                  style={[styles.zone, styles.forward]}
                />
                <Pressable
                  aria-hidden
                  tabIndex={-1}
                  onPress={() => this.turn(index + 1)}
                  style={[styles.zone, styles.back]}
                />
              </View>
            ))}
          </Pager>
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
                onPress={() => (last ? this.leave() : this.go(active - 1))}
                style={[styles.button, { backgroundColor: background.surface, borderColor: background.surface }]}
              >
                <QorText fontWeight="semiBold">{last ? general.navigateToApplication : general.next}</QorText>
              </Pressable>
              <Pressable
                role="button"
                {...(last && { inert: true })}
                testID={TestIds.AuthScreen.intro.continueBtn.id}
                onPress={this.leave}
                style={[styles.button, styles.skip, { borderColor: background.level6 }, last && styles.gone]}
              >
                <QorText fontWeight="semiBold" style={styles.white}>
                  {general.navigateToApplication}
                </QorText>
              </Pressable>
            </View>
          </View>
        </View>
      );
    }
  },
);

const white = '#ffffff';
const styles = StyleSheet.create({
  whole: { flex: 1 },
  page: {
    flex: 1,
    gap: 20,
    paddingTop: 'calc(5% + env(safe-area-inset-top))',
    paddingHorizontal: 20,
    // Above the progress and the buttons.
    paddingBottom: 'calc(125px + env(safe-area-inset-bottom))',
  },
  picture: { flex: 1, minHeight: 0 },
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
  },
  bars: { flexDirection: 'row', alignSelf: 'flex-start', gap: 6, marginStart: 20, marginBottom: 35 },
  buttons: { flexDirection: 'row', width: '90%' },
  button: {
    height: 50,
    flexGrow: 1,
    flexBasis: 0,
    borderWidth: 1,
    borderRadius: Metrics.radius.S,
    alignItems: 'center',
    justifyContent: 'center',
    overflow: 'hidden',
  },
  skip: {
    marginStart: '2%',
    transitionProperty: 'flex-grow, opacity, margin, border-width',
    transitionDuration: '500ms',
  },
  white: { color: white },
  gone: { flexGrow: 0, marginStart: 0, borderWidth: 0, opacity: 0 },
});
