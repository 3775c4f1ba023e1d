/*
 * Lays a veil and a card with an animation over the whole screen. A press anywhere on the layer
 * calls `onClose`, while the back key goes to `onBack`.
 */
import { observer } from 'mobx-react';
import { useEffect, useRef } from 'react';
import { Pressable, StyleSheet } from 'react-native';
import { Images, Metrics, i18n } from '@/foundation';
import { AnimationView } from '@/kit/AnimationView';
import { QorText } from '@/kit/QorText';
import { QorView } from '@/kit/QorView';
import { takeInput } from '@/kit/overlays/takeInput';

interface Props {
  onClose: () => void;
  /** Returns whether it has handled the back key. */
  onBack: () => boolean;
}

/** Shows how services are moved, until the person taps it away. */
export const HintComponent = observer(function HintComponent({ onClose, onBack }: Props) {
  const layer = useRef<HTMLElement>(null);
  useEffect(() => {
    // What `takeInput` returns is handed to React as the cleanup for when the hint goes away. The
    // effect runs once, so the `onBack` of the first render stays in use; a caller must pass one
    // that does not depend on later renders.
    return takeInput(layer.current, document.activeElement, onBack);
  }, []);
  return (
    <Pressable ref={layer as never} role="button" onPress={onClose} style={styles.layer}>
      <QorView bgColor="level3" style={[StyleSheet.absoluteFill, styles.veil]} />
      <QorView bgColor="surface" style={styles.card}>
        <AnimationView source={Images.animations.dragHint} duration={1000} speed={0.8} style={styles.picture} />
        <QorText fontWeight="semiBold" style={styles.text}>
          {i18n.userServices.rearrangeItems}
        </QorText>
      </QorView>
    </Pressable>
  );
});

const styles = StyleSheet.create({
  layer: { position: 'absolute', inset: 0, zIndex: 200, alignItems: 'center', justifyContent: 'center' },
  veil: { opacity: 0.6 },
  card: { width: '70%', gap: 12, padding: 20, borderRadius: Metrics.radius.L, elevation: 10 },
  picture: { width: '100%', aspectRatio: 1 },
  text: { textAlign: 'center' },
});
