import { observer } from 'mobx-react';
import { Component } from 'react';
import { StyleSheet, View } from 'react-native';
import { Const, StorageUtils, TestIds, i18n } from '@/foundation';
import { QorButton } from '../QorButton';
import { QorText } from '../QorText';
import { onClock, secondsUntil } from './secondsUntil';

const OPACITY_DURATION = 1000;
const { ticketEndTime } = Const.auth;
/** Stored in place of a time that is over. */
const finished = 'finished';

interface Props {
  /** Until when the last code is valid, in epoch milliseconds. An owner that doesn't know it calls `start`. */
  endsAt?: number;
  /** For how many seconds a code is valid, if nothing is stored about the last one. */
  duration?: number;
  onTryAgainClick: () => void;
}

/** Counts down while a code from an SMS is valid. After that it offers to send another one. */
export const CounterDown = observer(
  class CounterDown extends Component<Props, { end: number }> {
    override state = { end: 0 };
    wasCounting = false;

    /** Counts until the stored end, which the screen that sends codes keeps. */
    async start() {
      const { duration = Const.ticketDefaultTimeout } = this.props;
      const stored = await StorageUtils.getItem(ticketEndTime);
      if (stored === finished) return;
      const end = stored ? Number(stored) : Date.now() + duration * 1000;
      const isOver = !(end > Date.now());
      await StorageUtils.setItem(ticketEndTime, isOver ? finished : end);
      this.setState({ end: isOver ? 0 : end });
    }

    get remaining() {
      return secondsUntil(this.props.endsAt ?? this.state.end);
    }

    override componentDidUpdate() {
      const isCounting = this.remaining >= 0;
      if (this.wasCounting && !isCounting) void StorageUtils.setItem(ticketEndTime, finished);
      this.wasCounting = isCounting;
    }

    tryAgain = () => {
      this.props.onTryAgainClick();
      void this.start();
    };

    override render() {
      const { remaining } = this;
      const [minutes, seconds] = onClock(remaining);
      const { till, sendAgain } = i18n.authScreen;
      return (
        <View style={styles.box}>
          {remaining >= 0 ? (
            // In its last second the count fades away.
            <View style={[styles.fading, remaining === 0 && styles.gone]}>
              <QorText isSecondary style={styles.count}>
                {` ${seconds} : ${minutes} ${till} ${sendAgain} `}
              </QorText>
            </View>
          ) : (
            <QorButton
              type="link"
              text={sendAgain}
              testID={TestIds.AuthScreen.SignUpForm.tryAgain.id}
              onPress={this.tryAgain}
            />
          )}
        </View>
      );
    }
  },
);

const styles = StyleSheet.create({
  box: { width: '100%', alignItems: 'center' },
  fading: { transitionProperty: 'opacity', transitionDuration: `${OPACITY_DURATION}ms` },
  gone: { opacity: 0 },
  count: { paddingVertical: 20, textAlign: 'center' },
});
