/*
 * Shows the saved bills with chips that filter them by kind or, while none are saved, the kinds of
 * bill to choose from for a new one. The list, its loading state and the active chip live in the
 * Bills store, and the screen redraws as they change. Pressing a saved bill and choosing a kind
 * both lead to askForBill, which opens the preview and hands it this screen's componentId as
 * rootComponentId.
 */
import { observer } from 'mobx-react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { Const, Icons, TestIds, i18n, showModal } from '@/foundation';
import { CardView } from '@/kit/CardView';
import { EdgeToEdge } from '@/kit/EdgeToEdge';
import { QorText } from '@/kit/QorText';
import { QorSkeletonCircle, QorSkeletonLine } from '@/kit/Skeleton';
import { Chips, ChipsSkeleton } from '@/kit/lists/Chips';
import { ErrorView } from '@/kit/lists/ErrorView';
import { ShowAll } from '@/kit/lists/ShowAll';
import { BaseScreen, ScreenView, Screens } from '@/shell';
import type { Bill } from '../Bill';
import { Bills } from '../Bills';
import type { SavedBill } from '../SavedBill';
import { AddNewBill } from '../new/AddNewBill';
import type { BillKind } from '../new/NewBill';
import { showNewBill } from '../new/showNewBill';
import { SavedBillList } from './SavedBillList';

const ids = TestIds.bills.savedBillScreens;

/** Where bills begin: those that the person has saved, and asking for a new one. */
export const SavedBillsScreen = observer(
  class SavedBillsScreen extends BaseScreen {
    store = Bills.getInstance();

    override componentDidMount() {
      // The store comes from getInstance and can outlive this screen, so a kind chosen on an
      // earlier visit is cleared first.
      this.store.showKind({ type: undefined });
      // Bills that the store already holds are shown as they are, without a new request.
      if (!this.store.bills.length) void this.store.list.refresh();
    }

    /** A bill may have been saved that the list doesn't have yet. */
    override onShow() {
      // Repeats a load that has failed; after a successful one, coming back leaves the list alone.
      if (this.store.list.hasFailed) void this.store.list.refresh();
    }

    askForBill = (bill: Bill) =>
      this.navigateTo({ screen: Screens.billPreviewInquiry, props: { bill, rootComponentId: this.props.componentId } });

    askForNewBill = (kind: BillKind) => showNewBill(kind, this.askForBill);

    /** A bill with a payment id is saved without it, so the person has to type it. */
    askForSavedBill = ({ billType, parameterValue }: SavedBill) => {
      // Takes the first kind whose type includes the bill's. If that is payById, the saved number
      // goes along to showNewBill. With another kind, or when none is found, the preview opens at
      // once with just the kind and the number.
      const kind = Const.billsItem.find(({ type }) => type.includes(billType));
      if (kind?.name === 'payById') showNewBill(kind, this.askForBill, parameterValue);
      else this.askForBill({ billType, parameterValue });
    };

    chooseKind = () =>
      showModal({
        title: i18n.bill.payBillDescription,
        innerView: (sheet) => (
          <View style={styles.sheet}>
            <AddNewBill
              onItemPress={(kind) => {
                // The choice closes before the next step starts, so it isn't still open when
                // showNewBill takes over.
                sheet.close();
                this.askForNewBill(kind);
              }}
            />
          </View>
        ),
      });

    /**
     * Has to stay below chooseKind: class fields are set from top to bottom, so higher up onPress
     * would be undefined.
     */
    newBillButton = {
      text: i18n.bill.newBill,
      startIcon: Icons.add,
      testID: ids.list.bottomButton.id,
      onPress: this.chooseKind,
    };

    override render() {
      // Counts the bills in the store, not those shown. With 3 saved bills and a chip that matches
      // none of them, the chips stay on the screen and another one can be picked.
      const hasBills = this.store.bills.length > 0;
      return (
        <ScreenView
          title={i18n.bill.bills}
          testId={ids.id}
          testIdCollection={ids}
          hasPadding
          footerButtons={hasBills ? [this.newBillButton] : null}
        >
          {hasBills ? this.renderBills() : this.renderNoBills()}
        </ScreenView>
      );
    }

    renderBills() {
      // showKind is handed over as a bare function, so it has to work without being called on the
      // store. The active chip is also the key of the list, so another chip mounts a new list,
      // which starts from the top.
      const { shown, chips, activeChip, showKind } = this.store;
      return (
        <>
          <EdgeToEdge>
            <Chips items={chips} activeKey={activeChip} onTabChange={showKind} />
          </EdgeToEdge>
          <View style={styles.all}>
            <ShowAll
              text={i18n.bill.inquiryAllBills}
              testId={ids.list.inquiryAll.id}
              onPress={() =>
                this.navigateTo({
                  screen: Screens.inquiryAllBillsScreen,
                  props: { rootComponentId: this.props.componentId },
                })
              }
            />
          </View>
          <SavedBillList key={activeChip} bills={shown} onPress={this.askForSavedBill} />
        </>
      );
    }

    renderNoBills() {
      const { list } = this.store;
      // Comes before the check for 'loaded': a failed list that isn't 'loaded' would otherwise
      // show the placeholder, with nothing to press for another try.
      if (list.hasFailed) {
        return <ErrorView message={i18n.exceptions.UnknownException} onTryAgain={() => void list.refresh()} />;
      }
      if (list.state !== 'loaded') return <Waiting />;
      return (
        <ScrollView testID={ids.emptyView.id} contentContainerStyle={styles.content}>
          <QorText fontWeight="semiBold" style={styles.title}>
            {i18n.bill.payBillDescription}
          </QorText>
          <AddNewBill onItemPress={this.askForNewBill} />
        </ScrollView>
      );
    }
  },
);

const Waiting = () => (
  <>
    <ChipsSkeleton />
    <View style={styles.waitingAll}>
      <QorSkeletonLine bgColor="surface" width={90} />
    </View>
    {[0, 1, 2, 3, 4].map((each) => (
      <CardView key={each}>
        <View style={styles.waiting}>
          <QorSkeletonCircle diameter={50} />
          <View style={styles.lines}>
            <QorSkeletonLine width={110} />
            <QorSkeletonLine width={170} />
          </View>
        </View>
      </CardView>
    ))}
  </>
);

const styles = StyleSheet.create({
  content: { paddingVertical: Const.screenPaddingHorizontal, gap: 24 },
  title: { textAlign: 'center' },
  sheet: { padding: Const.screenPaddingHorizontal },
  waiting: { flexDirection: 'row', alignItems: 'center', gap: 14, minHeight: 96 },
  waitingAll: { alignSelf: 'flex-end', justifyContent: 'center', height: 34 },
  lines: { gap: 12 },
  // Above the list, which would cover a part of the frame that marks the focus.
  all: { alignSelf: 'flex-end', zIndex: 1 },
});
