import { observer } from 'mobx-react';
import { ScrollView, StyleSheet, View, type ViewStyle } from 'react-native';
import { Colors, Const, Icons, Images, Metrics, StringUtils, formatDate, getTheme, i18n } from '@/foundation';
import { CardView } from '@/kit/CardView';
import { QorIcon } from '@/kit/QorIcon';
import { QorImage } from '@/kit/QorImage';
import { QorText } from '@/kit/QorText';
import { QorView } from '@/kit/QorView';
import { Navigation } from '@/native';
import { BaseScreen, ScreenView } from '@/shell';
import { type ReceiptInfoItem, ReceiptRows } from './ReceiptRows';
import { renderTextStatus } from './renderTextStatus';

/** One part of a batch payment. */
export interface BunchyReceipt {
  title: string;
  titleImage?: string;
  infoItems: ReceiptInfoItem[];
}

export interface ReceiptProps {
  infoItems: ReceiptInfoItem[];
  /** In rials; drawn without its sign. */
  amount?: number | null;
  date?: Date | number | string;
  /** The kind of payment: decides what is said about it. */
  receiptType?: string;
  /** Stands in place of the kind's name where nothing is said about success. */
  title?: string;
  bunchyReceipts?: BunchyReceipt[];
  /** What was left on the deposit. */
  balance?: number | null;
  repeatTransferTransaction?: (isMountedRef: { current: boolean }) => void;
  /** Where closing leads: this screen, or the root of the stack, or the screen before. */
  rootComponentId?: string;
  isNavigatePop?: boolean;
}

/** The one receipt of the app: every payment ends on it, and every report opens it. */
export const ReceiptScreen = observer(
  class ReceiptScreen extends BaseScreen<ReceiptProps> {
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

    override render() {
      const { balance, repeatTransferTransaction, bunchyReceipts = [] } = this.props;
      const repeat = {
        icon: Icons.refresh,
        startIcon: Icons.refresh,
        text: i18n.transaction.transferRepeat,
        type: 'secondary' as const,
        onPress: () => repeatTransferTransaction?.(this.isMountedRef),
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
  const { general, text } = getTheme();
  return (
    <View style={styles.header}>
      {status && (
        <View style={[styles.tick, { backgroundColor: general.primary }]}>
          <QorIcon icon={Icons.tick} size={34} color={Colors.general.white} />
        </View>
      )}
      {status ? (
        <QorText fontWeight="semiBold" style={[styles.centred, { color: text.darkSuccess }]}>
          {kind ? `${status} | ${kind}` : status}
        </QorText>
      ) : (
        (title || kind) && (
          <QorText isSecondary style={styles.centred}>
            {title || kind}
          </QorText>
        )
      )}
      {amount !== undefined && amount !== null && (
        <View style={styles.amount}>
          <QorText fontWeight="extraBold" style={styles.figures}>
            {StringUtils.formatAmount(Math.abs(amount))}
          </QorText>
          <QorText isSecondary>{i18n.currencies.IRR}</QorText>
        </View>
      )}
      {date && (
        <QorText isSecondary style={[styles.centred, styles.small]}>
          {`${formatDate(date, hourMin)} | ${formatDate(date, fullDayFullYear)}`}
        </QorText>
      )}
    </View>
  );
});

const PartOfBatch = ({ title, titleImage, infoItems }: BunchyReceipt) => (
  <CardView>
    <View style={styles.part}>
      {titleImage && <QorImage png={titleImage} style={styles.partImage} />}
      <QorText fontWeight="semiBold" style={styles.partTitle}>
        {title}
      </QorText>
      <QorIcon icon={Icons.tick} size={18} dynamicColor="success" />
    </View>
    <ReceiptRows items={infoItems} />
  </CardView>
);

const Balance = observer(function Balance({ balance }: { balance: number }) {
  return (
    <QorView customBgColor={`${getTheme().general.primary}11`} style={styles.balance}>
      <QorText>{i18n.depositStatementScreen.balanceAfterTransaction}</QorText>
      <QorText fontWeight="semiBold">{`${StringUtils.formatAmount(balance)} ${i18n.currencies.IRR}`}</QorText>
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
  tick: { width: 64, height: 64, borderRadius: 32, alignItems: 'center', justifyContent: 'center' },
  centred: { textAlign: 'center' },
  small: { fontSize: Metrics.fontSize.M },
  amount: { flexDirection: 'row', alignItems: 'baseline', gap: 6 } as ViewStyle,
  figures: { fontSize: Metrics.fontSize['5XL'] },
  part: { flexDirection: 'row', alignItems: 'center', gap: 10, marginBottom: 8 },
  partImage: { width: 25, height: 25 },
  partTitle: { flex: 1 },
  balance: {
    flexDirection: 'row',
    justifyContent: 'space-between',
    padding: Const.screenPaddingHorizontal,
    borderRadius: Metrics.radius.M,
  },
});
