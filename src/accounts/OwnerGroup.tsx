/*
 * Shows a card whose header folds the content below it in and out. Whether it is open is state of
 * the component: a press on the header flips it, and the arrow, `aria-expanded` and `Foldable` all
 * follow that one value.
 */
import { observer } from 'mobx-react';
import { type ReactNode, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { Icons, Metrics, i18n } from '@/foundation';
import { CardView } from '@/kit/CardView';
import { Foldable } from '@/kit/Foldable';
import { QorIcon } from '@/kit/QorIcon';
import { QorText } from '@/kit/QorText';
import { QorView } from '@/kit/QorView';

/** The arrow turns this long when a group opens or closes, in milliseconds. */
const DEPOSITS_LIST_CHANGE_DURATION = 1000;

/** The deposits of one owner under their name, which folds them in and out. */
export const OwnerGroup = observer(function OwnerGroup({
  name,
  isOpenAtFirst,
  testId,
  children,
}: {
  /**
   * If it is undefined or empty, the header shows the general text for others instead.
   */
  name: string | undefined;
  /**
   * Only the first render reads this. A later change neither opens nor closes a group that is
   * already mounted.
   */
  isOpenAtFirst: boolean;
  testId?: string;
  children: ReactNode;
}) {
  const [isOpen, setOpen] = useState(isOpenAtFirst);
  return (
    <CardView radius={Metrics.radius.M} bgColor="level3" style={styles.owner}>
      <QorView
        bgColor="transparent"
        aria-expanded={isOpen}
        testId={testId}
        activeOpacity={0.8}
        onPress={() => setOpen(!isOpen)}
        style={styles.header}
      >
        <QorIcon icon={Icons.deposit} size={22} />
        <QorText fontWeight="semiBold" style={styles.name}>
          {name || i18n.general.other}
        </QorText>
        <View style={[styles.arrow, !isOpen && styles.turned]}>
          <QorIcon icon={Icons.up} size={22} />
        </View>
      </QorView>
      <Foldable isOpen={isOpen}>{children}</Foldable>
    </CardView>
  );
});

/**
 * The icon stands as it is while the group is open and is turned by half a circle while it is
 * closed. Without the transition on `arrow` it would jump between the two.
 */
const styles = StyleSheet.create({
  owner: { paddingVertical: 5, paddingHorizontal: 10 },
  header: { flexDirection: 'row', alignItems: 'center', gap: 10, minHeight: 44 },
  name: { flex: 1 },
  arrow: { transitionProperty: 'transform', transitionDuration: `${DEPOSITS_LIST_CHANGE_DURATION}ms` },
  turned: { transform: [{ rotate: '-180deg' }] },
});
