/*
 * Draws a card for money that goes from one member to another. The payer, with an optional role,
 * comes before the receiver; below them stand the caller's children and, at the far end, the
 * amount. Names come from nameOf, and the amount's colour from the side on which the person
 * stands. With onPress the whole card can be pressed and shows a menu icon; without it, it has
 * neither. The skeleton uses the same card and row styles, so little moves when the real rows take
 * its place.
 */
import { observer } from 'mobx-react';
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { getTheme, Icons, Metrics } from '@/foundation';
import { AmountView } from '@/kit/AmountView';
import { CardView } from '@/kit/CardView';
import { QorIcon } from '@/kit/QorIcon';
import { QorText } from '@/kit/QorText';
import { QorSkeletonLine } from '@/kit/Skeleton';
import type { Group, Id } from './Group';

interface Props {
  group: Group;
  /** Who has to pay, or has paid. */
  fromId: Id;
  toId: Id;
  amount: number;
  /** What the first member is. */
  role?: string;
  /**
   * Gives the name to show for a member. Left out, it is the group's own findMemberById, which is
   * then called without its group in front, so that method must not rely on `this`.
   */
  nameOf?: (id: Id) => string;
  /** Opens the row's menu. */
  onPress?: () => void;
  /** Stands beside the amount. */
  children?: ReactNode;
}

/** Money that one member owes another, or has paid to them. */
export const MoneyBetween = observer(function MoneyBetween({
  group,
  fromId,
  toId,
  amount,
  role,
  nameOf = group.findMemberById,
  onPress,
  children,
}: Props) {
  const { text } = getTheme();
  // Undefined if the person is not among the members; then neither side matches and the colour is
  // the default one. If the person is member 1, money from 1 to 2 is orange, from 2 to 1 green,
  // and from 2 to 3 default.
  const self = group.findMySelfMember()?.id;
  return (
    <CardView borderColor="level4" {...(onPress && { onPress })}>
      <View style={styles.head}>
        <View style={styles.members}>
          <View style={styles.member}>
            <QorIcon icon={Icons.user} size={20} color={text.secondary} />
            <Name>{nameOf(fromId)}</Name>
            {role && <QorText color="secondWarning">{role}</QorText>}
          </View>
          <View style={styles.member}>
            <QorIcon icon={Icons.left} size={16} color={text.secondary} />
            <QorIcon icon={Icons.user} size={20} color={text.secondary} />
            <Name>{nameOf(toId)}</Name>
          </View>
        </View>
        {onPress && <QorIcon icon={Icons.menu} size={20} color={text.secondary} />}
      </View>
      <View style={styles.foot}>
        {children}
        <View style={styles.amount}>
          <AmountView
            currencyActive
            amount={amount}
            color={fromId === self ? 'orange' : toId === self ? 'green' : 'default'}
            size={Metrics.fontSize.Base}
          />
        </View>
      </View>
    </CardView>
  );
});

/**
 * Keeps a name on one line. Its style lets it shrink, so that a long name gives way to the icons
 * and the role beside it.
 */
const Name = ({ children }: { children: string }) => (
  <QorText fontWeight="semiBold" numberOfLines={1} isCut style={styles.name}>
    {children}
  </QorText>
);

/** Stands in for such a row while they load. */
export const MoneyBetweenSkeleton = () => (
  <CardView borderColor="level4">
    <View style={styles.head}>
      <QorSkeletonLine width={190} height={18} />
    </View>
    <View style={styles.foot}>
      <View style={styles.amount}>
        <QorSkeletonLine width={100} height={18} />
      </View>
    </View>
  </CardView>
);

/**
 * The automatic start margin of `amount` pushes it to the far end even when there are no children
 * before it.
 */
const styles = StyleSheet.create({
  head: { flexDirection: 'row', alignItems: 'flex-start', gap: 12, minHeight: 28 },
  // Two long names take two lines: a cut one could be somebody else's.
  members: { flex: 1, minWidth: 0, flexDirection: 'row', flexWrap: 'wrap', columnGap: 8, rowGap: 4 },
  member: { flexDirection: 'row', alignItems: 'center', gap: 6, maxWidth: '100%' },
  name: { flexShrink: 1, minWidth: 0 },
  foot: { flexDirection: 'row', alignItems: 'center', gap: 12, minHeight: 28, marginTop: 6 },
  amount: { marginStart: 'auto' },
});
