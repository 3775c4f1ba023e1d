import { observer } from 'mobx-react';
import { StyleSheet, View } from 'react-native';
import { Icons, Images, Metrics, getTheme } from '@/foundation';
import { AnimationView } from '@/kit/AnimationView';
import { BankPicture } from '@/kit/BankPicture';
import { QorIcon } from '@/kit/QorIcon';
import { QorText } from '@/kit/QorText';
import { QorView } from '@/kit/QorView';
import { movesLess } from '@/kit/movesLess';

interface Props {
  swiftCode: string;
  title: string;
  message?: string;
  /** What the badge on the logo says. */
  badge: 'working' | 'done' | 'problem';
}

/** A bank's logo with a badge, and below it how far the bank is. */
export const InprogressComponent = observer(function InprogressComponent({ swiftCode, title, message, badge }: Props) {
  const { success, error } = getTheme().text;
  return (
    <View style={styles.whole}>
      <QorView bgColor="surface" style={styles.disc}>
        <BankPicture swiftCode={swiftCode} style={styles.logo} />
        <View style={styles.badge}>
          {badge === 'done' && <AnimationView source={Images.animations.success} style={styles.mark} />}
          {badge === 'problem' && <QorIcon icon={Icons.error} size={36} color={error} />}
          {badge === 'working' && (
            <View style={!movesLess() && styles.turning}>
              <QorIcon icon={Icons.settings} size={36} color={success} />
            </View>
          )}
        </View>
      </QorView>
      <View role="status" style={styles.words}>
        <QorText fontWeight="semiBold" numberOfLines={6} style={styles.title}>
          {title}
        </QorText>
        {message && (
          <QorText isSecondary numberOfLines={5} style={styles.message}>
            {message}
          </QorText>
        )}
      </View>
    </View>
  );
});

const styles = StyleSheet.create({
  whole: { alignItems: 'center', gap: 36, paddingVertical: 36, paddingHorizontal: 10 },
  disc: { width: 120, height: 120, borderRadius: 60, alignItems: 'center', justifyContent: 'center' },
  logo: { width: 84, height: 84 },
  badge: { position: 'absolute', bottom: -20 },
  mark: { width: 44, height: 44 },
  turning: {
    animationKeyframes: { from: { transform: 'rotate(0deg)' }, to: { transform: 'rotate(360deg)' } },
    animationDuration: '3s',
    animationTimingFunction: 'linear',
    animationIterationCount: 'infinite',
  },
  words: { alignItems: 'center', gap: 12 },
  title: { fontSize: Metrics.fontSize.L, textAlign: 'center' },
  message: { textAlign: 'center' },
});
