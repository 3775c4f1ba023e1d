/*
 * Shows the payments of a group and opens a menu on each, from which it can be edited or deleted.
 * One PaymentList serves the whole screen: its pages fill the list, and its deletion puts a cover
 * over the screen while it is sending. Mounting starts the first load. After an edit the payments
 * are loaded again, while a successful deletion takes the payment out of the loaded pages. The
 * screen is a mobx observer, so the handlers change the model and never ask for a redraw.
 */
import { observer } from 'mobx-react';
import { StyleSheet, View } from 'react-native';
import { Const, getTheme, i18n, Icons, ModalTypes, showModal, TestIds } from '@/foundation';
import { Loading } from '@/kit/Loading';
import { MovementTime } from '@/kit/MovementAmount';
import { EmptyListView } from '@/kit/lists/EmptyListView';
import { LoadView } from '@/kit/lists/LoadView';
import { QorFlatList } from '@/kit/lists/QorFlatList';
import type { SorvanikPayment } from '@/services';
import { BaseScreen, ScreenView } from '@/shell';
import type { Group } from '../Group';
import { LoadFailed } from '../LoadFailed';
import { MoneyBetween, MoneyBetweenSkeleton } from '../MoneyBetween';
import { tellOutcome } from '../outcomes';
import { showSettelmentModal } from '../settling/showSettelmentModal';
import { PaymentList } from './PaymentList';

/** What the members of a group have paid each other. Each payment can be changed and deleted. */
export const PaymentListScreen = observer(
  class PaymentListScreen extends BaseScreen<{ item: Group }> {
    /**
     * Made once from the group that the screen was opened with; later props would not replace it.
     */
    list = new PaymentList(this.props.item);

    override componentDidMount() {
      void this.list.payments.refresh();
    }

    showMenu = (payment: SorvanikPayment) =>
      showModal({
        title: i18n.sorvanik.accountManager.payment,
        showHeader: false,
        type: ModalTypes.List,
        listData: [
          { icon: Icons.linerEdit, title: i18n.general.edit, onPress: () => this.edit(payment) },
          {
            icon: Icons.deleteOutline,
            title: i18n.general.remove,
            color: getTheme().text.error,
            onPress: () => this.delete(payment),
          },
        ],
      });

    /**
     * The creditor of a payment is the one who paid. With creditorId 1 and debtorId 2 the modal
     * opens with payerId 1 and receiverId 2, the same direction in which renderPayment shows it.
     */
    edit = ({ id: paymentId, creditorId: payerId, debtorId: receiverId, amount }: SorvanikPayment) =>
      showSettelmentModal(
        this.props.item,
        { payerId, receiverId, amount },
        { paymentId, onSent: () => void this.list.payments.refresh() },
      );

    delete = async (payment: SorvanikPayment) => {
      const { deletion } = this.list;
      // Without an outcome there is nothing to tell. What tellOutcome returns is ignored, as the
      // screen stays open however the deletion ends.
      const outcome = await deletion.start(payment);
      if (outcome) tellOutcome(outcome, 'payments', i18n.sorvanik.accountManager.deletePaymentSuccessfully);
    };

    renderPayment = ({ item: payment }: { item: SorvanikPayment }) => (
      <MoneyBetween
        group={this.props.item}
        fromId={payment.creditorId}
        toId={payment.debtorId}
        amount={payment.amount}
        onPress={() => this.showMenu(payment)}
      >
        <MovementTime date={payment.transactionDate} />
      </MoneyBetween>
    );

    override render() {
      const { paymentTitle, emptyPayment } = i18n.sorvanik.accountManager;
      const { payments, deletion } = this.list;
      // LoadFailed has two places: instead of the list, and below a list that is shown. The
      // message for an empty list is held back after a failed load, because no items then doesn't
      // mean that there are no payments.
      return (
        <ScreenView
          title={paymentTitle}
          subTitle={this.props.item.title}
          testId={TestIds.sorvanik.otherBalance.id}
          hasPadding
        >
          <View style={styles.page}>
            <LoadView load={payments} waiting={waiting} failed={<LoadFailed load={payments} />}>
              {({ items }) => (
                <View style={styles.list}>
                  <QorFlatList
                    data={items}
                    pages={payments}
                    renderItem={this.renderPayment}
                    keyExtractor={keyOf}
                    ListEmptyComponent={payments.hasFailed ? undefined : <EmptyListView message={emptyPayment} />}
                  />
                  <LoadFailed load={payments} isBelow />
                </View>
              )}
            </LoadView>
          </View>
          {deletion.isSending && <Loading visible type="cover" />}
        </ScreenView>
      );
    }
  },
);

/**
 * List keys are strings in React Native, so the payment 12 gets the key "12".
 */
const keyOf = ({ id }: SorvanikPayment) => String(id);

/**
 * The ten placeholders never change their order, so the index will do as a key.
 */
const waiting = Array.from({ length: 10 }, (_, index) => <MoneyBetweenSkeleton key={index} />);

const styles = StyleSheet.create({
  page: { flex: 1, minHeight: 0, paddingTop: Const.screenPaddingHorizontal },
  list: { flex: 1, minHeight: 0 },
});
