/*
 * Lays out one person as a row: a picture, the name above the number, and whatever the caller puts
 * at the end. PersonName can also stand alone, outside a row. The skeleton uses the same row and
 * word styles, so it keeps in step with the real one.
 */
import { observer } from 'mobx-react';
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { Metrics } from '@/foundation';
import { NumberText } from '@/kit/NumberText';
import { QorText } from '@/kit/QorText';
import { QorView, type QorViewProps } from '@/kit/QorView';
import { QorSkeletonCircle, QorSkeletonLine } from '@/kit/Skeleton';

interface Words {
  name: string;
  number?: string;
  numberTestId?: string;
}

/** Somebody's name, with the mobile number below it. */
export const PersonName = observer(function PersonName({ name, number, numberTestId }: Words) {
  // Boolean matters here: an empty number would otherwise be left as a bare string inside a View,
  // which React Native does not allow outside a Text.
  return (
    <View style={styles.words}>
      <QorText numberOfLines={1} isCut>
        {name}
      </QorText>
      {Boolean(number) && (
        <NumberText isSecondary fontWeight="regular" testId={numberTestId} style={styles.number}>
          {number}
        </NumberText>
      )}
    </View>
  );
});

/**
 * The style is taken out because the row sets its own.
 */
interface Props extends Words, Omit<QorViewProps, 'children' | 'style'> {
  picture: ReactNode;
  /** What stands at the end of the row. */
  children?: ReactNode;
}

/** Somebody in a list of people. */
export const PersonRow = observer(function PersonRow({
  picture,
  name,
  number,
  numberTestId,
  children,
  ...frame
}: Props) {
  // The order counts: a caller's brColor replaces the default, but the row's style comes last and
  // stays.
  return (
    <QorView brColor="level4" {...frame} style={styles.row}>
      {picture}
      <PersonName name={name} number={number} numberTestId={numberTestId} />
      {children}
    </QorView>
  );
});

/** Stands in for a row while people load. */
export const PersonRowSkeleton = () => (
  <QorView bgColor="surface" brColor="level4" style={styles.row}>
    <QorSkeletonCircle diameter={35} />
    <View style={styles.words}>
      <QorSkeletonLine width={100} />
      <QorSkeletonLine width={150} />
    </View>
  </QorView>
);

/**
 * In browsers, minWidth 0 lets a long name be cut instead of pushing the end of the row out.
 */
const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
    minHeight: 64,
    marginBottom: 8,
    paddingStart: 12,
    borderRadius: Metrics.radius.M,
  },
  words: { flex: 1, minWidth: 0, gap: 2, alignItems: 'flex-start' },
  number: { fontSize: Metrics.fontSize.S },
});
