import { observer } from 'mobx-react';
import type { ReactNode } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { type ButtonSpec, Const, Metrics, i18n, showNotification } from '@/foundation';
import { BankLogo } from '@/kit/BankLogo';
import { CardView } from '@/kit/CardView';
import { Loading } from '@/kit/Loading';
import { NumberText } from '@/kit/NumberText';
import { QorText } from '@/kit/QorText';
import { QorView } from '@/kit/QorView';
import { Row, rials } from '@/kit/Row';
import { QorSkeletonLine } from '@/kit/Skeleton';
import { OwnerLogo } from '@/kit/charts/OwnerLogo';
import { ErrorView } from '@/kit/lists/ErrorView';
import { Banks } from '@/model/Banks';
import { Load } from '@/model/Load';
import { getTitleOfCompany } from '@/model/companies';
import { OutcomeUnknownCard } from '@/payment/OutcomeUnknownCard';
import { showOutcomeUnknown } from '@/payment/showOutcomeUnknown';
import { type WithdrawPreviewResult, textOfFailure } from '@/services';
import { BaseScreen, ScreenView, Screens } from '@/shell';
import type { CashOutOrder } from './CashOutOrder';
import { cashOutPreview } from './cashOutPreview';
import { cashOutFailure, finishCashOut, sendCashOut, withoutSlashes } from './sendCashOut';

interface State {
  isSending: boolean;
  /** Nobody knows whether the cash was paid: it can't be sent again from here. */
  isUnknown: boolean;
}

/** The last look at a cash-out before it is sent. */
export const CreditConfirmScreen = observer(
  class CreditConfirmScreen extends BaseScreen<CashOutOrder, State> {
    override state = { isSending: false, isUnknown: false };
    preview = new Load(async () => {
      const { preview, sharedCompany, amount } = this.props;
      return preview ?? cashOutPreview(sharedCompany.id, amount);
    });

    override componentDidMount() {
      void this.preview.refresh();
    }

    send = async () => {
      const { amount, maximumAmount, sharedCompany } = this.props;
      if (this.state.isSending) return;
      if (amount > maximumAmount) {
        showNotification('error', i18n.credit.moreThanMaximumAmount);
        return;
      }
      this.setState({ isSending: true });
      const outcome = await sendCashOut(this.props);
      this.setState({ isSending: false, isUnknown: outcome.state === 'unknown' });
      if (outcome.state === 'sent') finishCashOut(this.props, outcome.proof);
      else if (outcome.state === 'notSent') showNotification('error', cashOutFailure(outcome.failure));
      else {
        showOutcomeUnknown({
          account: getTitleOfCompany(sharedCompany.id),
          button: { text: i18n.credit.transactions.title, onPress: this.seeTransactions },
        });
      }
    };

    seeTransactions = () => this.navigateTo({ screen: Screens.credit.transactions });

    override onBackPress() {
      if (!this.state.isSending) super.onBackPress();
    }

    get footerButtons(): (Omit<ButtonSpec, 'onPress'> & { onPress: () => void })[] {
      const { cashOut, transactions } = i18n.credit;
      if (this.state.isUnknown) return [{ text: transactions.title, onPress: this.seeTransactions }];
      if (this.state.isSending || this.preview.state !== 'loaded') return [];
      return [{ text: `${cashOut} ${rials(this.props.amount)}`, onPress: () => void this.send() }];
    }

    override render() {
      const { sharedCompany } = this.props;
      const { isSending, isUnknown } = this.state;
      const { preview } = this;
      return (
        <ScreenView title={i18n.credit.creditConfirmTitle} footerButtons={this.footerButtons}>
          <ScrollView showsVerticalScrollIndicator={false} contentContainerStyle={styles.content}>
            {isUnknown && <OutcomeUnknownCard account={getTitleOfCompany(sharedCompany.id)} />}
            {preview.hasFailed ? (
              <ErrorView message={textOfFailure(preview.failure)} onTryAgain={() => void preview.refresh()} />
            ) : (
              <>
                <Parties {...this.props} />
                <Commission preview={preview.value} />
              </>
            )}
          </ScrollView>
          {isSending && <Loading visible type="cover" />}
        </ScreenView>
      );
    }
  },
);

const Parties = observer(function Parties({ sharedCompany, amount, destination }: CashOutOrder) {
  const { depositNumber, owner, bankId } = destination;
  const { swiftCode } = Banks.getInstance().getBankById(bankId);
  return (
    <CardView>
      <Party
        logo={
          <QorView bgColor="surface" brColor="level4" style={styles.company}>
            <OwnerLogo companyId={sharedCompany.id} size={36} />
          </QorView>
        }
        label={i18n.transferScreen.source}
        name={getTitleOfCompany(sharedCompany.id)}
      />
      <QorView bgColor="level4" style={styles.line} />
      <Party
        logo={<BankLogo swiftCode={swiftCode} />}
        label={i18n.credit.destination}
        name={withoutSlashes(owner)}
        depositNumber={depositNumber}
      />
      <QorView bgColor="level4" style={styles.line} />
      <Row label={i18n.general.amount}>
        <QorText fontWeight="extraBold" style={styles.amount}>
          {rials(amount)}
        </QorText>
      </Row>
    </CardView>
  );
});

const Party = ({
  logo,
  label,
  name,
  depositNumber,
}: {
  logo: ReactNode;
  label: string;
  name: string;
  depositNumber?: string;
}) => (
  <View style={styles.party}>
    {logo}
    <View style={styles.words}>
      <QorText isSecondary style={styles.small}>
        {label}
      </QorText>
      <QorText fontWeight="semiBold" numberOfLines={4}>
        {name}
      </QorText>
      {depositNumber && (
        <View style={styles.number}>
          <QorText style={styles.small}>{i18n.credit.deposit}</QorText>
          <View style={styles.figures}>
            <NumberText style={styles.small}>{depositNumber}</NumberText>
          </View>
        </View>
      )}
    </View>
  </View>
);

const Commission = observer(function Commission({ preview }: { preview: WithdrawPreviewResult | undefined }) {
  const { commissionAmount, settledTimeEstimated, timeEstimated } = i18n.credit;
  return (
    <CardView>
      {preview?.commission !== undefined && <Row label={commissionAmount}>{rials(preview.commission)}</Row>}
      {!preview && (
        <Row label={commissionAmount}>
          <QorSkeletonLine width={60} />
        </Row>
      )}
      {preview?.commissionDescription && (
        <QorText isSecondary numberOfLines={4} style={styles.small}>
          {preview.commissionDescription}
        </QorText>
      )}
      <Row label={settledTimeEstimated}>{timeEstimated}</Row>
    </CardView>
  );
});

const styles = StyleSheet.create({
  content: { padding: Const.screenPaddingHorizontal, paddingTop: 5 },
  line: { height: 1 },
  party: { flexDirection: 'row', alignItems: 'center', gap: 14, minHeight: 94, paddingVertical: 10 },
  company: { width: 50, height: 50, borderRadius: 25, alignItems: 'center', justifyContent: 'center' },
  words: { flex: 1, minWidth: 0, gap: 4 },
  small: { fontSize: Metrics.fontSize.M },
  number: { flexDirection: 'row', alignItems: 'center', gap: 6 },
  figures: { flexShrink: 1, minWidth: 0 },
  amount: { fontSize: Metrics.fontSize.L },
});
