/*
 * Draws the saved bills as a list of cards and sends each press on its way: the bill itself goes
 * to the caller's onPress, while the menu and the switch open sheets of their own. Nothing is
 * stored here. The switch and the line beside it are read from the bill, so they change when the
 * bill does and not at the press.
 */
import { observer } from 'mobx-react';
import { StyleSheet, View } from 'react-native';
import { Icons, Metrics, TestIds, i18n } from '@/foundation';
import { CardView } from '@/kit/CardView';
import { IconButton } from '@/kit/IconButton';
import { QorText } from '@/kit/QorText';
import { QorView } from '@/kit/QorView';
import { SwitchRow } from '@/kit/fields/SwitchRow';
import { EmptyListView } from '@/kit/lists/EmptyListView';
import { QorFlatList } from '@/kit/lists/QorFlatList';
import { BillHeader } from '../BillHeader';
import type { SavedBill } from '../SavedBill';
import { autoPaymentText } from '../automatic/autoPaymentText';
import { showDeactivateAutoPayment } from '../automatic/showDeactivateAutoPayment';
import { showModalAutoPayment } from '../automatic/showModalAutoPayment';
import { savedNameOf } from '../names';
import { showBillMenu } from './showBillMenu';

/**
 * The menu and switch ids are the same on each card, so a test that looks for one of them has to
 * say which card it means.
 */
const ids = TestIds.bills.savedBillScreens.list;

/** The saved bills as cards. Each has a menu and the switch for automatic payment. */
export const SavedBillList = observer(function SavedBillList({
  bills,
  onPress,
}: {
  bills: SavedBill[];
  onPress: (bill: SavedBill) => void;
}) {
  // List keys must be strings, hence the conversion of the id. Two bills with the same id would
  // clash.
  return (
    <QorFlatList
      testID={ids.id}
      data={bills}
      keyExtractor={({ id }) => String(id)}
      renderItem={({ item }) => <BillCard bill={item} onPress={onPress} />}
      ListEmptyComponent={<EmptyListView icon={Icons.billFill} />}
    />
  );
});

/**
 * Needs an observer of its own: the list calls renderItem outside the render of SavedBillList,
 * which therefore doesn't track what a card reads from its bill.
 */
const BillCard = observer(function BillCard({
  bill,
  onPress,
}: {
  bill: SavedBill;
  onPress: (bill: SavedBill) => void;
}) {
  // Decides three things together: how the switch stands, which sheet its press opens, and whether
  // the settings are shown. When on, the press leads to turning automatic payment off; when off,
  // to setting it up.
  const { autoPaymentEnabled } = bill;
  // The menu stands beside the pressable header and not within it, so opening the menu doesn't
  // also count as a press on the bill. The header gets no debt, since nothing has been asked of
  // the issuer here.
  return (
    <CardView style={styles.card}>
      <View style={styles.top}>
        <QorView bgColor="transparent" activeOpacity={0.7} onPress={() => onPress(bill)} style={styles.bill}>
          <BillHeader bill={bill} debt={undefined} name={savedNameOf(bill)} />
        </QorView>
        <View testID={ids.menu.id} style={styles.menu}>
          <IconButton
            icon={Icons.menu}
            label={`${i18n.general.more} ${savedNameOf(bill)}`}
            onPress={() => showBillMenu(bill)}
          />
        </View>
      </View>
      <QorView bgColor="level4" style={styles.line} />
      <View style={styles.automatic}>
        <SwitchRow
          label={i18n.bill.autoPayment}
          isOn={autoPaymentEnabled}
          onPress={() => (autoPaymentEnabled ? showDeactivateAutoPayment(bill) : showModalAutoPayment(bill))}
          testId={ids.switchButton.id}
        />
        {autoPaymentEnabled && <AutomaticPayment bill={bill} />}
      </View>
    </CardView>
  );
});

/**
 * Mounted only while automatic payment is on, so the text is never asked for a bill without it.
 */
const AutomaticPayment = observer(function AutomaticPayment({ bill }: { bill: SavedBill }) {
  // A warning gets a colour of its own in place of the secondary look; the two are not combined.
  const { text, isWarning } = autoPaymentText(bill);
  return (
    <QorText {...(isWarning ? { color: 'secondWarning' } : { isSecondary: true })} style={styles.settings}>
      {text}
    </QorText>
  );
});

/**
 * The automatic row may wrap, which lets a long settings text move below the switch.
 */
const styles = StyleSheet.create({
  card: { paddingVertical: 8, borderRadius: Metrics.radius.L },
  top: { flexDirection: 'row', alignItems: 'center' },
  bill: { flex: 1, minWidth: 0, paddingVertical: 8 },
  // The dots stand near the card's edge, though a finger has room around them.
  menu: { marginEnd: -14 },
  line: { height: 1 },
  automatic: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', justifyContent: 'space-between' },
  settings: { fontSize: Metrics.fontSize.S, paddingVertical: 4 },
});
