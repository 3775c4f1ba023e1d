import { observer } from 'mobx-react';
import type { ReactNode } from 'react';
import { Pressable, StyleSheet, View } from 'react-native';
import { Const, Icons, Language, Metrics, getTheme, i18n } from '@/foundation';
import { QorIcon } from '@/kit/QorIcon';
import { QorText } from '@/kit/QorText';
import { QorView, type QorViewProps } from '@/kit/QorView';
import { Locale } from '@/native';
import { showSupport } from './showSupport';

interface TopBarAction {
  icon?: string;
  onPress?: () => void;
  testId?: string;
  color?: keyof ReturnType<typeof getTheme>['text'];
  /** The name for screen readers. */
  label?: string;
}

export interface TopBarProps {
  backgroundColor?: QorViewProps['bgColor'];
  statusBar?: boolean;
  title?: string;
  subTitle?: ReactNode;
  navigationType?: string;
  isModal?: boolean;
  onNavigationPress?: () => void;
  startView?: ReactNode;
  disabledBack?: boolean;
  endActionButton?: TopBarAction | TopBarAction[];
  testIdCollection?: { startButton?: { id?: string }; endButton?: { id?: string } };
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
  disabledBack,
  endActionButton,
  testIdCollection,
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
    (disabledBack ? null : (
      <ActionButton
        icon={closes ? Icons.cancel : Locale.direction === 'rtl' ? Icons.right : Icons.left}
        label={closes ? i18n.general.close : i18n.general.return}
        onPress={onNavigationPress}
        testId={startId}
      />
    ));
  return (
    <QorView bgColor={backgroundColor} style={[styles.whole, statusBar && styles.statusBar]}>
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

const ActionButtons = ({ actions }: { actions: TopBarAction[] }) => (
  <View style={styles.actions}>
    {actions.map((action, index) => (
      <ActionButton key={action.testId ?? action.icon ?? index} {...action} />
    ))}
  </View>
);

const ActionButton = observer(function ActionButton({ icon, onPress, testId, color = 'primary', label }: TopBarAction) {
  return (
    <Pressable
      role="button"
      aria-label={label}
      testID={testId}
      onPress={onPress}
      style={({ pressed }) => [styles.button, pressed && styles.pressed]}
    >
      {icon && <QorIcon icon={icon} size={Const.topBarDefaultIconSize} dynamicColor={color} />}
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
});
