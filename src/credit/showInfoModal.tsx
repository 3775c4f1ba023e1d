import { StyleSheet, View } from 'react-native';
import { Const, StringUtils, TestIds, i18n, showModal } from '@/foundation';
import { QorText } from '@/kit/QorText';

const ids = TestIds.credit.hintInnerView;

/** What is taken for cash, in a sentence. The factor is the rials for each million tomans. */
export const commissionHint = (factor: number) =>
  StringUtils.replacePlaceholders(i18n.credit.hint.commission.hint, StringUtils.formatAmount(factor));

interface Props {
  onlyCommissionHint: boolean;
  /** The company's factor. Without one there is nothing to say about its commission. */
  commission: number | undefined;
}

/** The terms of a credit line, or only what a company takes for cash. */
function HintInnerView({ onlyCommissionHint, commission }: Props) {
  const { maxAmount, cashOutAmount, purchaseAmount, initialAmount, effectedDay, ...hint } = i18n.credit.hint;
  const aboutCommission = commission ? [{ title: hint.commission.title, hint: commissionHint(commission) }] : [];
  const paragraphs = onlyCommissionHint
    ? aboutCommission
    : [maxAmount, cashOutAmount, purchaseAmount, initialAmount, effectedDay];
  return (
    <View testID={ids.id} style={styles.body}>
      {paragraphs.map((paragraph) => (
        <View key={paragraph.title}>
          <QorText fontWeight="semiBold">{paragraph.title}</QorText>
          <QorText fontWeight="light" numberOfLines={8}>
            {paragraph.hint}
          </QorText>
        </View>
      ))}
    </View>
  );
}

/** Opens a sheet that explains a credit line. */
export function showInfoModal(onClose?: () => void, onlyCommissionHint = false, commission?: number) {
  const { title, buttonText } = i18n.credit.hint;
  showModal({
    title,
    innerView: () => <HintInnerView onlyCommissionHint={onlyCommissionHint} commission={commission} />,
    buttons: [{ text: buttonText, testID: ids.understoodBtn.id, onPress: (sheet) => sheet.close() }],
    onClose,
  });
}

const styles = StyleSheet.create({
  body: { gap: 15, paddingHorizontal: Const.screenPaddingHorizontal, paddingBottom: 15 },
});
