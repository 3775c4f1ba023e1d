import { observer } from 'mobx-react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { Colors, Const, Icons, Images, Metrics, StringUtils, formatDate, getTheme, i18n } from '@/foundation';
import { AmountView } from '@/kit/AmountView';
import { CardView } from '@/kit/CardView';
import { Fitted } from '@/kit/Fitted';
import { QorIcon } from '@/kit/QorIcon';
import { QorImage } from '@/kit/QorImage';
import { QorText } from '@/kit/QorText';
import { QorView } from '@/kit/QorView';
import { Navigation } from '@/native';
import type { BunchyReceipt, ReceiptProps } from '@/payment/openReceipt';
import { BaseScreen, ScreenView } from '@/shell';
import { AddToFavorite } from '@/transfer';
import { ReceiptRows } from './ReceiptRows';
import { renderTextStatus } from './renderTextStatus';

/** The one receipt of the app: every payment ends on it, and every report opens it. */
export const ReceiptScreen = observer(
  class ReceiptScreen extends BaseScreen<ReceiptProps, { isRepeating: boolean }> {
    override state = { isRepeating: false };
    isMountedRef = { current: false };

    override componentDidMount() {
      this.isMountedRef.current = true;
      Const.eventEmitter.emit(Const.eventEmitterListeners.clearTransferScreenInputs);
    }

    override componentWillUnmount() {
      super.componentWillUnmount();
      this.isMountedRef.current = false;
    }

    override onBackPress() {
      const { rootComponentId, isNavigatePop } = this.props;
      if (rootComponentId) Navigation.popTo(rootComponentId).catch(() => this.navigatePop(true));
      else this.navigatePop(isNavigatePop);
    }

    repeat = async () => {
      this.setState({ isRepeating: true });
      await this.props.repeatTransferTransaction!(this.isMountedRef);
      if (this.isMountedRef.current) this.setState({ isRepeating: false });
    };

    override render() {
      const { isRepeating } = this.state;
      const { balance, repeatTransferTransaction, bunchyReceipts = [], favoriteModel, favoriteId } = this.props;
      const repeat = {
        icon: Icons.refresh,
        startIcon: Icons.refresh,
        text: isRepeating ? i18n.status.IN_PROGRESS : i18n.transaction.transferRepeat,
        disabled: isRepeating,
        type: 'secondary' as const,
        onPress: () => void this.repeat(),
      };
      return (
        <ScreenView
          hasPadding
          topBarNavigationType="close"
          topBarOnNavigationPress={() => this.onBackPress()}
          footerButtons={repeatTransferTransaction ? [repeat] : null}
        >
          <ScrollView showsVerticalScrollIndicator={false} contentContainerStyle={styles.content}>
            <CardView style={styles.card}>
              <QorImage
                svg={Images.receiptBackground.light}
                svgDark={Images.receiptBackground.dark}
                style={styles.background}
              />
              <Header {...this.props} />
              <ReceiptRows items={this.props.infoItems} />
            </CardView>
            {bunchyReceipts.map((part, index) => (
              <PartOfBatch key={index} {...part} />
            ))}
            {balance !== undefined && balance !== null && <Balance balance={balance} />}
            {favoriteModel && <AddToFavorite favoriteModel={favoriteModel} itemId={favoriteId} />}
          </ScrollView>
        </ScreenView>
      );
    }
  },
);

const Header = observer(function Header({ amount, date, receiptType = '', title }: ReceiptProps) {
  const status = renderTextStatus(receiptType);
  const kind = (i18n.receipt.receiptType as Partial<Record<string, string>>)[receiptType];
  const { hourMin, fullDayFullYear } = Const.dateFormat;
  // Empty if the payment has no date.
  const time = formatDate(date, hourMin);
  return (
    <View style={styles.header}>
      {amount !== undefined && amount !== null && (
        <View style={styles.amount}>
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
          <QorText fontWeight="semiBold" color="darkSuccess" style={styles.status}>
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

const Tick = observer(function Tick() {
  return (
    <View style={[styles.tick, { backgroundColor: getTheme().general.primary }]}>
      <QorIcon icon={Icons.tick} size={16} color={Colors.general.white} />
    </View>
  );
});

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

const Balance = observer(function Balance({ balance }: { balance: number }) {
  return (
    <QorView customBgColor={`${getTheme().general.primary}11`} style={styles.balance}>
      <QorText>{i18n.depositStatementScreen.balanceAfterTransaction}</QorText>
      <AmountView currencyActive size={15} fontWeight="semiBold" amount={balance} />
    </QorView>
  );
});

const styles = StyleSheet.create({
  content: { paddingBottom: 20 },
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
  balance: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    padding: Const.screenPaddingHorizontal,
    borderRadius: Metrics.radius.M,
  },
});
