import { observer } from 'mobx-react';
import { Component, type ReactNode, createRef } from 'react';
import { Pressable, StyleSheet, View } from 'react-native';
import { Colors, Icons, i18n } from '@/foundation';
import { type CameraPicture, type CameraProblem, CameraView, pictureBehind } from '@/native';
import { Loading } from '../Loading';
import { QorIcon } from '../QorIcon';
import { QorText } from '../QorText';
import { css } from '../css';

interface Props {
  hint: string;
  /** The part in the middle of the screen in which the camera's picture is clear. */
  window: { width: string; height: number | string; borderRadius?: number };
  /** How much of the picture is read, if that is more than the window. */
  readHeight?: number | string;
  /** Draws a line that moves up and down, as if it read: over a card, or over a whole list. */
  scanLine?: 'short' | 'long';
  /** A picture from elsewhere is being read: the camera is off. */
  isReading?: boolean;
  /** Gets one picture of the window after another: the next one follows when the promise has ended. */
  onPicture: (picture: CameraPicture) => Promise<unknown>;
  onClose: () => void;
  /** Buttons below the hint. */
  children?: ReactNode;
}

/** The camera's picture over the whole screen, dark except for the window that something is held into. */
export const ScannerView = observer(
  class ScannerView extends Component<Props, { problem: CameraProblem | undefined }> {
    override state = { problem: undefined };
    readArea = createRef<HTMLElement>();

    onPicture = async (video: HTMLVideoElement) => {
      // The person has allowed the camera meanwhile, in the phone's settings.
      if (this.state.problem) this.setState({ problem: undefined });
      const picture = await pictureBehind(this.readArea.current!, video);
      if (picture) await this.props.onPicture(picture);
    };

    override render() {
      const { hint, window, readHeight = window.height, scanLine, isReading = false } = this.props;
      const { problem } = this.state;
      const { noCamera, noCameraPermission } = i18n.cardScanner;
      return (
        <View style={styles.whole}>
          <CameraView
            isResting={isReading}
            onPicture={this.onPicture}
            onProblem={(found) => this.setState({ problem: found })}
          />
          <View style={[StyleSheet.absoluteFill, styles.middle]}>
            <View style={[styles.window, css(window)]}>
              {isReading && <Loading visible />}
              {problem && !isReading && (
                <QorText numberOfLines={3} style={styles.text}>
                  {problem === 'refused' ? noCameraPermission : noCamera}
                </QorText>
              )}
              {scanLine && !problem && !isReading && <View style={[styles.line, styles[scanLine]]} />}
            </View>
          </View>
          <View style={[StyleSheet.absoluteFill, styles.middle, styles.unseen]}>
            <View ref={this.readArea as never} style={css({ width: window.width, height: readHeight })} />
          </View>
          <Pressable role="button" aria-label={i18n.general.close} onPress={this.props.onClose} style={styles.close}>
            <QorIcon icon={Icons.cancel} size={30} color={Colors.general.white} />
          </Pressable>
          <View style={styles.foot}>
            {!problem && !isReading && (
              <QorText numberOfLines={2} style={styles.text}>
                {hint}
              </QorText>
            )}
            {this.props.children}
          </View>
        </View>
      );
    }
  },
);

/** How long the line takes to one end, and back. */
const LINE_TO_1_DURATION = 750;
const LINE_TO_0_DURATION = 750;

function sweep(reach: number, there: number, back: number) {
  const start = { transform: `translateY(${-reach}px)` };
  const end = { transform: `translateY(${reach}px)` };
  return css({
    animationKeyframes: { '0%': start, [`${(there / (there + back)) * 100}%`]: end, '100%': start },
    animationDuration: `${there + back}ms`,
  });
}

const styles = StyleSheet.create({
  whole: { flex: 1, overflow: 'hidden', backgroundColor: '#000000' },
  middle: { alignItems: 'center', justifyContent: 'center' },
  unseen: { pointerEvents: 'none' },
  window: {
    alignItems: 'center',
    justifyContent: 'center',
    borderWidth: 2,
    borderColor: '#ffffff',
    // The shadow darkens all that lies around.
    ...css({ boxShadow: '0 0 0 100vmax #000000dd' }),
  },
  line: css({
    width: '80%',
    height: 4,
    borderRadius: 2,
    backgroundColor: Colors.general.red,
    animationIterationCount: 'infinite',
  }),
  short: sweep(50, LINE_TO_1_DURATION, LINE_TO_0_DURATION),
  long: sweep(300, LINE_TO_1_DURATION + 1000, LINE_TO_0_DURATION + 1000),
  text: { color: '#ffffff', textAlign: 'center', paddingHorizontal: 20 },
  close: { position: 'absolute', top: 10, end: 10, padding: 10 },
  foot: { position: 'absolute', bottom: 60, start: 0, end: 0, paddingHorizontal: 25, gap: 36 },
});
