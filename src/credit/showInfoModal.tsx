import { StyleSheet, View } from 'react-native';
import { Const, StringUtils, TestIds, i18n, showModal } from '@/foundation';
import { QorText } from '@/kit/QorText';

const ids = TestIds.credit.hintInnerView;

/** What is taken for cash, in a sentence. The factor is the rials for each million tomans. */
export const commissionHint = (factor: number) =>
  StringUtils.replacePlaceholders(i18n.credit.hint.commission.hint, StringUtils.formatAmount(factor));

/** Explains the commission of a company with this factor, or without one all terms of a credit line. */
export function showInfoModal(commission?: number) {
  const { title, buttonText, maxAmount, cashOutAmount, purchaseAmount, initialAmount, effectedDay } = i18n.credit.hint;
  const paragraphs = commission
    ? [{ title: i18n.credit.hint.commission.title, hint: commissionHint(commission) }]
    : [maxAmount, cashOutAmount, purchaseAmount, initialAmount, effectedDay];
  showModal({
    title,
    innerView: () => (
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
    ),
    buttons: [{ text: buttonText, testID: ids.understoodBtn.id, onPress: (sheet) => sheet.close() }],
  });
}

const styles = StyleSheet.create({
  body: { gap: 15, paddingHorizontal: Const.screenPaddingHorizontal, paddingBottom: 15 },
});
