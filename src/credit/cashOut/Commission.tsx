/*
 * Shows the commission row, the company's description of it, the estimated time of settlement and,
 * given a factor, how the commission is worked out. The caller owns the load and starts it; here
 * it is just read, and started again through the retry control after a failure. The commission row
 * thus follows the load from a skeleton line to an amount or to that control, while the time comes
 * from fixed texts and doesn't wait.
 */
import { observer } from 'mobx-react';
import { StyleSheet, View } from 'react-native';
import { Icons, Metrics, i18n, rials } from '@/foundation';
import { CardView } from '@/kit/CardView';
import { IconButton } from '@/kit/IconButton';
import { QorText } from '@/kit/QorText';
import { Row } from '@/kit/Row';
import { QorSkeletonLine } from '@/kit/Skeleton';
import { TryAgain } from '@/kit/TryAgain';
import type { Load } from '@/model/Load';
import type { WithdrawPreviewResult } from '@/services';
import { commissionHint, showInfoModal } from '../showInfoModal';

/** What the company takes for a cash-out, and how long it needs. */
export const Commission = observer(function Commission({
  preview,
  factor,
}: {
  /**
   * The whole load is passed and not its value, so that waiting, failure and an answer can be told
   * apart.
   */
  preview: Load<WithdrawPreviewResult>;
  /** The rials for each million tomans, if that is to be explained. */
  factor: number | undefined;
}) {
  // `refresh` is taken off its object here and called on its own below, so it has to work without
  // `this`. A failure is tested before the value.
  const { commissionAmount, settledTimeEstimated, timeEstimated, hint } = i18n.credit;
  const { value, hasFailed, refresh } = preview;
  // A commission of 0 still gets its row, while an undefined one leaves the row out. A factor of 0
  // or undefined hides both the icon and the explanation below the card.
  return (
    <>
      <CardView>
        <View style={styles.line}>
          <View style={styles.row}>
            {hasFailed || !value ? (
              <Row label={commissionAmount}>
                {hasFailed ? <TryAgain onPress={() => void refresh()} /> : <QorSkeletonLine width={60} />}
              </Row>
            ) : (
              value.commission !== undefined && <Row label={commissionAmount}>{rials(value.commission)}</Row>
            )}
          </View>
          {!!factor && (
            <View style={styles.info}>
              <IconButton icon={Icons.info} label={hint.title} onPress={() => showInfoModal(undefined, true, factor)} />
            </View>
          )}
        </View>
        {value?.commissionDescription && (
          <QorText isSecondary numberOfLines={4} style={styles.small}>
            {value.commissionDescription}
          </QorText>
        )}
        <Row label={settledTimeEstimated}>{timeEstimated}</Row>
      </CardView>
      {!!factor && (
        <QorText isSecondary numberOfLines={8} style={styles.small}>
          {commissionHint(factor)}
        </QorText>
      )}
    </>
  );
});

const styles = StyleSheet.create({
  line: { flexDirection: 'row', alignItems: 'center' },
  row: { flex: 1, minWidth: 0 },
  // The icon ends where the other lines do.
  info: { marginEnd: -14 },
  small: { fontSize: Metrics.fontSize.S },
});
