/*
 * Shows the horizontal row of banks and credit companies and reacts to taps, long presses and
 * newly arrived banks. `storyItems` decides what stands in the row and in which order; each item
 * becomes a tile that picks its look and its action from the item's state. The row keeps a map
 * from bank id to mounted element, so that an arriving bank can be scrolled to and bounced. On
 * mounting it asks which banks were added and picks up a missed link, and on returning to the
 * foreground it looks for such a link again.
 */
import { observer } from 'mobx-react';
import { useEffect, useRef } from 'react';
import { Pressable, ScrollView, type ScrollViewInstance, StyleSheet, View } from 'react-native';
import { Icons, Images, TestIds, getTheme, i18n } from '@/foundation';
import { errorView } from '@/kit/BankLogo';
import { BankPicture } from '@/kit/BankPicture';
import { QorIcon } from '@/kit/QorIcon';
import { QorImage } from '@/kit/QorImage';
import { QorView } from '@/kit/QorView';
import { QorSkeletonCircle } from '@/kit/Skeleton';
import { Spinner } from '@/kit/Spinner';
import type { AssetOwner } from '@/kit/charts/slices';
import { OwnerLogo } from '@/kit/charts/OwnerLogo';
import { movesLess } from '@/kit/movesLess';
import { Banks } from '@/model/Banks';
import { Credits } from '@/model/Credits';
import { onBankArrived } from '@/model/onBankArrived';
import { useAppStateWithCallback } from '@/model/useAppStateWithCallback';
import { Vibration } from '@/native';
import { Screens, addBank, navigateTo } from '@/shell';
import { addBankWithOauth } from '../adding/addBankWithOauth';
import { handleMissedLink } from '../adding/openBankPage';
import { showTokenIsNotValidModal } from '../showTokenIsNotValidModal';
import { getAddedBanks, getAllBankPromise } from '../synchronising/getAddedBanks';
import { type StoryItem, storyItems } from './storyItems';

const ids = TestIds.mainScreen.scrollView.addedBanksWidget;

interface Props {
  /** A long press on a tile: shows its money in the chart of assets. */
  onLongPressStoryItem: (owner: AssetOwner) => void;
  /**
   * Called when a bank's tile is tapped, before anything opens. Tiles of companies and of the
   * group don't call it.
   */
  deactivePieChart: () => void;
}

/** The row of the person's banks and credit companies, with a button for another bank at its end. */
export const AddedBanksWidget = observer(function AddedBanksWidget(props: Props) {
  const row = useRef<ScrollViewInstance>(null);
  // Filled by the ref callbacks below and read when a bank arrives. It is a ref because changing
  // it must not cause a render.
  const tiles = useRef(new Map<number, HTMLElement>());
  useEffect(() => {
    void getAllBankPromise();
    handleMissedLink();
  }, []);
  // The tile is looked up inside the frame callback, not when the event comes: a bank that has
  // just arrived may get its tile only with the next render. What `onBankArrived` returns serves
  // as the effect's cleanup.
  useEffect(
    () => onBankArrived(({ id }) => requestAnimationFrame(() => highlightTile(row.current, tiles.current.get(id)))),
    [],
  );
  useAppStateWithCallback({ onForeground: comeBack });

  const items = storyItems();
  // The placeholder needs both conditions: once there are items they stay visible during a reload,
  // and an empty row that isn't loading goes on to the normal row below.
  if (!items.length && Banks.getInstance().reload) {
    return (
      <View testID={ids.skeletonView.id} style={[styles.row, styles.items]}>
        <QorSkeletonCircle diameter={60} bgColor="surface" />
        <QorSkeletonCircle diameter={60} bgColor="surface" />
        <QorSkeletonCircle diameter={60} bgColor="surface" />
      </View>
    );
  }
  return (
    <ScrollView
      ref={row as never}
      horizontal
      showsHorizontalScrollIndicator={false}
      testID={ids.id}
      style={styles.row}
      contentContainerStyle={styles.items}
    >
      {items.map((item) => (
        <View
          key={keyOf(item)}
          ref={(view) => {
            // React also calls this with null when the view goes away, hence the check.
            if (item.kind === 'bank' && view) tiles.current.set(item.bank.id, view as unknown as HTMLElement);
          }}
        >
          <StoryTile item={item} {...props} />
        </View>
      ))}
      {!Banks.hasBanks({ reload: true, active: true }) && (
        <Pressable
          role="button"
          aria-label={i18n.homeScreen.addBankModalTitle}
          testID={ids.plusTile.id}
          onPress={() => addBank()}
          style={[styles.circle, styles.add, { borderColor: getTheme().text.secondary }]}
        >
          <QorIcon icon={Icons.add} size={24} dynamicColor="success" />
        </Pressable>
      )}
    </ScrollView>
  );
});

/**
 * The prefix keeps a company and a bank with the same number apart: bank 3 has the key 3, company
 * 3 has `company-3`. One fixed key is enough for the group, as `storyItems` makes one at most.
 */
const keyOf = (item: StoryItem) =>
  item.kind === 'bank' ? item.bank.id : item.kind === 'company' ? `company-${item.company.companyId}` : 'group';

/** The person has come back from a bank's page without its link, unless that one was missed. */
function comeBack() {
  Banks.getBanks().forEach((bank) => bank.markPageLeft());
  handleMissedLink();
}

