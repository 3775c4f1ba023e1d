/*
 * Lays out a row with one element at the start and the actions at the end, and puts the title on a
 * layer of its own between them. The number of actions decides how much space the title gives up,
 * and it gives up the same on both sides, so it stays centred even when just one side has buttons.
 * What stands at the start is chosen from several props in a fixed order of precedence.
 */
import { observer } from 'mobx-react';
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { Const, Icons, Language, Metrics, i18n } from '@/foundation';
import { QorText } from '@/kit/QorText';
import { QorView, type QorViewProps } from '@/kit/QorView';
import { Locale } from '@/native';
import { ACTION_BUTTON_WIDTH, ActionButton, ActionButtons, type TopBarAction } from './ActionButton';
import { showSupport } from './showSupport';

export interface TopBarProps {
  backgroundColor?: QorViewProps['bgColor'];
  statusBar?: boolean;
  title?: string;
  subTitle?: ReactNode;
  navigationType?: string;
  isModal?: boolean;
  onNavigationPress?: () => void;
  startView?: ReactNode;
  /** Stands in place of the way back. */
  startActionButton?: TopBarAction;
  disabledBack?: boolean;
  endActionButton?: TopBarAction | TopBarAction[];
  testIdCollection?: { startButton?: { id?: string }; endButton?: { id?: string } };
  /** Any colour: the bar has no ground of its own then. */
  customBgColor?: string;
  height?: number;
  /** The button that opens the support assistant. */
  messageQuestionButton?: boolean;
}

/**
 * Used both as the margin after the actions and in the title's `room`. Two actions reserve two
 * button widths plus 10, so the two uses have to stay the same.
 */
const actionsMargin = 10;

/** The bar at the top of a screen: the way back at the start, the title in the middle, actions at the end. */
export const TopBar = observer(function TopBar({
  backgroundColor = 'background',
  statusBar = true,
  title,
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
  // One action or a list both become a new array, so the push below doesn't change the list that
  // the caller passed in.
  const actions = endActionButton ? [endActionButton].flat() : [];
  if (messageQuestionButton) {
    // Added last, so it follows the screen's own actions. The end button's test id goes to this
    // button alone; other actions bring their own.
    actions.push({
      icon: Icons.messageQuestion,
      label: i18n.profileScreen.moreOptions.onlineSupport,
      onPress: showSupport,
      testId: testIdCollection?.endButton?.id,
    });
  }
  // The title is centred and must not overlap the buttons.
  const room = Math.max(Const.topBarActionButtonWidth, actions.length * ACTION_BUTTON_WIDTH + actionsMargin);
  const startId = testIdCollection?.startButton?.id;
  // A modal shows the cross even when its type is 'back', and so does any type other than 'back'.
  // Just the icon and label change: the press calls the same handler.
  const closes = navigationType !== 'back' || isModal;
  // `startView` wins, then `startActionButton`, which is shown even with `disabledBack`, then the
  // way back. The result may be null. An empty view then takes its place in the row, because
  // `space-between` would put the actions at the start if they were the only child.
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
          {Boolean(title) && (
            <QorText role="heading" aria-level={1} fontWeight="extraBold" numberOfLines={1} style={styles.title}>
              {title}
            </QorText>
          )}
          {typeof subTitle === 'string' ? (
            <QorText numberOfLines={1} style={styles.subTitle}>
              {subTitle}
            </QorText>
          ) : (
            subTitle
          )}
        </View>
        {start ?? <View />}
        {actions.length > 0 && (
          <View style={styles.actions}>
            <ActionButtons actions={actions} />
          </View>
        )}
      </View>
    </QorView>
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
  actions: { marginEnd: actionsMargin },
});
