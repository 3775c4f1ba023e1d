/*
 * Draws the bank's logo on a disc, a badge over the disc's lower edge, and a title and message
 * below. The screen passes it the progress part of a page. An animation takes precedence over an
 * icon, and with neither the badge stays empty. The component holds no state of its own. It looks
 * the bank up while rendering, so the logo follows a change in Banks.
 */
import { observer } from 'mobx-react';
import { StyleSheet, View } from 'react-native';
import { Images, Metrics, getTheme } from '@/foundation';
import { AnimationView } from '@/kit/AnimationView';
import { BankPicture } from '@/kit/BankPicture';
import { QorIcon } from '@/kit/QorIcon';
import { QorText } from '@/kit/QorText';
import { QorView } from '@/kit/QorView';
import { movesLess } from '@/kit/movesLess';
import { Banks } from '@/model/Banks';

interface Props {
  bankId: number;
  /**
   * Without a title, or a message, its text isn't rendered at all, so no gap is left for it.
   */
  title?: string;
  message?: string;
  /** The badge on the logo, unless it has an animation. */
  icon?: string;
  /** Something has gone wrong, and the badge says so. */
  hasError?: boolean;
  /** The badge is a tick that draws itself. */
  hasAnimation?: boolean;
  /** The badge turns for as long as it is shown. */
  rotate?: boolean;
}

/** A bank's logo with a badge, and below it how far the bank is. */
export const InprogressComponent = observer(function InprogressComponent({
  bankId,
  title,
  message,
  icon,
  hasError = false,
  hasAnimation = false,
  rotate = false,
}: Props) {
  // These colour only the icon. With hasAnimation, the values of icon, hasError and rotate have no
  // effect.
  const { success, error } = getTheme().text;
  // The icon turns only if movesLess() is false. The words have the role "status", a polite live
  // region for screen readers.
  return (
    <View style={styles.whole}>
      <QorView bgColor="surface" style={styles.disc}>
        <BankPicture swiftCode={Banks.find(bankId)?.swiftCode} style={styles.logo} />
        <View style={styles.badge}>
          {hasAnimation ? (
            <AnimationView source={Images.animations.success} style={styles.mark} />
          ) : (
            icon && (
              <View style={rotate && !movesLess() && styles.turning}>
                <QorIcon icon={icon} size={40} color={hasError ? error : success} />
              </View>
            )
          )}
        </View>
      </QorView>
      <View role="status" style={styles.words}>
        {title && (
          <QorText fontWeight="semiBold" numberOfLines={6} style={styles.title}>
            {title}
          </QorText>
        )}
        {message && (
          <QorText isSecondary fontWeight="semiBold" numberOfLines={5} style={styles.message}>
            {message}
          </QorText>
        )}
      </View>
    </View>
  );
});

/**
 * The badge hangs 20 below the disc, so an icon of size 40 sits with its middle on the edge. Of
 * the gap of 36 to the words, 16 remain below the badge. Change these numbers together.
 */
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
