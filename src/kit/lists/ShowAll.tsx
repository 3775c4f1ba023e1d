import { observer } from 'mobx-react';
import { StyleSheet } from 'react-native';
import { Icons, Metrics, i18n } from '@/foundation';
import { QorIcon } from '../QorIcon';
import { QorText } from '../QorText';
import { QorView } from '../QorView';

/** Beside the title of a few entries: leads to all of them, or to more about them. */
export const ShowAll = observer(function ShowAll({
  text = i18n.general.showAll,
  of,
  testId,
  onPress,
}: {
  text?: string;
  /** Whose entries, where one screen has several such links. */
  of?: string;
  testId?: string;
  onPress: () => void;
}) {
  return (
    <QorView
      bgColor="transparent"
      activeOpacity={0.6}
      aria-label={of && `${text} ${of}`}
      testId={testId}
      onPress={onPress}
      style={styles.link}
    >
      <QorText color="success" style={styles.text}>
        {text}
      </QorText>
      <QorIcon icon={Icons.left} size={18} dynamicColor="success" />
    </QorView>
  );
});

const styles = StyleSheet.create({
  link: { flexDirection: 'row', alignItems: 'center', gap: 2, minHeight: 44 },
  text: { fontSize: Metrics.fontSize.M },
});
