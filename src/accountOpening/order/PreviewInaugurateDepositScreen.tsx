/*
 * Lists the choices kept on the User singleton and asks the bank for their price when the screen
 * is mounted. Until the price is there, the footer button is disabled and placeholder lines stand
 * in for the fees; a failed request offers another try. The loaded answer feeds the fee row, the
 * final amount and the button, which opens the card payment with the total. Pressing the fee row
 * starts a short tour that explains what the fees are for.
 */
import { observer } from 'mobx-react';
import { createRef } from 'react';
import { Pressable, ScrollView, StyleSheet, View, type ViewInstance } from 'react-native';
import { Const, Icons, Metrics, i18n, rials, showNotification } from '@/foundation';
import { CardView } from '@/kit/CardView';
import { QorIcon } from '@/kit/QorIcon';
import { QorText } from '@/kit/QorText';
import { QorView } from '@/kit/QorView';
import { Row } from '@/kit/Row';
import { QorSkeletonLine } from '@/kit/Skeleton';
import { ErrorView } from '@/kit/lists/ErrorView';
import { LoadView } from '@/kit/lists/LoadView';
import { startTour } from '@/kit/tour/startTour';
import { Load } from '@/model/Load';
import { User } from '@/model/User';
import type { Commissions } from '@/services';
import { BaseScreen, ScreenView } from '@/shell';
import { explainFees, loadCommissions, priceOf, sumOfFees } from '../commissions';
import { showCardPayment } from './showCardPayment';

/** The last look at a new account before it is ordered and paid. */
export const PreviewInaugurateDepositScreen = observer(
  class PreviewInaugurateDepositScreen extends BaseScreen {
    /**
     * Taken once when the screen is made, so the rows and the price request describe the same
     * choices. If there are none, the empty object makes loadCommissions throw and the load fails
     * instead of rendering crashing.
     */
    choices = User.getInstance().userDefinitionValues ?? {};
    /**
     * Creating the load sends nothing by itself here: mounting starts it through refresh, and the
     * error view repeats it the same way.
     */
    commissions = new Load(() => loadCommissions(this.choices));
    /**
     * Ties the tour to the fee row: renderPrice attaches it, and explain passes it on as the zone
     * to highlight.
     */
    fees = createRef<ViewInstance>();

    override componentDidMount() {
      void this.commissions.refresh();
    }

    /**
     * Takes the loaded answer as an argument, so it can't run before there are fees. A fee without
     * a text of its own counts in the sum of the row but gets no line in the explanation.
     */
    explain = (commissions: Commissions) =>
      void startTour({
        steps: [{ zone: this.fees, text: explainFees(commissions), cornerRadius: 10, maskOffset: 6 }],
        onStopTitle: i18n.defineCustomer.previewScreen.tourGuideButton,
      });

    override render() {
      const { button } = i18n.defineCustomer.previewScreen;
      const { value } = this.commissions;
      // Undefined while no price is loaded, and 0 if the answer has no TOTAL. Both leave the
      // amount off the button, but just the missing answer disables it.
      const total = value && priceOf(value, 'TOTAL');
      return (
        <ScreenView
          title={i18n.defineCustomer.inaugurateDeposit.title}
          footerButtons={[
            {
              text: total ? `${button} ${rials(total)}` : button,
              disabled: !value,
              // With a total of 0 the button can be pressed but reports an error, so the payment
              // sheet never opens for nothing. A total of 13,500 opens it for that amount.
              onPress: () =>
                total ? showCardPayment(total) : showNotification('error', i18n.exceptions.UnknownException),
            },
          ]}
        >
          <ScrollView showsVerticalScrollIndicator={false} contentContainerStyle={styles.content}>
            <CardView>
              {this.renderChoices()}
              <LoadView
                load={this.commissions}
                waiting={<SkeletonRowItem />}
                failed={<ErrorView size="small" onTryAgain={() => void this.commissions.refresh()} />}
              >
                {(commissions) => this.renderPrice(commissions)}
              </LoadView>
            </CardView>
          </ScrollView>
        </ScreenView>
      );
    }

    /**
     * Shows two different sums. With 10,000 of first money and fees of 1500 and 2000, the fee row
     * says 3500, while the final amount is the TOTAL of the bank, such as 13,500.
     */
    renderPrice(commissions: Commissions) {
      const { commission, finalAmount } = i18n.defineCustomer.previewScreen;
      // Taken from the bank's answer and not added up here. If it is missing it counts as 0, and
      // the row for the final amount is left out.
      const total = priceOf(commissions, 'TOTAL');
      return (
        <>
          <Pressable
            ref={this.fees as never}
            role="button"
            aria-label={commission}
            onPress={() => this.explain(commissions)}
            style={styles.fees}
          >
            <QorText isSecondary>{commission}</QorText>
            <QorText fontWeight="semiBold" style={styles.sum}>
              {rials(sumOfFees(commissions))}
            </QorText>
            <QorIcon icon={Icons.notifications.info} size={18} />
          </Pressable>
          {total > 0 && (
            <Row label={finalAmount}>
              <QorText fontWeight="extraBold" color="success" style={styles.total}>
                {rials(total)}
              </QorText>
            </Row>
          )}
        </>
      );
    }

    /**
     * A missing choice simply has no row. The dividing line between the person and the deposit is
     * drawn just for CREATE_CUSTOMER. A branch with an empty address falls back to its city, and
     * the amount goes through Number because it need not be stored as one.
     */
    renderChoices() {
      const texts = i18n.defineCustomer.previewScreen;
      const { city, issueLocation, religions, job, depositType, branch, amount } = this.choices;
      return (
        <>
          {city && <Row label={texts.birthLocation}>{city.item.name}</Row>}
          {issueLocation && <Row label={texts.issueLocation}>{issueLocation.item.name}</Row>}
          {religions && <Row label={texts.religion}>{religions.item.religionName}</Row>}
          {job && <Row label={texts.job}>{job.item.jobTitleName}</Row>}
          {User.getInstance().defineCustomerUserState === 'CREATE_CUSTOMER' && (
            <QorView bgColor="level4" style={styles.line} />
          )}
          {depositType && <Row label={texts.depositType}>{depositType.item.depositTypeName}</Row>}
          {branch && <Row label={texts.branch}>{branch.item.address || branch.item.city}</Row>}
          {amount && <Row label={texts.inagurateDepositInitialValue}>{rials(Number(amount))}</Row>}
        </>
      );
    }
  },
);

/** In place of the fees and the price. */
const SkeletonRowItem = () => (
  <View style={styles.waiting}>
    {[0, 1].map((index) => (
      <QorSkeletonLine key={index} width={270} height={23} />
    ))}
  </View>
);

const styles = StyleSheet.create({
  content: { padding: Const.screenPaddingHorizontal },
  line: { height: 1, marginVertical: 8 },
  fees: { flexDirection: 'row', alignItems: 'center', gap: 6, minHeight: 44 },
  sum: { marginStart: 'auto' },
  total: { fontSize: Metrics.fontSize.L },
  waiting: { gap: 21, paddingVertical: 10 },
});
