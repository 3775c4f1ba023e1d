import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';

/** Content that folds in and out. While it is shut, nothing in it can be reached. */
export const Foldable = ({ isOpen, children }: { isOpen: boolean; children: ReactNode }) => (
  <View {...(!isOpen && { inert: true })} style={[styles.body, isOpen ? styles.open : styles.shut]}>
    <View style={styles.content}>{children}</View>
  </View>
);

const styles = StyleSheet.create({
  body: { display: 'grid', transitionProperty: 'grid-template-rows, opacity' },
  open: {
    gridTemplateRows: '1fr',
    opacity: 1,
    transitionDuration: '400ms',
    transitionTimingFunction: 'cubic-bezier(0.16, 1, 0.3, 1)',
  },
  shut: { gridTemplateRows: '0fr', opacity: 0, transitionDuration: '400ms' },
  content: { overflow: 'hidden', minHeight: 0 },
});
