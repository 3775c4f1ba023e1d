import { observer } from 'mobx-react';
import { StyleSheet, View } from 'react-native';
import { Const, getTheme, Icons } from '@/foundation';
import { QorCircleIconView, QorIcon } from '../QorIcon';
import { QorText } from '../QorText';
import { QorView } from '../QorView';

interface Props {
  icon: string;
  iconColor?: string;
  isLeaving?: boolean;
  question: string;
  /** What can't be undone. */
  hint?: string;
  testId?: string;
}

/** What a sheet asks before something is removed or left. */
export const RemovalQuestion = observer(function RemovalQuestion({
  icon,
  iconColor,
  isLeaving,
  question,
  hint,
  testId,
}: Props) {
  const { text, background, general } = getTheme();
  return (
    <View testID={testId} style={styles.body}>
      <View>
        <QorView borderWidth={10} brColor="level3" bgColor="transparent" style={styles.circle}>
          <QorIcon icon={icon} size={50} color={iconColor ?? text.secondary} />
        </QorView>
        <View style={[styles.badge, { backgroundColor: background.background }]}>
          <QorCircleIconView
            icon={isLeaving ? Icons.leaveGroup : Icons.deleteFill}
            diameter={30}
            size={18}
            bgColor={isLeaving ? 'orangeTint' : 'semanticRed'}
            color={isLeaving ? general.alertI : general.white}
            style={styles.badgeIcon}
          />
        </View>
      </View>
      <QorText fontWeight="semiBold" numberOfLines={3} style={styles.centred}>
        {question}
      </QorText>
      {hint && (
        <QorText color="warning" numberOfLines={3} style={styles.centred}>
          {hint}
        </QorText>
      )}
    </View>
  );
});

const styles = StyleSheet.create({
  body: { alignItems: 'center', gap: 12, padding: Const.screenPaddingHorizontal },
  circle: { width: 100, height: 100, borderRadius: 50, alignItems: 'center', justifyContent: 'center' },
  badge: { position: 'absolute', bottom: -8, alignSelf: 'center', borderRadius: 20, padding: 3 },
  badgeIcon: { marginBottom: 0 },
  centred: { textAlign: 'center' },
});