/** Moves a tile to the middle of the row, and lets it bounce. */
function highlightTile(row: ScrollViewInstance | null, tile: HTMLElement | undefined) {
  const box = row?.getScrollableNode() as HTMLElement | undefined;
  // A bank that is shown only within the group tile has no element of its own, so nothing moves
  // for it.
  if (!box || !tile) return;
  const middle = (element: HTMLElement) => {
    const { left, width } = element.getBoundingClientRect();
    // The row scrolls by the distance between the two middles. With a box from 0 to 360 the middle
    // is 180; a tile at 400, 62 wide, has its middle at 431, so the row moves by 251. The browser
    // stops at either end of the row by itself.
    return left + width / 2;
  };
  // `scrollIntoView` would scroll the whole screen as well.
  box.scrollBy({ left: middle(tile) - middle(box), behavior: movesLess() ? 'instant' : 'smooth' });
  if (!movesLess()) {
    // Up by 3 pixels, down by 6, and back. It starts and ends at rest, so the three runs of 900 ms
    // join without a jump.
    const transform = ['none', 'translateY(-3px)', 'translateY(6px)', 'none'];
    tile.animate?.({ transform }, { duration: 900, iterations: 3, easing: 'ease-in-out' });
  }
}

const StoryTile = observer(function StoryTile({
  item,
  onLongPressStoryItem,
  deactivePieChart,
}: { item: StoryItem } & Props) {
  // Returns a handler bound to its owner, so companies, banks and the group share the same short
  // vibration and callback.
  const hold = (owner: AssetOwner) => () => {
    Vibration.vibrate(50);
    onLongPressStoryItem(owner);
  };

  if (item.kind === 'company') {
    const { companyId, reload } = item.company;
    if (reload) return <QorSkeletonCircle diameter={60} bgColor="surface" />;
    return (
      <Tile
        label={Credits.getInstance().find(companyId)?.companyName ?? ''}
        onPress={() => navigateTo({ screen: Screens.credit.main, props: { companyId } })}
        onLongPress={hold({ companyId })}
      >
        <OwnerLogo companyId={companyId} size={50} />
      </Tile>
    );
  }

  if (item.kind === 'group') {
    // One bank that is loading is enough for the ring around the whole group.
    const isBusy = item.banks.some((bank) => bank.reload || bank.isActivationsLoading);
    return (
      <Tile
        label={i18n.homeScreen.mybank}
        onPress={() => navigateTo({ screen: Screens.bank.home })}
        onLongPress={hold('allBanks')}
      >
        <QorImage png={Images.allBanks} style={styles.allBanks} />
        {isBusy && <RingAround />}
      </Tile>
    );
  }

  const { bank } = item;
  const { id, name, swiftCode, added, hasError, refreshTokenIsValid, isActivationsLoading, reload } = bank;
  // While the bank reloads, the placeholder replaces the whole tile, so it can be neither tapped
  // nor held.
  if (reload) return <QorSkeletonCircle diameter={60} bgColor="surface" />;
  const press = () => {
    deactivePieChart();
    // The order matters: a bank that isn't added goes to adding even if it has an error. For an
    // added one in error the sheet gets `getAddedBanks` as its refresh, and calls it without bank
    // ids, so the request isn't limited to this bank.
    if (!added) addBankWithOauth(bank);
    else if (hasError) showTokenIsNotValidModal(id, bank.errorType, undefined, getAddedBanks);
    else navigateTo({ screen: Screens.bank.details, props: { bank } });
  };
  // A bank in error can't be held, so its money isn't shown in the chart. The ring is left out if
  // there is an error but the token is still valid, as `errorView` is told about the loading
  // itself; with a revoked token, the error mark and the ring appear together.
  return (
    <Tile
      label={name}
      scale={bank.scaleAnim}
      testID={ids.itemList.bankItem.id}
      onPress={press}
      onLongPress={hasError ? undefined : hold({ bankId: id })}
    >
      <BankPicture swiftCode={swiftCode} style={styles.logo} />
      {hasError && errorView(refreshTokenIsValid, isActivationsLoading)}
      {isActivationsLoading && !(hasError && refreshTokenIsValid) && <RingAround />}
    </Tile>
  );
});

/**
 * The frame that all tiles share. `scale` acts on the inner circle and the pressed style on the
 * outer element, so the two multiply: 1.1 while pressed gives about 1.06.
 */
const Tile = ({
  label,
  scale = 1,
  children,
  ...rest
}: Pick<Parameters<typeof Pressable>[0], 'onPress' | 'onLongPress' | 'testID' | 'children'> & {
  label: string;
  scale?: number;
}) => (
  <Pressable role="button" aria-label={label} {...rest} style={({ pressed }) => pressed && styles.pressed}>
    <QorView bgColor="surface" style={[styles.circle, { transform: [{ scale }] }]}>
      {children as never}
    </QorView>
  </Pressable>
);

/**
 * At 58 the ring fits into the circle of 62 with 2 to spare on each side.
 */
const RingAround = () => (
  <View style={[StyleSheet.absoluteFill, styles.spinner]}>
    <Spinner size={58} color={getTheme().general.primary} />
  </View>
);

/**
 * The row is 84 high and a circle 62, which leaves 11 above and below: enough for the bounce of 6
 * pixels. The radius of 31 is half the circle's width and has to change with it.
 */
const styles = StyleSheet.create({
  row: { height: 84, flexGrow: 0, flexShrink: 0 },
  items: { flexDirection: 'row', alignItems: 'center', gap: 12, paddingHorizontal: 15 },
  circle: { width: 62, height: 62, borderRadius: 31, alignItems: 'center', justifyContent: 'center' },
  add: { borderWidth: 1.5, borderStyle: 'dashed' },
  logo: { width: 50, height: 50 },
  allBanks: { width: 30, height: 30 },
  spinner: { alignItems: 'center', justifyContent: 'center' },
  pressed: { opacity: 0.7, transform: [{ scale: 0.96 }] },
});
