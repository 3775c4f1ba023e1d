import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { Const } from '@/foundation';

/** Lets a row that scrolls sideways reach the edges of a screen or sheet with padding. */
export const EdgeToEdge = ({ children }: { children: ReactNode }) => <View style={styles.wide}>{children}</View>;

const styles = StyleSheet.create({ wide: { marginHorizontal: -Const.screenPaddingHorizontal } });
