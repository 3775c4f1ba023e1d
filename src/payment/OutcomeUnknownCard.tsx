import { StyleSheet } from 'react-native';
import { StringUtils, i18n } from '@/foundation';
import { CardView } from '@/kit/CardView';
import { QorText } from '@/kit/QorText';

export const outcomeUnknownText = (account: string) =>
  StringUtils.replacePlaceholders(i18n.payment.outcomeUnknown, account);

/** Repeats the text of `showOutcomeUnknown` on the payment's screen, once that sheet is closed. */
export const OutcomeUnknownCard = ({ account }: { account: string }) => (
  <CardView style={styles.card}>
    <QorText color="secondWarning" fontWeight="semiBold">
      {i18n.payment.outcomeUnknownTitle}
    </QorText>
    <QorText numberOfLines={8}>{outcomeUnknownText(account)}</QorText>
  </CardView>
);

const styles = StyleSheet.create({ card: { gap: 8 } });
