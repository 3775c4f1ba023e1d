import { observer } from 'mobx-react';
import { Component } from 'react';
import { Animated, StyleSheet, View } from 'react-native';
import { Const, StorageUtils, TestIds, i18n } from '@/foundation';
import { AppState, type Subscription } from '@/native';
import { QorButton } from '../QorButton';
import { QorText } from '../QorText';
import { animate } from '../animate';

export const OPACITY_DURATION = 1000;
const { ticketEndTime } = Const.auth;
const finished = 'finished';
const two = (value: number) => String(Math.floor(value)).padStart(2, '0');

interface Props {
  /** Seconds of one full count. */
  duration: number;
  onTryAgainClick: () => void;
}

/** How long a code from an SMS still holds. The end is stored, so that the count goes on while the app is away. */
export const CounterDown = observer(
  class CounterDown extends Component<Props, { remaining: number; counting: boolean }> {
    override state = { remaining: this.props.duration, counting: false };
    fade = new Animated.Value(1);
    timer: ReturnType<typeof setInterval> | undefined;
    appState: Subscription | undefined;

    override componentDidMount() {
      this.appState = AppState.addListener((state) => state === 'active' && this.start());
    }

    override componentWillUnmount() {
      this.appState?.remove();
      clearInterval(this.timer);
    }

    /** Shows what is left until the stored end; without one a full count begins. */
    start = () => void this.checkIsValidTime();

    async checkIsValidTime() {
      const stored = await StorageUtils.getItem(ticketEndTime);
      if (stored === finished) return;
      if (!stored || stored.length < 2) {
        await StorageUtils.setItem(ticketEndTime, Date.now() + this.props.duration * 1000);
        this.count(this.props.duration);
        return;
      }
      const left = Number(stored) - Date.now();
      if (left > 0) this.count(left / 1000);
      else {
        await this.finish();
        this.setState({ counting: false });
      }
    }

    count(remaining: number) {
      this.fade.setValue(1);
      this.setState({ remaining, counting: true });
      clearInterval(this.timer);
      this.timer = setInterval(this.tick, 1000);
    }

    tick = () => {
      const { remaining } = this.state;
      if (remaining < 1) void this.runOut();
      else this.setState({ remaining: remaining - 1 });
    };

    async finish() {
      clearInterval(this.timer);
      await StorageUtils.setItem(ticketEndTime, finished);
    }

    /** The count fades away before the link takes its place, unless a new count has begun meanwhile. */
    async runOut() {
      await this.finish();
      const faded = await animate(this.fade, 0, OPACITY_DURATION);
      if (faded) this.setState({ counting: false, remaining: this.props.duration });
    }

    override render() {
      const { remaining, counting } = this.state;
      const { till, sendAgain } = i18n.authScreen;
      return (
        <View style={styles.box}>
          {counting ? (
            <Animated.View style={{ opacity: this.fade }}>
              <QorText isSecondary style={styles.count}>
                {` ${two(remaining % 60)} : ${two(remaining / 60)} ${till} ${sendAgain} `}
              </QorText>
            </Animated.View>
          ) : (
            <QorButton
              type="link"
              text={sendAgain}
              testID={TestIds.AuthScreen.SignUpForm.tryAgain.id}
              onPress={() => {
                this.props.onTryAgainClick();
                this.start();
              }}
            />
          )}
        </View>
      );
    }
  },
);

const styles = StyleSheet.create({
  box: { width: '100%', alignItems: 'center' },
  count: { paddingVertical: 20, textAlign: 'center' },
});
