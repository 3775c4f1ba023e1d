/*
 * Draws a card with words on one side and a picture on the other, in one of three states: ready,
 * loading or busy. It keeps no state itself; the caller sets both flags and must clear `isBusy`
 * when its work ends, or the card stays dead.
 */
import { observer } from 'mobx-react';
import { StyleSheet, View } from 'react-native';
import { Metrics, TestIds } from '@/foundation';
import { Loading } from '@/kit/Loading';
import { QorImage } from '@/kit/QorImage';
import { QorText } from '@/kit/QorText';
import { QorView } from '@/kit/QorView';
import { QorSkeletonLine } from '@/kit/Skeleton';

/** The card on which the home tab offers one thing. */
export const PromotionBanner = observer(function PromotionBanner({
  title,
  subTitle,
  picture,
  subImageText,
  onPress,
  loadingItem = false,
  isBusy = false,
}: {
  title: string;
  subTitle: string;
  picture: string;
  /**
   * Stands under the picture. When it is left out or empty, the picture stands alone.
   */
  subImageText?: string;
  onPress: () => void;
  /** Placeholders are drawn, because the texts depend on something that is still being loaded. */
  loadingItem?: boolean;
  /** A press is being answered. */
  isBusy?: boolean;
}) {
  // While loading or busy the card gets no press handler at all, so a second tap can't start the
  // same request twice. Loading also hides the picture, whereas a busy card keeps its content and
  // has the spinner drawn last, as a cover over it.
  return (
    <QorView
      testId={TestIds.mainScreen.scrollView.bannersWidget.bannerList.bannerItem.id}
      bgColor="receiptOpacity"
      activeOpacity={0.8}
      onPress={loadingItem || isBusy ? undefined : onPress}
      style={styles.card}
    >
      <View style={styles.words}>
        {loadingItem ? (
          <>
            <QorSkeletonLine width={100} />
            <QorSkeletonLine width={150} />
          </>
        ) : (
          <>
            <QorText numberOfLines={1} fontWeight="extraBold" style={styles.title}>
              {title.trim()}
            </QorText>
            <QorText fontWeight="semiBold" numberOfLines={3}>
              {subTitle}
            </QorText>
          </>
        )}
      </View>
      {!loadingItem && (
        <View style={styles.side}>
          <QorImage svg={picture} style={styles.picture} />
          {subImageText && <QorText fontWeight="extraBold">{subImageText.trim()}</QorText>}
        </View>
      )}
      {isBusy && <Loading visible type="cover" width={60} height={60} />}
    </QorView>
  );
});

/**
 * The words take what width the picture leaves, and `minWidth: 0` lets them shrink and wrap.
 * `minHeight` keeps the card from collapsing while two thin placeholder lines are all that it
 * holds.
 */
const styles = StyleSheet.create({
  card: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
    minHeight: 100,
    marginHorizontal: 15,
    marginTop: 8,
    marginBottom: 20,
    paddingVertical: 14,
    paddingHorizontal: 20,
    borderRadius: Metrics.radius.S,
  },
  words: { flex: 1, minWidth: 0, gap: 10 },
  title: { fontSize: Metrics.fontSize.L },
  side: { alignItems: 'center' },
  picture: { width: 90, height: 66 },
});
