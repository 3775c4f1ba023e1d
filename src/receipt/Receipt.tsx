/*
 * Draws a payment as a card: a faint picture behind, then the amount, date and status, then the
 * rows of details. The parts of a batch follow, each in a card of its own, and a banner that is
 * told whether the receipt is being shared comes last. No state is held here: the props go down to
 * the pieces, and `Header` works out the status and the name of the payment from the receipt's
 * type.
 */
import { observer } from 'mobx-react';
import { StyleSheet, View } from 'react-native';
import { Colors, Const, Icons, Images, Metrics, StringUtils, formatDate, getTheme, i18n } from '@/foundation';
import { CardView } from '@/kit/CardView';
import { Fitted } from '@/kit/Fitted';
import { QorIcon } from '@/kit/QorIcon';
import { QorImage } from '@/kit/QorImage';
import { QorText } from '@/kit/QorText';
import { QorView } from '@/kit/QorView';
import { QorBanner } from '@/kit/share/QorBanner';
import type { BunchyReceipt, ReceiptProps } from '@/payment/openReceipt';
import { ReceiptRows } from './ReceiptRows';
import { kindOf, renderTextStatus } from './renderTextStatus';

/** The receipt itself, on the screen and in what is shared: so nothing that is only for its owner may stand here. */
export const Receipt = ({ isSharing = false, ...props }: ReceiptProps & { isSharing?: boolean }) => (
  <>
    <CardView style={styles.card}>
      <QorImage
        svg={Images.receiptBackground.light}
        svgDark={Images.receiptBackground.dark}
        style={styles.background}
      />
      <Header {...props} />
      <ReceiptRows items={props.infoItems} />
    </CardView>
    {props.bunchyReceipts?.map((part, index) => (
      <PartOfBatch key={index} {...part} />
    ))}
    <QorBanner isSharing={isSharing} />
  </>
);

/**
 * A missing amount takes its whole line away, but zero is drawn. The sign is dropped: -150000
 * shows the same figures as 150000. `title` gets a place only if the type has no status text, and
 * then it goes before the kind.
 */
const Header = observer(function Header({ amount, date, receiptType = '', title }: ReceiptProps) {
  const status = renderTextStatus(receiptType);
  // For CREDIT_PURCHASE the status and the kind are the same text, so they are compared below to
  // keep it from standing twice on one line.
  const kind = kindOf(receiptType);
  const { hourMin, fullDayFullYear } = Const.dateFormat;
  // Empty if the payment has no date.
  const time = formatDate(date, hourMin);
  return (
    <View style={styles.header}>
      {amount !== undefined && amount !== null && (
        <View role="heading" style={styles.amount}>
          <QorText fontWeight="extraBold" style={styles.figures}>
            {StringUtils.formatAmount(Math.abs(amount))}
          </QorText>
          <QorText isSecondary>{i18n.currencies.IRR}</QorText>
        </View>
      )}
      {Boolean(time) && (
        <QorText isSecondary style={styles.small}>
          {`${time} | ${formatDate(date, fullDayFullYear)}`}
        </QorText>
      )}
      {status ? (
        <Fitted>
          <Tick />
          <QorText fontWeight="semiBold" color="success" style={styles.status}>
            {status}
          </QorText>
          {kind && kind !== status && <QorText isSecondary>{`| ${kind}`}</QorText>}
        </Fitted>
      ) : (
        (title || kind) && (
          <QorText isSecondary style={styles.centred}>
            {title || kind}
          </QorText>
        )
      )}
    </View>
  );
});

/**
 * The colour is looked up at each render, since `styles` is built just once, when the module
 * loads.
 */
const Tick = observer(function Tick() {
  return (
    <View style={[styles.tick, { backgroundColor: getTheme().general.primary }]}>
      <QorIcon icon={Icons.tick} size={16} color={Colors.general.white} />
    </View>
  );
});

/**
 * No status is read for a part: the tick stands on each one.
 */
const PartOfBatch = ({ title, titleImage, infoItems }: BunchyReceipt) => (
  <CardView borderColor="level3">
    <View style={styles.part}>
      {titleImage && <QorImage png={titleImage} style={styles.partImage} />}
      <QorText fontWeight="semiBold" style={styles.partTitle}>
        {title}
      </QorText>
      <Tick />
    </View>
    <QorView bgColor="level4" style={styles.line} />
    <ReceiptRows items={infoItems} />
  </CardView>
);

/**
 * The background starts at 25% and is 80% high, so it would reach 105% of the card: `overflow:
 * 'hidden'` cuts off what sticks out. Being absolute, it takes no room from the header and the
 * rows.
 */
const styles = StyleSheet.create({
  card: { paddingVertical: 24, overflow: 'hidden' },
  background: {
    position: 'absolute',
    top: '25%',
    start: '15%',
    width: '70%',
    height: '80%',
    opacity: 0.12,
  },
  header: { alignItems: 'center', gap: 10, marginBottom: 18 },
  status: { marginHorizontal: 6 },
  tick: { width: 24, height: 24, borderRadius: 12, alignItems: 'center', justifyContent: 'center' },
  centred: { textAlign: 'center' },
  small: { fontSize: Metrics.fontSize.M },
  amount: { flexDirection: 'row', alignItems: 'baseline', gap: 6 },
  figures: { fontSize: Metrics.fontSize['5XL'] },
  part: { flexDirection: 'row', alignItems: 'center', gap: 10, marginBottom: 12 },
  line: { height: 1, marginBottom: 6 },
  partImage: { width: 25, height: 25 },
  partTitle: { flex: 1 },
});
