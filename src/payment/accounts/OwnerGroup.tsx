/*
 * Draws a card whose header shows a name and folds the children below it in and out. The children
 * stay mounted while folded, so they keep their state, and `inert` then keeps them from focus and
 * presses.
 */
import { observer } from 'mobx-react';
import { type ReactNode, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { Icons, Metrics, i18n } from '@/foundation';
import { CardView } from '@/kit/CardView';
import { QorIcon } from '@/kit/QorIcon';
import { QorText } from '@/kit/QorText';
import { QorView } from '@/kit/QorView';
import { StyleUtils } from '@/kit/StyleUtils';

/** The deposits of one owner under their name, which folds them in and out. */
export const OwnerGroup = observer(function OwnerGroup({
  name,
  isOpenAtFirst,
  children,
}: {
  /**
   * A missing or empty name is shown as the general text for "other".
   */
  name: string | undefined;
  /**
   * Read at the first render only; a later change doesn't fold a group that is already shown.
   */
  isOpenAtFirst: boolean;
  children: ReactNode;
}) {
  const [isOpen, setOpen] = useState(isOpenAtFirst);
  return (
    <CardView radius={Metrics.radius.M} bgColor="level3" style={styles.owner}>
      <QorView
        bgColor="transparent"
        aria-expanded={isOpen}
        activeOpacity={0.8}
        onPress={() => setOpen(!isOpen)}
        style={styles.header}
      >
        <QorIcon icon={Icons.deposit} size={22} />
        <QorText fontWeight="semiBold" style={styles.name}>
          {name || i18n.general.other}
        </QorText>
        <QorIcon icon={isOpen ? Icons.up : Icons.down} size={22} />
      </QorView>
      <View {...(!isOpen && { inert: true })} style={[styles.body, isOpen ? styles.open : styles.shut]}>
        <View style={styles.rows}>{children}</View>
      </View>
    </CardView>
  );
});

/**
 * The height is animated without being measured, as the grid's row goes between 0fr and 1fr. This
 * needs `overflow: 'hidden'` and `minHeight: 0` on `rows`, or the content would hold the row open.
 */
const styles = StyleSheet.create({
  owner: { paddingVertical: 5, paddingHorizontal: 10 },
  header: { flexDirection: StyleUtils.flexDirection(), alignItems: 'center', gap: 10, minHeight: 44 },
  name: { flex: 1 },
  body: { display: 'grid', transitionProperty: 'grid-template-rows, opacity' },
  open: {
    gridTemplateRows: '1fr',
    opacity: 1,
    transitionDuration: '400ms',
    transitionTimingFunction: 'cubic-bezier(0.16, 1, 0.3, 1)',
  },
  shut: { gridTemplateRows: '0fr', opacity: 0, transitionDuration: '400ms' },
  rows: { overflow: 'hidden', minHeight: 0 },
});
