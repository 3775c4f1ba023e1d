import { observer } from 'mobx-react';
import { StyleSheet } from 'react-native';
import { GradientView } from '@/kit/GradientView';
import { QorView } from '@/kit/QorView';
import { TAB_BAR_HEIGHT, useTyping } from '@/native';

/** The strip behind the bottom tabs. Like them, it is hidden while the keyboard is open. */
export const BottomTabBg = observer(function BottomTabBg({ show }: { show: boolean }) {
  const typing = useTyping();
  if (!show || typing) return null;
  return (
    <QorView style={styles.strip}>
      <GradientView style={styles.shadow} />
    </QorView>
  );
});

const styles = StyleSheet.create({
  strip: { height: `calc(${TAB_BAR_HEIGHT}px + env(safe-area-inset-bottom))`, zIndex: 2 },
  shadow: { position: 'absolute', top: -7, start: 0, end: 0, height: 7, opacity: 0.3 },
});
