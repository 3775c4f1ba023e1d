/*
 * Shows the purchase and its paying account, and runs the payment through one Sending object whose
 * state drives the whole screen. A sent payment leads to the receipt, and an unknown outcome
 * raises a message and changes the buttons. A failure stays here with its reason, and the pay
 * button remains. Going back to edit hands the purchase to the entry first, then returns to the
 * screen where the number was chosen.
 */
import { observer } from 'mobx-react';
import { Pressable, ScrollView, StyleSheet } from 'react-native';
import { Const, Icons, Metrics, StringUtils, getTheme, i18n, rials } from '@/foundation';
import { CardView } from '@/kit/CardView';
import { QorIcon } from '@/kit/QorIcon';
import { QorText } from '@/kit/QorText';
import { QorView } from '@/kit/QorView';
import { Row } from '@/kit/Row';
import type { MyselfContactInfo } from '@/model/Contacts';
import { ReceiptUtils } from '@/model/ReceiptUtils';
import { Sending } from '@/model/Sending';
import { Navigation } from '@/native';
import { NothingTaken } from '@/payment/NothingTaken';
import { OutcomeUnknownCard } from '@/payment/OutcomeUnknownCard';
import { SourceLine } from '@/payment/SourceLine';
import { showOutcomeUnknown, whereToLook } from '@/payment/showOutcomeUnknown';
import { textOfFailure } from '@/services';
import { BaseScreen, ScreenView } from '@/shell';
import { SaveNumberSwitch } from './SaveNumberSwitch';
import { LineInfo } from './LineInfo';
import type { RechargeItems } from './RechargeItems';
import type { RechargeEntry } from './RechargeEntry';
import { openRechargeReceipt, whatIsBought } from './openRechargeReceipt';
import { payRecharge } from './payRecharge';

interface Props {
  rechargeItems: RechargeItems;
  /**
   * Comes from choosePayer, which lets only deposits, credits and wallets through to this screen.
   */
  source: MyselfContactInfo;
  /**
   * The same object that the number screen made. Its screenId is where both editing and the
   * receipt lead back to.
   */
  entry: RechargeEntry;
}

/** The last look at a top-up or an internet package before it is paid. */
export const RechargeConfirmScreen = observer(
  class RechargeConfirmScreen extends BaseScreen<Props> {
    /**
     * The props are read inside the function, so a payment uses those of the moment it runs.
     */
    override payment = new Sending(() => payRecharge(this.props.rechargeItems, this.props.source));

    /**
     * The purchase has to be remembered before the later screens are left: the next top-up screen
     * looks it up once, while it is being built. For a package the entry forgets any earlier
     * top-up instead. A return that fails is ignored.
     */
    change = () => {
      const { entry, rechargeItems } = this.props;
      entry.change(rechargeItems);
      Navigation.popTo(entry.screenId).catch(() => {});
    };

    pay = async () => {
      const { rechargeItems, source, entry } = this.props;
      // The outcome can be missing, and then nothing happens here. A failure needs no branch
      // either, because render reads it from the payment and shows it below the card.
      const outcome = await this.payment.start();
      if (outcome?.state === 'sent') openRechargeReceipt(rechargeItems, source, outcome.proof, entry.screenId);
      else if (outcome?.state === 'unknown') {
        // The message names the account in words and offers the same button that the footer shows
        // from now on.
        showOutcomeUnknown({ account: nameInWords(source), button: whereToLook(source) });
      }
    };

    override onBackPress() {
      // The screens below are ready to pay once more: go past them.
      this.navigatePop(this.payment.state === 'unknown');
    }

    override render() {
      const { rechargeItems, source, entry } = this.props;
      const { title, paySourceTitle, pay } = i18n.recharge.confirm;
      // The label and value differ for a package and a top-up, while the rest of the card is
      // shared.
      const { label, value } = whatIsBought(rechargeItems);
      const amount = rials(rechargeItems.amount);
      const { failure, state } = this.payment;
      // While the outcome is unknown, the pay button gives way to one that leads to where the
      // person can look, and the edit button is gone. Without this, the same purchase could be
      // paid a second time from here.
      const isUnknown = state === 'unknown';
      return (
        <ScreenView
          title={title}
          payment={this.payment}
          footerButtons={[
            isUnknown ? whereToLook(source) : { text: `${pay} ${amount}`, onPress: () => void this.pay() },
          ]}
        >
          <ScrollView showsVerticalScrollIndicator={false} contentContainerStyle={styles.content}>
            {isUnknown && <OutcomeUnknownCard account={nameInWords(source)} />}
            <CardView>
              {!isUnknown && (
                <Pressable
                  role="button"
                  onPress={this.change}
                  style={({ pressed }) => [styles.edit, pressed && styles.pressed]}
                >
                  <QorIcon icon={Icons.linerEdit} size={20} color={getTheme().general.primary} />
                  <QorText color="success">{i18n.general.edit}</QorText>
                </Pressable>
              )}
              <LineInfo line={rechargeItems} />
              <Row label={label}>{value}</Row>
              <QorView bgColor="level4" style={styles.line} />
              <SourceLine label={paySourceTitle} source={source} />
              <Row label={'packageItem' in rechargeItems ? i18n.general.amount : i18n.recharge.amountValue}>
                <QorText fontWeight="extraBold" color="success" style={styles.amount}>
                  {amount}
                </QorText>
              </Row>
            </CardView>
            {Boolean(failure) && <NothingTaken reason={textOfFailure(failure)} />}
            <SaveNumberSwitch line={rechargeItems} entry={entry} />
          </ScrollView>
        </ScreenView>
      );
    }
  },
);

/** The paying account, as a sentence names it. */
const nameInWords = ({ type, value, depositId }: MyselfContactInfo) =>
  type === 'DEPOSIT'
    ? `${i18n.general.deposit} ${StringUtils.leftToRight(value)}`
    : ReceiptUtils.sourceValue(type ?? '', depositId);

/**
 * The edit button keeps a minimum height of 44 for touch, and its negative margin takes back part
 * of the space this adds.
 */
const styles = StyleSheet.create({
  content: { padding: Const.screenPaddingHorizontal, paddingTop: 5 },
  edit: { flexDirection: 'row', alignItems: 'center', alignSelf: 'flex-end', gap: 6, minHeight: 44, marginTop: -8 },
  pressed: { opacity: 0.7 },
  line: { height: 1, marginVertical: 8 },
  amount: { fontSize: Metrics.fontSize.L },
});
