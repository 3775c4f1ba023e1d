/*
 * Offers the days of an `AutoPayment` on a wheel in a sheet and writes the choice back. Turning
 * the wheel only moves a local index. A tap or the confirm button stores the day through `choose`.
 */
import { type Sheet, i18n, showModal } from '@/foundation';
import { Wheel } from '@/kit/fields/Wheel';
import { WheelFrame } from '@/kit/fields/WheelFrame';
import type { AutoPayment } from './AutoPayment';

/** Lets the person choose the day on which a bill is paid. */
export function showDatePickerModal({ days, day, chooseDay }: AutoPayment) {
  // Undefined comes first in `days`, so day 5 has index 5.
  let selected = days.indexOf(day);
  const choose = (sheet: Sheet, index: number) => {
    chooseDay(days[index]);
    sheet.close();
  };
  showModal({
    title: i18n.bill.chooseDay,
    innerView: (sheet) => (
      <WheelFrame>
        <Wheel
          name={i18n.bill.chooseDay}
          items={days.map((each) => each ?? i18n.bill.evenBillIssued)}
          selected={selected}
          onSelect={(index) => {
            selected = index;
            // Nothing observes the plain variable, so the sheet is redrawn by hand.
            sheet.forceUpdate();
          }}
          onPress={(index) => choose(sheet, index)}
        />
      </WheelFrame>
    ),
    buttons: [{ text: i18n.general.confirm, onPress: (sheet) => choose(sheet, selected) }],
  });
}
