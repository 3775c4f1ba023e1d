/*
 * Shows the total costs of a group, then the person's own share and balance, then a row for each
 * other member with a share. The screen makes one load for its group and starts it on mounting.
 * LoadView picks between the skeleton, the failure and MemberShares, which gets the loaded
 * figures. Names, numbers and pictures are not part of those figures: they are looked up in the
 * group by member id, or taken from the user's account.
 */
import { observer } from 'mobx-react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { Const, i18n, Metrics } from '@/foundation';
import { AmountView } from '@/kit/AmountView';
import { CardView } from '@/kit/CardView';
import { QorText } from '@/kit/QorText';
import { QorSkeletonLine, SkeletonGroup } from '@/kit/Skeleton';
import { LoadView } from '@/kit/lists/LoadView';
import { User } from '@/model/User';
import type { SorvanikMember } from '@/services';
import { BaseScreen, ScreenView } from '@/shell';
import { Balance, Figure } from '../Figure';
import type { Group } from '../Group';
import { LoadFailed } from '../LoadFailed';
import { MemberAvatar } from './MemberAvatar';
import { PersonName, PersonRow, PersonRowSkeleton } from './PersonRow';
import { memberShares, type Shares } from './memberShares';

/** How a group's costs divide among its members, and how the person stands. */
export const MemberShareScreen = observer(
  class MemberShareScreen extends BaseScreen<{ group: Group }> {
    /**
     * Made once, from the group the screen opens with. Another group in the props would not change
     * it, so that needs a newly mounted screen.
     */
    shares = memberShares(this.props.group);

    override componentDidMount() {
      // Nobody waits for the promise here, as LoadView is given the same load and shows how it
      // stands.
      void this.shares.refresh();
    }

    override render() {
      const { group } = this.props;
      return (
        <ScreenView title={i18n.sorvanik.memberShare.title} subTitle={group.title}>
          <ScrollView contentContainerStyle={styles.content}>
            <LoadView
              load={this.shares}
              waiting={<Waiting />}
              failed={<LoadFailed load={this.shares} />}
              isEmpty={({ total }) => total === undefined}
            >
              {(shares) => <MemberShares group={group} shares={shares} />}
            </LoadView>
          </ScrollView>
        </ScreenView>
      );
    }
  },
);

/**
 * The person's share is a plain sum, 0 if the answer has no entry for them, so their card is drawn
 * in any case. The heading for the others is left out when there are none.
 */
const MemberShares = observer(function MemberShares({ group, shares }: { group: Group; shares: Shares }) {
  // The screen counts a missing total as empty; the 0 stands in for it should this be drawn all
  // the same.
  const { total = 0, own, others } = shares;
  const { totalAmountTitle, yourShare, otherShare } = i18n.sorvanik.memberShare;
  // The person appears under the name of their account, not their nickname in the group. Either
  // value can be missing, and an empty number leaves out its line.
  const { name, mobile } = User.getInstance();
  /** Also of somebody who has left the group. */
  const pictureOf = (member: SorvanikMember | undefined) => (
    <MemberAvatar isCreator={member?.id === group.creatorMemberId} isZefUser={member?.isZefUser} />
  );
  return (
    <>
      <QorText isSecondary style={styles.title}>
        {totalAmountTitle}
      </QorText>
      <CardView borderColor="level4" style={styles.total}>
        <Figure label={i18n.sorvanik.totalAmount} amount={total} />
      </CardView>

      <QorText fontWeight="semiBold" style={styles.title}>
        {yourShare}
      </QorText>
      <CardView borderColor="level4">
        <View style={styles.self}>
          {pictureOf(group.findMySelfMember())}
          <PersonName name={name ?? i18n.general.myself} number={mobile ?? ''} />
        </View>
        <Figure label={yourShare} amount={own} />
        <Balance balance={group.balancedDebt} />
      </CardView>

      {others.length > 0 && (
        <QorText fontWeight="semiBold" style={styles.title}>
          {otherShare}
        </QorText>
      )}
      {others.map(({ memberId, totalAmountOfExpenses }) => {
        // Undefined for somebody who has left. The row then has no number and no badge, while the
        // name is asked of the group by id.
        const member = group.members.find(({ id }) => id === memberId);
        return (
          <PersonRow
            key={memberId}
            bgColor="surface"
            picture={pictureOf(member)}
            name={group.findMemberById(memberId)}
            number={member?.mobileNumber}
          >
            <View style={styles.amount}>
              <AmountView currencyActive amount={totalAmountOfExpenses} size={Metrics.fontSize.Base} />
            </View>
          </PersonRow>
        );
      })}
    </>
  );
});

/**
 * Uses the title and total styles of the loaded screen, so a change to them moves both. Four rows
 * are drawn whatever the size of the group.
 */
const Waiting = () => (
  <SkeletonGroup>
    <QorSkeletonLine width={250} height={20} style={styles.title} />
    <CardView borderColor="level4" style={styles.total}>
      <QorSkeletonLine width={150} height={36} />
    </CardView>
    {[0, 1, 2, 3].map((each) => (
      <PersonRowSkeleton key={each} />
    ))}
  </SkeletonGroup>
);

/**
 * PersonRow pads its start but not its end, so the amount brings its own margin there.
 */
const styles = StyleSheet.create({
  content: { padding: Const.screenPaddingHorizontal },
  title: { marginTop: 8, marginBottom: 10 },
  total: { paddingVertical: 8 },
  self: { flexDirection: 'row', alignItems: 'center', gap: 12, marginBottom: 10 },
  amount: { marginEnd: 12 },
});
