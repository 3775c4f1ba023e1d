/*
 * Draws the start of the bill flow and leads from the chosen kind to the preview. `AddNewBill`
 * reports the kind to `askForBill`, which lets `showNewBill` ask for the number. Once that calls
 * back with a bill, the preview screen is opened with it. The screen keeps no state of its own.
 */
import { observer } from 'mobx-react';
import { ScrollView, StyleSheet } from 'react-native';
import { Const, TestIds, i18n } from '@/foundation';
import { QorText } from '@/kit/QorText';
import { BaseScreen, ScreenView, Screens } from '@/shell';
import { AddNewBill } from './AddNewBill';
import type { BillKind } from './NewBill';
import { showNewBill } from './showNewBill';

/** Where bills begin: the person chooses a kind and types the bill's number. */
export const SavedBillsScreen = observer(
  class SavedBillsScreen extends BaseScreen {
    /**
     * An arrow field, so `this` stays bound when `AddNewBill` calls it as a bare function. The id
     * handed on as `rootComponentId` is this screen's own.
     */
    askForBill = (kind: BillKind) =>
      showNewBill(kind, (bill) =>
        this.navigateTo({
          screen: Screens.billPreviewInquiry,
          props: { bill, rootComponentId: this.props.componentId },
        }),
      );

    override render() {
      const ids = TestIds.bills.savedBillScreens;
      return (
        <ScreenView title={i18n.bill.bills} testId={ids.id} testIdCollection={ids}>
          <ScrollView testID={ids.emptyView.id} contentContainerStyle={styles.content}>
            <QorText fontWeight="semiBold" style={styles.title}>
              {i18n.bill.payBillDescription}
            </QorText>
            <AddNewBill onItemPress={this.askForBill} />
          </ScrollView>
        </ScreenView>
      );
    }
  },
);

const styles = StyleSheet.create({
  content: { padding: Const.screenPaddingHorizontal, gap: 24 },
  title: { textAlign: 'center' },
});
