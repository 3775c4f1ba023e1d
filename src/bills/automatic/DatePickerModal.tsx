import { Component, createRef } from 'react';
import { Const, type Sheet, i18n, showModal } from '@/foundation';
import { Wheel } from '@/kit/fields/Wheel';
import { WheelFrame } from '@/kit/fields/WheelFrame';
import type { AutoPayment } from './AutoPayment';

/** A month has more days than a low wheel could show at a glance. */
const size = { height: Const.screenHeight / 3, rowHeight: 40 };

interface Props {
  payment: AutoPayment;
  onChoose: (index: number) => void;
}

/** The days on which a bill can be paid. A tap takes one at once. */
class DatePickerModal extends Component<Props, { selected: number }> {
  override state = { selected: this.props.payment.days.indexOf(this.props.payment.day) };

  override render() {
    const { payment, onChoose } = this.props;
    const { chooseDay, evenBillIssued } = i18n.bill;
    return (
      <WheelFrame rowHeight={size.rowHeight}>
        <Wheel
          {...size}
          name={chooseDay}
          items={payment.days.map((day) => day ?? evenBillIssued)}
          selected={this.state.selected}
          onSelect={(selected) => this.setState({ selected })}
          onPress={onChoose}
        />
      </WheelFrame>
    );
  }
}

/** Lets the person choose the day on which a bill is paid. */
export function showDatePickerModal(payment: AutoPayment) {
  const picker = createRef<DatePickerModal>();
  const choose = (sheet: Sheet, index: number) => {
    payment.chooseDay(payment.days[index]);
    sheet.close();
  };
  showModal({
    title: i18n.bill.chooseDay,
    innerView: (sheet) => <DatePickerModal ref={picker} payment={payment} onChoose={(index) => choose(sheet, index)} />,
    buttons: [{ text: i18n.general.confirm, onPress: (sheet) => choose(sheet, picker.current!.state.selected) }],
  });
}
