/*
 * Offers the kinds of transfer that are possible for the preview's amount as radio cards. The
 * preview in the context owns both the loaded list and the choice: a press goes to
 * selectTransferType, and the selected kind is read back from there. While there is no list,
 * placeholders or a card for trying again take its place.
 */
import { observer } from 'mobx-react';
import { useContext } from 'react';
import { StyleSheet, View } from 'react-native';
import { Metrics, TestIds, i18n, rials } from '@/foundation';
import { CardView } from '@/kit/CardView';
import { RadioCard } from '@/kit/fields/RadioCard';
import { QorText } from '@/kit/QorText';
import { TryAgain } from '@/kit/TryAgain';
import { QorSkeletonLine } from '@/kit/Skeleton';
import { isInstant } from '../send/TransferOrder';
import { estimatedDateText } from '../send/estimatedDateText';
import type { TransferTypeOption } from '../send/transferPreview';
import { SharedContext } from './SharedContext';

const ids = TestIds.transferConfirmScreen.scrollView.transferTypePicker;

/** The ways in which the money can go, with fee and time of arrival. */
export const TransferTypePicker = observer(function TransferTypePicker() {
  // The title stays whatever becomes of the list. Options is an observer of its own, so a change
  // in the list or the choice renders only that part again.
  return (
    <View role="radiogroup" aria-label={i18n.transferScreen.transferType} testID={ids.id}>
      <QorText fontWeight="semiBold" style={styles.title}>
        {i18n.transferScreen.transferType}
      </QorText>
      <Options />
    </View>
  );
});

const Options = observer(function Options() {
  const preview = useContext(SharedContext);
  const { state, value: types, refresh } = preview.types;
  // Without a list, each state but a failure counts as waiting. That includes 'new', where the
  // types stay if the preview's load() skips them because the source has no value.
  if (!types && state !== 'failed') return <TransferListLoading />;
  // Only a failure is left here. A list that is still held goes on being shown even if a later
  // load fails.
  if (!types) {
    return (
      <CardView testId={ids.failedTransferType.id}>
        <QorText color="error">{i18n.transferScreen.failedTransferType}</QorText>
        <TryAgain testId={ids.failedTransferType.tryAgain.id} onPress={() => void refresh()} />
      </CardView>
    );
  }
  // An empty list is an answer and not a failure, so there is no button to try again. The text
  // depends on the amount: with 0 it asks for one, with 5000 it says that the transfer isn't
  // possible.
  if (!types.length) {
    const { invalidTransfer, amountRequired } = i18n.transferScreen;
    return (
      <CardView>
        {/* A saved transfer may leave its amount open. */}
        <QorText color="error">{preview.amount.value ? invalidTransfer : amountRequired}</QorText>
      </CardView>
    );
  }
  // The first card has the plain test id and later ones add their index: 0 is falsy and adds
  // nothing, 1 adds "1". The kind serves as the key, so it may appear only once in a list. If the
  // wanted kind isn't in the list, selectedTransferType falls back to the first, so one card is
  // selected in any case.
  return types.map((option, index) => (
    <Option
      key={option.type}
      option={option}
      testId={`${ids.singleTransferType.id}${index || ''}`}
      isSelected={option.type === preview.selectedTransferType?.type}
      onPress={() => preview.selectTransferType(option)}
    />
  ));
});

const TransferListLoading = () =>
  [0, 1].map((index) => (
    <CardView key={index} style={styles.waiting}>
      <QorSkeletonLine width={150} />
      <QorSkeletonLine width={120} />
    </CardView>
  ));

/**
 * One kind of transfer as a card. A fee that is missing or 0 is left out. The estimated date and
 * the label for instant transfers are decided separately, so a card can have both, one or neither.
 */
const Option = observer(function Option({
  option: { type, commissionAmount, estimatedSettlementDate },
  testId,
  isSelected,
  onPress,
}: {
  option: TransferTypeOption;
  testId: string;
  isSelected: boolean;
  onPress: () => void;
}) {
  // The names are looked up by kind. The cast below hides that a kind may have no text there; its
  // card then has no name.
  const { transferTypes, commission, transferAtInstant } = i18n.transferScreen;
  return (
    <RadioCard isSelected={isSelected} testId={testId} onPress={onPress}>
      <View style={styles.name}>
        <QorText fontWeight="semiBold">{(transferTypes as Record<string, string>)[type]}</QorText>
        {Boolean(commissionAmount) && (
          <QorText isSecondary style={styles.small}>
            {`${commission} ${rials(commissionAmount!)}`}
          </QorText>
        )}
      </View>
      {estimatedSettlementDate && (
        <QorText isSecondary style={styles.small}>
          {estimatedDateText(estimatedSettlementDate)}
        </QorText>
      )}
      {isInstant(type) && (
        <QorText color="success" style={styles.small}>
          {transferAtInstant}
        </QorText>
      )}
    </RadioCard>
  );
});

const styles = StyleSheet.create({
  title: { marginTop: 12, marginBottom: 10 },
  waiting: { gap: 12 },
  name: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    alignItems: 'center',
    justifyContent: 'space-between',
    columnGap: 10,
  },
  small: { fontSize: Metrics.fontSize.M },
});
