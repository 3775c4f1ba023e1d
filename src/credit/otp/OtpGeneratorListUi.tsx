/*
 * Draws a card for each waiting purchase, with its amount, its description, its code and a copy
 * button. Each card is an observer of its own, so one code's expiry redraws that card without
 * redrawing the list. A press goes to copyCode, which asks the code for its current value instead
 * of using the text on screen.
 */
import { observer } from 'mobx-react';
import { StyleSheet, View } from 'react-native';
import { Icons, Metrics, getTheme, i18n } from '@/foundation';
import { AmountView } from '@/kit/AmountView';
import { CardView } from '@/kit/CardView';
import { QorButton } from '@/kit/QorButton';
import { QorIcon } from '@/kit/QorIcon';
import { QorText } from '@/kit/QorText';
import { CodeView } from './CodeView';
import { OtpHeader } from './OtpHeader';
import type { PurchaseCode } from './PurchaseCode';
import { copyCode } from './copyCode';

/**
 * A transaction type that isn't listed here yields undefined, and its card is then drawn without
 * an icon.
 */
const icons: Partial<Record<string, string>> = {
  BILL_PAYMENT: Icons.note,
  MOBILE_RECHARGE: Icons.mobile,
  PURCHASE: Icons.autoPaymentOn,
};

/** The codes of several purchases that wait. */
export const OtpGeneratorListUi = observer(function OtpGeneratorListUi({ data }: { data: PurchaseCode[] }) {
  // The payload is the React key, so it has to differ between the purchases of one list.
  return (
    <OtpHeader>
      {data.map((code) => (
        <CodeCard key={code.purchase.otpCreationPayload} code={code} />
      ))}
    </OtpHeader>
  );
});

/**
 * An expired card stays in its place: CodeView turns into a badge and the copy button fades. The
 * fade is only visual; a press still reaches copyCode, which gets null from getCode and copies
 * nothing.
 */
const CodeCard = observer(function CodeCard({ code }: { code: PurchaseCode }) {
  const texts = i18n.credit.otpGenerate;
  const { transactionType, amount, description } = code.purchase;
  const icon = icons[transactionType];
  return (
    <CardView marginBottom={0} style={styles.card}>
      <View style={styles.line}>
        <QorText fontWeight="extraBold">{`${texts.code}${texts.codeGenType[transactionType] ?? ''}`}</QorText>
        {icon && <QorIcon icon={icon} size={25} color={getTheme().text.secondary} />}
      </View>
      <View style={styles.line}>
        <QorText isSecondary>{texts.amount}</QorText>
        <AmountView amount={amount} currencyActive fontWeight="semiBold" size={Metrics.fontSize.Base} />
      </View>
      <QorText fontWeight="light" numberOfLines={3}>
        {description}
      </QorText>
      <View style={styles.line}>
        <View style={code.isExpired && styles.faded}>
          <QorButton
            type="tertiary"
            size="small"
            startIcon={Icons.copy}
            text={texts.copy}
            onPress={() => copyCode(code)}
          />
        </View>
        <CodeView code={code} />
      </View>
    </CardView>
  );
});

const styles = StyleSheet.create({
  card: { alignSelf: 'stretch', gap: 8 },
  line: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between' },
  faded: { opacity: 0.3 },
});
