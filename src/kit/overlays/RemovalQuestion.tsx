/*
 * Stacks an emblem, a question and, if given, a hint in warning colour. It keeps no state and has
 * no buttons, so the answer must be taken elsewhere.
 */
import { StyleSheet, View } from 'react-native';
import { Const, Metrics } from '@/foundation';
import { QorText } from '../QorText';
import { Emblem } from './Emblem';

interface Props {
  icon: string;
  iconColor?: string;
  /**
   * Left out, it counts as false and the emblem is about 'removing'. The question doesn't change
   * with it, so the caller has to word that to match.
   */
  isLeaving?: boolean;
  question: string;
  /** What can't be undone. */
  hint?: string;
  testId?: string;
}

/** What a sheet asks before something is removed or left. */
export const RemovalQuestion = ({ icon, iconColor, isLeaving, question, hint, testId }: Props) => (
  <View testID={testId} style={styles.body}>
    <Emblem about={isLeaving ? 'leaving' : 'removing'} icon={icon} iconColor={iconColor} />
    <QorText fontWeight="semiBold" numberOfLines={3} style={styles.question}>
      {question}
    </QorText>
    {hint && (
      <QorText color="warning" numberOfLines={3} style={styles.hint}>
        {hint}
      </QorText>
    )}
  </View>
);

const styles = StyleSheet.create({
  body: { alignItems: 'center', gap: 6, padding: Const.screenPaddingHorizontal },
  question: { textAlign: 'center', marginTop: 12 },
  hint: { textAlign: 'center', fontSize: Metrics.fontSize.S },
});
