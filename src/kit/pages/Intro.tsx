/*
 * Shows pages over the whole screen that turn on a timer or by swiping, and shrink away when
 * hidden. ProgressBar keeps the time and Pager moves the pages, and each tells the other: a full
 * segment calls `goToItem`, a page that has settled calls `setActivateBar`. Both count down to 0,
 * so the items go to Pager in reverse: of three, the first is page 2. `present` decides whether
 * anything is rendered, `leaving` whether it is on its way out.
 */
import { observer } from 'mobx-react';
import { Component, createRef } from 'react';
import { StyleSheet, View } from 'react-native';
import { Const, Metrics } from '@/foundation';
import { play } from '@/native';
import { AnimationView } from '../AnimationView';
import { Pager } from './Pager';
import { ProgressBar } from './ProgressBar';
import { QorButton } from '../QorButton';
import { QorImage } from '../QorImage';
import { QorText } from '../QorText';
import { QorView } from '../QorView';
import { css } from '../css';

export const SHOW_CONTAINER_FADE_DURATION = 300;
export const HIDE_CONTAINER_FADE_DURATION = 300;
/**
 * `hide()` waits this long before it unmounts, so it must not be shorter than the fade. With 300
 * and 500 ms, the last 200 ms move what is already transparent.
 */
export const HIDE_CONTAINER_POSITION_DURATION = 500;

interface IntroPage {
  image?: string;
  imageDark?: string;
  /** Shown in place of the picture. */
  animation?: string;
  animationDark?: string;
  /**
   * Also the React key of the page, so no two items may have the same text.
   */
  text: string;
  buttonText?: string;
  /**
   * Without it the page has no button. That of the last item also runs by itself when the last
   * segment is full.
   */
  onButtonPress?: () => void;
}

interface Props {
  items: IntroPage[];
  /** If 0, it is hidden until `show()` is called. */
  startVisible?: 0 | 1;
  onShow?: () => void;
  onHide?: () => void;
}

/** An introduction over the whole screen, whose pages turn by themselves. */
export const Intro = observer(
  class Intro extends Component<Props, { present: boolean; leaving: boolean }> {
    /**
     * Only an explicit 0 starts hidden. What is visible from the start doesn't fade in, and
     * `onShow` isn't called for it.
     */
    override state = { present: this.props.startVisible !== 0, leaving: false };
    removed = false;
    whole = createRef<HTMLElement>();
    hiding: ReturnType<typeof setTimeout> | undefined;
    pager = createRef<Pager>();
    progress = createRef<InstanceType<typeof ProgressBar>>();

    show() {
      if (this.removed) return;
      clearTimeout(this.hiding);
      // The fade needs the element, which is there only after this state has been rendered.
      this.setState({ present: true, leaving: false }, () => {
        const motion = { from: { opacity: 0 }, to: {}, duration: SHOW_CONTAINER_FADE_DURATION };
        void play(this.whole.current, motion).then(() => !this.state.leaving && this.props.onShow?.());
      });
    }

    /** With `forGood` it can't be shown again. */
    hide(forGood = false) {
      this.removed ||= forGood;
      this.setState({ leaving: true });
      clearTimeout(this.hiding);
      // A second call starts the wait again, so `onHide` is called once, and a `show()` in between
      // cancels it.
      this.hiding = setTimeout(() => {
        this.setState({ present: false });
        this.props.onHide?.();
      }, HIDE_CONTAINER_POSITION_DURATION);
    }

    override componentWillUnmount() {
      clearTimeout(this.hiding);
    }

    /** Pages are numbered like the bars above them: the last one is 0. */
    goToItem = (bar: number) => this.pager.current?.go(bar);

    override render() {
      const { items } = this.props;
      const { present, leaving } = this.state;
      // This unmounts ProgressBar too, which stops its timer. The next `show()` begins again at
      // the first page.
      if (!present) return null;
      return (
        <View ref={this.whole as never} style={[StyleSheet.absoluteFill, styles.intro, leaving && styles.leaving]}>
          <QorView bgColor="surface" style={styles.fill}>
            <ProgressBar
              ref={this.progress}
              steps={items.length}
              snapToItem={this.goToItem}
              onTheEnd={items.at(-1)?.onButtonPress}
            />
            <Pager ref={this.pager} onSettle={(bar) => this.progress.current?.setActivateBar(bar)}>
              {items.map((page) => <Page key={page.text} {...page} />).reverse()}
            </Pager>
          </QorView>
        </View>
      );
    }
  },
);

function Page({ image, imageDark, animation, animationDark, text, buttonText, onButtonPress }: IntroPage) {
  return (
    <View style={styles.page}>
      {animation ? (
        <AnimationView
          source={animation}
          {...(animationDark && { sourceDark: animationDark })}
          style={styles.picture}
        />
      ) : (
        <QorImage png={image} pngDark={imageDark} style={styles.picture} />
      )}
      <View style={styles.details}>
        <QorText numberOfLines={10} style={styles.text}>
          {text}
        </QorText>
        {onButtonPress && <QorButton {...(buttonText && { text: buttonText })} onPress={onButtonPress} />}
      </View>
    </View>
  );
}

/**
 * The transition belongs to `leaving` alone: when `show()` takes that style away, the pages are
 * back in place at once and only the fade runs.
 */
const styles = StyleSheet.create({
  intro: { zIndex: 1 },
  leaving: css({
    opacity: 0,
    transform: 'translateY(-300px) scale(0)',
    transitionProperty: 'opacity, transform',
    transitionDuration: `${HIDE_CONTAINER_FADE_DURATION}ms, ${HIDE_CONTAINER_POSITION_DURATION}ms`,
  }),
  fill: { flex: 1, paddingTop: 'env(safe-area-inset-top)', paddingBottom: 'env(safe-area-inset-bottom)' },
  page: { flex: 1, alignItems: 'center', justifyContent: 'space-between' },
  picture: { width: 200, height: 200, marginTop: '20%' },
  details: { width: '100%', paddingHorizontal: Const.screenPaddingHorizontal, paddingBottom: 15 },
  text: { fontSize: Metrics.fontSize.M, textAlign: 'center', marginVertical: 10, paddingHorizontal: 25 },
});
