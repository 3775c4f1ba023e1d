import { observer } from 'mobx-react';
import { Pressable, StyleSheet } from 'react-native';
import { QorText } from '@/kit/QorText';

interface Props {
  question: string;
  /** The link that follows the question. */
  action: string;
  onPress: () => unknown;
}

/** A way that only some people need: a question, and a link beside it. */
export const QuestionLink = observer(function QuestionLink({ question, action, onPress }: Props) {
  return (
    <Pressable role="button" onPress={onPress} style={styles.line}>
      <QorText isSecondary>{question}</QorText>
      <QorText fontWeight="semiBold" color="success">
        {action}
      </QorText>
    </Pressable>
  );
});

const styles = StyleSheet.create({
  line: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    justifyContent: 'center',
    alignItems: 'center',
    alignContent: 'center',
    columnGap: 6,
    minHeight: 44,
  },
});
