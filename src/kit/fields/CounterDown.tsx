import { observer } from 'mobx-react';
import { StyleSheet, View } from 'react-native';
import { TestIds, i18n } from '@/foundation';
import { QorButton } from '../QorButton';
import { QorText } from '../QorText';
import { onClock, secondsUntil } from './secondsUntil';

interface Props {
  /** Until when the last code is valid, in epoch milliseconds. */
  endsAt: number | undefined;
  onTryAgainClick: () => void;
}

/** Counts down while a code from an SMS is valid. After that it offers to send another one. */
export const CounterDown = observer(function CounterDown({ endsAt = 0, onTryAgainClick }: Props) {
  const remaining = secondsUntil(endsAt);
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
          onPress={onTryAgainClick}
        />
      )}
    </View>
  );
});

const styles = StyleSheet.create({
  box: { width: '100%', alignItems: 'center' },
  fading: { transitionProperty: 'opacity', transitionDuration: '1000ms' },
  gone: { opacity: 0 },
  count: { paddingVertical: 20, textAlign: 'center' },
});
