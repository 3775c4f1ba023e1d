import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';

interface Props {
  isOpen: boolean;
  duration?: number;
  children: ReactNode;
}

/** Content that folds in and out. While it is shut, nothing in it can be reached. */
export const Foldable = ({ isOpen, duration = 400, children }: Props) => (
  <View
    {...(!isOpen && { inert: true })}
    style={[styles.body, isOpen ? styles.open : styles.shut, { transitionDuration: `${duration}ms` }]}
  >
    <View style={styles.content}>{children}</View>
  </View>
);

const styles = StyleSheet.create({
  body: { display: 'grid', transitionProperty: 'grid-template-rows, opacity' },
  open: { gridTemplateRows: '1fr', opacity: 1, transitionTimingFunction: 'cubic-bezier(0.16, 1, 0.3, 1)' },
  shut: { gridTemplateRows: '0fr', opacity: 0 },
  content: { overflow: 'hidden', minHeight: 0 },
});
