/*
 * Shows the form for the deposit and its extras, while `DepositInfo` holds the state and does the
 * loading and saving. On mounting, the stored choices are restored, and choosing a deposit type or
 * a branch asks for the prices again. The parts appear as their data comes in, because the
 * observer draws again when something it has read changes. The button stays disabled until both
 * choices are ready, then saves them and goes on to the preview.
 */
import { observer } from 'mobx-react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { Const, Icons, Metrics, i18n, rials } from '@/foundation';
import { CardView } from '@/kit/CardView';
import { QorText } from '@/kit/QorText';
import { Row } from '@/kit/Row';
import { QorSkeletonLine } from '@/kit/Skeleton';
import { SwitchRow } from '@/kit/fields/SwitchRow';
import type { CommissionDefineCustomer } from '@/services';
import { BaseScreen, ScreenView, Screens } from '@/shell';
import { priceOf } from '../commissions';
import { DepositInfo, type Option } from './DepositInfo';
import { QorPickerDynamicData } from './QorPickerDynamicData';

/** The second form for a new account: which deposit, at which branch, and what comes with it. */
export const DepositInfoInaugurateDepositScreen = observer(
  class DepositInfoInaugurateDepositScreen extends BaseScreen {
    /**
     * Belongs to this one screen: a new instance starts empty and gets its choices back from
     * storage.
     */
    info = new DepositInfo();

    override componentDidMount() {
      // Nothing waits for this, so `render` has to cope with an address, lists and prices that
      // aren't there yet.
      void this.info.restore();
    }

    /**
     * Saving is awaited so that the choices are stored before the preview opens. It is an arrow
     * function because the button calls it without the screen as `this`.
     */
    next = async () => {
      await this.info.save();
      this.navigateTo({ screen: Screens.defineCustomer.inaugurateDeposit.preview });
    };

    override render() {
      const { title, depositInfo: texts } = i18n.defineCustomer.inaugurateDeposit;
      const { info } = this;
      // Undefined until a deposit type is chosen. The row below tests for exactly that, so a
      // minimum of 0 rials is still shown.
      const { amount } = info;
      // Tells two cases apart in which no card can be sent. While `home` is undefined the address
      // isn't known yet and nothing is said about it; once it is there without an address or
      // postal code, the person reads that there is none.
      const home = info.home.value;
      return (
        <ScreenView
          title={title}
          footerButtons={[{ text: texts.button, disabled: !info.isComplete, onPress: this.next }]}
        >
          <ScrollView showsVerticalScrollIndicator={false} contentContainerStyle={styles.content}>
            <QorText fontWeight="semiBold" style={styles.heading}>
              {texts.title}
            </QorText>
            <QorPickerDynamicData
              choice={info.depositType}
              title={texts.depositType}
              icon={Icons.activeBanked}
              labelOf={({ depositTypeName }) => depositTypeName}
              onChoose={info.askPrices}
            />
            <QorPickerDynamicData
              choice={info.branch}
              title={texts.branch}
              icon={Icons.location}
              labelOf={({ city, name, code }) => [city, name, code].join('، ')}
              onChoose={info.askPrices}
            />
            {amount !== undefined && <Row label={texts.initialAmount}>{rials(amount)}</Row>}
            <CardView style={styles.options}>
              {this.renderOption('smsActivation', texts.activateSMS, 'CONTACT_ACTIVATION_COMMISSION')}
              {info.canSendCard && (
                <>
                  {this.renderOption('cardIssue', texts.cardIssuance, 'REGISTER_CARD_COMMISSION')}
                  <View style={styles.home}>
                    <QorText>{texts.sendToAddress}</QorText>
                    <QorText isSecondary numberOfLines={4}>
                      {home?.address}
                    </QorText>
                    <QorText isSecondary>{`${texts.postalCode}: ${home?.postalCode}`}</QorText>
                  </View>
                </>
              )}
              {home && !info.canSendCard && (
                <QorText isSecondary numberOfLines={4}>
                  {texts.noAddress}
                </QorText>
              )}
            </CardView>
          </ScrollView>
        </ScreenView>
      );
    }

    /**
     * A switch whose option is still undefined is drawn as off, and a press then turns it on. The
     * price line needs an entry for `price` in the answer, so it is left out while nothing has
     * come or if loading failed. The card's option is only drawn when a card can be sent, which is
     * also the condition for asking its price.
     */
    renderOption(option: Option, label: string, price: CommissionDefineCustomer) {
      const { isLoading, value } = this.info.commissions;
      return (
        <View>
          <SwitchRow label={label} isOn={Boolean(this.info[option])} onPress={() => this.info.toggle(option)} />
          {isLoading && <QorSkeletonLine width={110} />}
          {value?.[price] && (
            <QorText isSecondary>
              {`${i18n.defineCustomer.previewScreen.commission} ${rials(priceOf(value, price))}`}
            </QorText>
          )}
        </View>
      );
    }
  },
);

const styles = StyleSheet.create({
  content: { padding: Const.screenPaddingHorizontal },
  heading: { fontSize: Metrics.fontSize.L, marginBottom: 16 },
  options: { gap: 16, marginTop: 8 },
  home: { gap: 4 },
});
