/*
 * Draws a bank's deposits as a scrolling list of tiles. The deposits are first split by owner: a
 * single group gives a flat run of tiles, otherwise each group gets a section of its own. Both
 * ways go through one helper, which sets a tile's background and the ending of its test
 * identifiers. `bank` and `update` are handed through unchanged to the account tile. The
 * components are observers, so they redraw when observable data they read while rendering changes.
 */
import { observer } from 'mobx-react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { Const, Metrics, TestIds, i18n } from '@/foundation';
import { BankPicture } from '@/kit/BankPicture';
import { NumberText } from '@/kit/NumberText';
import { QorBadge } from '@/kit/QorBadge';
import { QorText } from '@/kit/QorText';
import type { Bank, Deposit } from '@/model/Bank';
import { OwnerGroup } from '@/accounts/OwnerGroup';
import { byOwner } from '@/accounts/owners';
import { isDefaultDeposit } from '@/accounts/changeDefaultDeposit';
import { AccountTile, TileBalance } from './AccountTile';
import { AnimatedStarIcon } from './AnimatedStarIcon';
import { AnimatedTranslateX } from './AnimatedTranslateX';
import { NicknameView } from './NicknameView';

const ids = TestIds.bankScreen.bankDetailScreen.depositList;

/** The deposits at a bank; under their owners where it has those of several people. */
export const DepositsList = observer(function DepositsList({ bank, update }: { bank: Bank; update: () => void }) {
  const owners = byOwner(bank.deposits);
  // `group` is the owner's position and `row` the deposit's position within that owner. The third
  // deposit of the second owner ends in `_21`; the first in a flat list, where `group` stays 0,
  // ends in `_00`.
  const tiles = (deposits: Deposit[], bgColor: 'surface' | 'background', group = 0) =>
    deposits.map((deposit, row) => (
      <DepositTile key={deposit.id} {...{ bank, deposit, update, bgColor }} place={`_${row}${group}`} />
    ));
  // The first deposit of a group speaks for all of it: it gives the section its name and key.
  // `deposits[0]!` therefore needs groups that are never empty. Only the first section starts
  // open.
  return (
    <ScrollView showsVerticalScrollIndicator={false} testID={ids.flatListId} contentContainerStyle={styles.list}>
      {owners.length === 1
        ? tiles(bank.deposits, 'surface')
        : owners.map((deposits, index) => (
            <OwnerGroup
              key={deposits[0]!.referenceCif ?? ''}
              name={deposits[0]!.referenceCustomerName}
              isOpenAtFirst={index === 0}
              testId={ids.collapsibleAreaPress.id}
            >
              {tiles(deposits, 'background', index)}
            </OwnerGroup>
          ))}
    </ScrollView>
  );
});

const DepositTile = observer(function DepositTile({
  bank,
  deposit,
  update,
  bgColor,
  place,
}: {
  bank: Bank;
  deposit: Deposit;
  update: () => void;
  bgColor: 'surface' | 'background';
  /** Ends the test identifiers of the tile. */
  place: string;
}) {
  const { depositNumber, enabled } = deposit;
  // Renamed because `depositNumber` already holds the deposit's own number here; this one is the
  // label in front of it.
  const { depositNumber: caption, disableDeposit } = i18n.bankDetailScreen;
  // Only an explicit `false` counts as disabled, and then the badge takes the place of the
  // balance. A deposit whose `enabled` is undefined still shows its balance.
  return (
    <AccountTile
      bank={bank}
      deposit={deposit}
      update={update}
      bgColor={bgColor}
      testIds={{ press: ids.depositCardPress.id + place, more: ids.moreButton.id }}
      foot={
        enabled === false ? (
          <View style={styles.badge}>
            <QorBadge color="red" testId={ids.activeState.notActive.id}>
              {disableDeposit}
            </QorBadge>
          </View>
        ) : (
          <TileBalance bank={bank} deposit={deposit} testId={ids.balance.id} />
        )
      }
    >
      <View style={styles.watermark}>
        <BankPicture swiftCode={bank.swiftCode} style={styles.logo} />
      </View>
      <View style={styles.names}>
        <AnimatedStarIcon isActive={isDefaultDeposit(depositNumber)} />
        <AnimatedTranslateX
          isActive={isDefaultDeposit(depositNumber)}
          content={
            <NicknameView
              deposit={deposit}
              nickNameTestID={ids.nickname.id + place}
              depositTypeTextId={ids.depositGroupType.id + place}
            />
          }
        />
      </View>
      <View style={styles.line}>
        <QorText isSecondary style={styles.small}>
          {caption}
        </QorText>
        <View style={styles.text}>
          <NumberText>{depositNumber}</NumberText>
        </View>
      </View>
    </AccountTile>
  );
});

/**
 * `minWidth: 0` lets the number shrink beside its caption instead of widening the line. The
 * watermark takes no touches, so a press on it still reaches the tile.
 */
const styles = StyleSheet.create({
  list: { paddingHorizontal: Const.screenPaddingHorizontal, paddingVertical: 15 },
  names: { flexDirection: 'row', alignItems: 'center', minHeight: 32, marginEnd: 40 },
  text: { flex: 1, minWidth: 0 },
  line: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  small: { fontSize: Metrics.fontSize.S },
  badge: { flexDirection: 'row' },
  // The tile's corner cuts it.
  watermark: { position: 'absolute', top: -30, end: -35, opacity: 0.08, pointerEvents: 'none' },
  logo: { width: 120, height: 120 },
});
