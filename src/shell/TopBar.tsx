import { observer } from 'mobx-react';
import { type ReactNode, useEffect, useRef } from 'react';
import { Pressable, StyleSheet, View } from 'react-native';
import { Const, Icons, Language, Metrics, getTheme, i18n } from '@/foundation';
import { AnimationView } from '@/kit/AnimationView';
import { QorIcon } from '@/kit/QorIcon';
import { QorText } from '@/kit/QorText';
import { QorView, type QorViewProps } from '@/kit/QorView';
import { movesLess } from '@/kit/movesLess';
import { Locale } from '@/native';
import { showSupport } from './showSupport';

export interface TopBarAction {
  icon?: string;
  onPress?: (() => void) | undefined;
  disabled?: boolean;
  testId?: string | undefined;
  color?: keyof ReturnType<typeof getTheme>['text'];
  /** Shakes the button. */
  needRotate?: boolean;
  lottie?: string;
  lottieStart?: boolean;
  /** A small animated picture over the button. */
  badge?: string;
  /** The name for screen readers. */
  label?: string;
}

export interface TopBarProps {
  backgroundColor?: QorViewProps['bgColor'];
  statusBar?: boolean;
  title?: string | undefined;
  subTitle?: ReactNode;
  navigationType?: string;
  isModal?: boolean;
  onNavigationPress?: (() => void) | undefined;
  startView?: ReactNode;
  startActionButton?: TopBarAction | undefined;
  disabledBack?: boolean;
  endActionButton?: TopBarAction | TopBarAction[] | undefined;
  testIdCollection?: { startButton?: { id?: string }; endButton?: { id?: string } } | undefined;
  customBgColor?: string;
  height?: number;
  /** The button that opens the support assistant. */
  messageQuestionButton?: boolean;
}

const buttonWidth = Const.topBarActionButtonWidth * 0.75;
const actionsMargin = 10;

/** The bar at the top of a screen: the way back at the start, the title in the middle, actions at the end. */
export const TopBar = observer(function TopBar({
  backgroundColor = 'background',
  statusBar = true,
  title = '',
  subTitle = null,
  navigationType = 'back',
  isModal = false,
  onNavigationPress,
  startView,
  startActionButton,
  disabledBack,
  endActionButton,
  testIdCollection,
  customBgColor,
  height = Const.topBarHeaderHeight,
  messageQuestionButton = !Language.isEnglish,
}: TopBarProps) {
  const actions = endActionButton ? [endActionButton].flat() : [];
  if (messageQuestionButton) {
    actions.push({
      icon: Icons.messageQuestion,
      label: i18n.profileScreen.moreOptions.onlineSupport,
      onPress: showSupport,
      testId: testIdCollection?.endButton?.id,
    });
  }
  // The title is centred and must not overlap the buttons.
  const room = Math.max(Const.topBarActionButtonWidth, actions.length * buttonWidth + actionsMargin);
  const startId = testIdCollection?.startButton?.id;
  const closes = navigationType !== 'back' || isModal;
  const start =
    startView ??
    (startActionButton ? (
      <ActionButton {...startActionButton} testId={startId} />
    ) : disabledBack ? null : (
      <ActionButton
        icon={closes ? Icons.cancel : Locale.direction === 'rtl' ? Icons.right : Icons.left}
        label={closes ? i18n.general.close : i18n.general.return}
        onPress={onNavigationPress}
        testId={startId}
      />
    ));
  return (
    <QorView
      bgColor={customBgColor ? 'transparent' : backgroundColor}
      style={[styles.whole, statusBar && styles.statusBar]}
    >
      <View style={[styles.bar, { height }]}>
        <View style={[styles.middle, { start: room, end: room }]}>
          <QorText fontWeight="extraBold" numberOfLines={1} style={styles.title}>
            {title}
          </QorText>
          {typeof subTitle === 'string' ? (
            <QorText numberOfLines={1} style={styles.subTitle}>
              {subTitle}
            </QorText>
          ) : (
            subTitle
          )}
        </View>
        {start ?? <View />}
        {actions.length > 0 && <ActionButtons actions={actions} />}
      </View>
    </QorView>
  );
});

export const ActionButtons = ({ actions }: { actions: TopBarAction[] }) => (
  <View style={styles.actions}>
    {actions.map((action, index) => (
      <ActionButton key={action.testId ?? action.icon ?? index} {...action} />
    ))}
  </View>
);

/** Five rounds of a short shake, with a pause before each. */
const shake = [0, -20, 20, -20, 20, 0].map((degrees) => ({ transform: `rotate(${degrees}deg)` }));

export const ActionButton = observer(function ActionButton({
  icon,
  onPress,
  disabled,
  testId,
  color = 'primary',
  needRotate,
  lottie,
  lottieStart,
  badge,
  label,
}: TopBarAction) {
  const content = useRef<HTMLElement>(null);
  useEffect(() => {
    if (!needRotate || movesLess()) return undefined;
    const pause = Array.from({ length: 8 }, () => shake[0]!);
    const movement = content.current?.animate?.([...pause, ...shake], { duration: 1300, iterations: 5 });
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
      {badge && <AnimationView source={badge} loop duration={1000} speed={0.8} style={styles.badge} />}
    </Pressable>
  );
});

const styles = StyleSheet.create({
  whole: { zIndex: 100 },
  statusBar: { paddingTop: 'env(safe-area-inset-top)' },
  bar: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between' },
  middle: {
    position: 'absolute',
    alignItems: 'center',
    pointerEvents: 'none',
  },
  title: { fontSize: Metrics.fontSize.Base, textAlign: 'center' },
  subTitle: { fontSize: Metrics.fontSize.M, opacity: 0.7, textAlign: 'center' },
  actions: { flexDirection: 'row', marginEnd: actionsMargin },
  button: {
    width: buttonWidth,
    minHeight: 44,
    alignSelf: 'stretch',
    alignItems: 'center',
    justifyContent: 'center',
  },
  pressed: { opacity: 0.5 },
  moving: { width: 25, height: 25 },
  badge: { position: 'absolute', bottom: -6, end: 10, width: 20, height: 20 },
});
