/*
 * Shows the person's own number above the saved ones and hands the tapped row to the caller. The
 * saved numbers come from the `favorites` load of the shared entry; this component itself starts
 * that load only on a retry. Removal goes from a row's button through a question in a sheet to
 * `entry.removeFavorite`.
 */
import { observer } from 'mobx-react';
import { Pressable, StyleSheet, View } from 'react-native';
import { Icons, Metrics, StringUtils, getTheme, i18n, showModal } from '@/foundation';
import { NumberText } from '@/kit/NumberText';
import { QorIcon } from '@/kit/QorIcon';
import { QorImage } from '@/kit/QorImage';
import { QorText } from '@/kit/QorText';
import { QorView } from '@/kit/QorView';
import { QorSkeletonLine } from '@/kit/Skeleton';
import { ErrorView } from '@/kit/lists/ErrorView';
import { LoadView } from '@/kit/lists/LoadView';
import { RemovalQuestion } from '@/kit/overlays/RemovalQuestion';
import { runInSheet } from '@/kit/overlays/runInSheet';
import { User } from '@/model/User';
import type { RechargeEntry, SavedNumber } from './RechargeEntry';
import { operatorLogo, providerOf } from './operators';

interface Props {
  entry: RechargeEntry;
  onChoose: (row: SavedNumber) => void;
}

/** The person's own number, and those that they have saved. */
export const FavoriteNumbers = observer(function FavoriteNumbers({ entry, onChoose }: Props) {
  const { favorites } = entry;
  // This row has no id. It therefore gets the key "own" and no remove button, which is passed only
  // for a truthy `row.id`. With no mobile known, the row still appears, with an empty number.
  const own: SavedNumber = { title: i18n.recharge.myself, mobile: User.getInstance().mobile ?? '' };
  return (
    <View>
      <QorText fontWeight="semiBold">{i18n.recharge.favoriteMobile}</QorText>
      <LoadView
        load={favorites}
        waiting={<Waiting />}
        failed={<ErrorView size="small" onTryAgain={() => void favorites.start()} />}
      >
        {(saved) =>
          [own, ...saved].map((row) => (
            <NumberRow
              key={row.id ?? 'own'}
              row={row}
              onPress={() => onChoose(row)}
              {...(row.id && { onRemove: () => askToRemove(entry, row.id!, row.mobile) })}
            />
          ))
        }
      </LoadView>
    </View>
  );
});

/**
 * The default for `provider` applies only when it is undefined, as in the person's own row. It is
 * then derived from the number, and `MCI` is the last resort, so there is a provider to choose a
 * logo by.
 */
const NumberRow = observer(function NumberRow({
  row: { title, mobile, provider = providerOf(mobile) ?? 'MCI' },
  onPress,
  onRemove,
}: {
  row: SavedNumber;
  onPress: () => void;
  /**
   * Without it the row has no remove button. That button stands beside the choosing area, not
   * within it, so pressing it doesn't also choose the number.
   */
  onRemove?: () => void;
}) {
  return (
    <QorView bgColor="surface" style={styles.row}>
      <Pressable role="button" onPress={onPress} style={({ pressed }) => [styles.choose, pressed && styles.pressed]}>
        <QorImage png={operatorLogo(provider)} style={styles.logo} />
        <View style={styles.words}>
          <QorText isSecondary numberOfLines={1} style={styles.title}>
            {title}
          </QorText>
          <NumberText>{mobile}</NumberText>
        </View>
      </Pressable>
      {onRemove && (
        <Pressable
          role="button"
          aria-label={`${i18n.general.remove} ${title}`}
          onPress={onRemove}
          style={({ pressed }) => [styles.remove, pressed && styles.pressed]}
        >
          <QorIcon icon={Icons.deleteOutline} size={22} color={getTheme().text.error} />
        </Pressable>
      )}
    </QorView>
  );
});

/**
 * The id says what is removed; the mobile number only fills the placeholder in the question.
 */
function askToRemove(entry: RechargeEntry, id: number, mobile: string) {
  showModal({
    title: i18n.recharge.deleteNumber,
    innerView: () => (
      <RemovalQuestion
        icon={Icons.user}
        question={StringUtils.replacePlaceholders(i18n.recharge.isDeleteNumber, mobile)}
      />
    ),
    buttons: [
      {
        text: i18n.general.remove,
        type: 'delete',
        // The removal is passed as a function, so opening the sheet removes nothing. Cancelling
        // closes the sheet without calling it.
        onPress: (sheet) =>
          runInSheet(sheet, () => entry.removeFavorite(id), { success: i18n.favorite.favoriteTransactionRemoved }),
      },
      { text: i18n.general.cancel2, type: 'secondary', onPress: (sheet) => sheet.close() },
    ],
  });
}

/**
 * The placeholders share the `row` and `choose` styles with the real rows, including the minimum
 * height of 64, so the list moves little when the numbers arrive.
 */
const Waiting = () =>
  [0, 1, 2].map((row) => (
    <QorView key={row} bgColor="surface" style={[styles.row, styles.choose]}>
      <QorSkeletonLine width={36} height={36} />
      <View style={styles.words}>
        <QorSkeletonLine width={80} height={12} />
        <QorSkeletonLine width={130} height={16} />
      </View>
    </QorView>
  ));

/**
 * `minWidth: 0` lets the texts shrink below their natural width, so a long title is cut to one
 * line and leaves room for the remove button, 52 wide.
 */
const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', marginTop: 10, borderRadius: Metrics.radius.M },
  choose: { flex: 1, minWidth: 0, flexDirection: 'row', alignItems: 'center', gap: 12, minHeight: 64, padding: 10 },
  pressed: { opacity: 0.7 },
  logo: { width: 36, height: 36 },
  words: { flex: 1, minWidth: 0, gap: 4, alignItems: 'flex-start' },
  title: { fontSize: Metrics.fontSize.S },
  remove: { width: 52, height: 52, alignItems: 'center', justifyContent: 'center' },
});
