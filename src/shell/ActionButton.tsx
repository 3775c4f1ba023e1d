import { observer } from 'mobx-react';
import { useEffect, useRef } from 'react';
import { Pressable, StyleSheet, View } from 'react-native';
import { Const, Images, type getTheme } from '@/foundation';
import { AnimationView } from '@/kit/AnimationView';
import { QorIcon } from '@/kit/QorIcon';
import { movesLess } from '@/kit/movesLess';

export interface TopBarAction {
  icon?: string;
  onPress?: () => void;
  disabled?: boolean;
  testId?: string;
  color?: keyof ReturnType<typeof getTheme>['text'];
  /** The name for screen readers. */
  label?: string;
  /** Shakes the button when it becomes true, to point it out. */
  needRotate?: boolean;
  /** A moving picture, which is played in place of the icon while `lottieStart` is true. */
  lottie?: string;
  lottieStart?: boolean;
  /** Something new waits behind the button. */
  hasBadge?: boolean;
}

export const ACTION_BUTTON_WIDTH = Const.topBarActionButtonWidth * 0.75;

/** Eight rests of 100 ms, then the button swings to both sides twice. */
const turns = [0, 0, 0, 0, 0, 0, 0, 0, 0, -20, 20, -20, 20, 0];
const shake = turns.map((degrees) => ({ transform: `rotate(${degrees}deg)` }));

/** A button of the top bar. */
export const ActionButton = observer(function ActionButton({
  icon,
  onPress,
  disabled,
  testId,
  color = 'primary',
  label,
  needRotate,
  lottie,
  lottieStart,
  hasBadge,
}: TopBarAction) {
  const content = useRef<HTMLElement>(null);
  useEffect(() => {
    if (!needRotate || movesLess()) return undefined;
    const movement = content.current?.animate?.(shake, { duration: 1300, iterations: 5 });
    return () => movement?.cancel();
  }, [needRotate]);
  return (
    <Pressable
      role="button"
      aria-label={label}
      disabled={disabled}
      testID={testId}
      onPress={onPress}
      style={({ pressed }) => [styles.button, pressed && styles.pressed]}
    >
      <View ref={content as never}>
        {lottie && lottieStart ? (
          <AnimationView source={lottie} duration={1000} speed={0.8} style={styles.moving} />
        ) : (
          icon && <QorIcon icon={icon} size={Const.topBarDefaultIconSize} dynamicColor={color} />
        )}
      </View>
      {hasBadge && (
        <AnimationView source={Images.animations.badge} loop duration={1000} speed={0.8} style={styles.badge} />
      )}
    </Pressable>
  );
});

/** Buttons side by side, in reading direction. */
export const ActionButtons = ({ actions }: { actions: TopBarAction[] }) => (
  <View style={styles.row}>
    {actions.map((action, index) => (
      <ActionButton key={action.testId ?? action.icon ?? index} {...action} />
    ))}
  </View>
);

const styles = StyleSheet.create({
  row: { flexDirection: 'row' },
  button: {
    width: ACTION_BUTTON_WIDTH,
    minHeight: 44,
    alignSelf: 'stretch',
    alignItems: 'center',
    justifyContent: 'center',
  },
  pressed: { opacity: 0.5 },
  moving: { width: 25, height: 25 },
  badge: { position: 'absolute', bottom: -6, end: 10, width: 20, height: 20 },
});
