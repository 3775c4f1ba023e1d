/*
 * Shows the fields of a form in their various states. Those with a state here can be filled in,
 * and their value passes through the setter and back into the field or a text. Many others have a
 * fixed value or none, to show one look such as an error, a success or a field that cannot be
 * edited.
 */
import { useState } from 'react';
import { Icons } from '@/foundation';
import { QorPicker, QorText, QorTextInput } from '@/kit/QorKit';
import { AmountInput } from '@/kit/SharedComponents';
import { CardInput } from '@/kit/fields/CardInput';
import { FieldError } from '@/kit/fields/FieldError';
import { IbanInput } from '@/kit/fields/IbanInput';
import { QorDatePicker } from '@/kit/fields/QorDatePicker';
import { Example } from './Example';

/**
 * Used by all three pickers. The one with initialItemIndex={1} starts from 'کرج' if counted from 0
 * like this array, so the order matters.
 */
const provinces = ['تهران', 'کرج', 'بندرعباس', 'کهگیلویه و بویراحمد'].map((title) => ({ title }));
/**
 * Stands outside the component so that the pickers get the same function on every render.
 */
const province = ({ title }: { title: string }) => <QorText>{title}</QorText>;

export const Fields = () => {
  const [name, setName] = useState('');
  // Months count from 0 in this constructor, so 8 is September and the day is 21 September 2024.
  // In the Persian calendar that is 31 Shahrivar 1403, the last day of a month with 31 days.
  const [day, setDay] = useState(new Date(2024, 8, 21));
  // Only mirrors what AmountInput reports; it is not handed back as a value. The text below prints
  // the bare number, 0 at first, so it can be compared with what the field shows.
  const [amount, setAmount] = useState(0);
  // Sixteen Latin digits without spaces, so the field starts full, while the IBAN below starts
  // empty.
  const [card, setCard] = useState('6219861012345678');
  const [iban, setIban] = useState('');
  // The captions above the fields come from their props. For the number with an error it reads:
  // isNumber, status="error", staticSubText. The placeholder and value are left out as usual ones,
  // and the Persian text is reduced to its option's name.
  return (
    <>
      <Example
        name="QorTextInput"
        of={QorTextInput}
        use="A text or a number. It reports Latin digits, whatever keyboard was used."
      >
        <QorTextInput
          label="نام و نام خانوادگی"
          required
          placeholder="مثلا علی رضایی"
          value={name}
          onChangeText={setName}
        />
        <QorTextInput placeholder="جستجو" endIcon={Icons.search} subText="نام یا شماره" />
        <QorTextInput
          placeholder="کد ملی"
          isNumber
          value="0012345678"
          status="error"
          staticSubText="کد ملی درست نیست."
        />
        <QorTextInput placeholder="رمز" isSecure value="123456" status="success" />
        <QorTextInput placeholder="نشانی سرور" inputDirection="left" symbolSupport value="https://" />
        <QorTextInput placeholder="مبلغ" postFix="ریال" startIcon={Icons.money} />
        <QorTextInput
          placeholder="کد تخفیف"
          innerButton={{ text: 'اعمال', size: 'small', type: 'secondary' }}
          innerButtonWidth={90}
        />
        <QorTextInput placeholder="کد تخفیف" loadingBtn />
        <QorTextInput placeholder="کد پیگیری" centerTextAlign isCaretHidden />
        <QorTextInput placeholder="شرح" isMultiLine startIcon={Icons.note} />
        <QorTextInput placeholder="شهر" value="فقط خواندنی" editable={false} />
      </Example>
      <Example
        name="AmountInput"
        of={AmountInput}
        use="An amount in rials, written out below. Tomans that are pasted become rials."
      >
        <AmountInput onChangeInput={setAmount} minimumAmount={500_000} testIdCollection={{ id: 'amount' }} />
        <QorText testId="digits" hasEnglish isSecondary>
          {amount}
        </QorText>
        <AmountInput readOnly value={1_250_000} />
      </Example>
      <Example name="CardInput, IbanInput" use="The numbers of accounts. A copied one is taken out of its text.">
        <CardInput digits={card} onChange={setCard} />
        <IbanInput digits={iban} onChange={setIban} />
      </Example>
      <Example
        name="QorDatePicker"
        of={QorDatePicker}
        use="A day, on three wheels in the calendar of the app's language."
      >
        <QorDatePicker value={day} onChangeText={setDay} />
        <QorDatePicker disableFeatureDate placeholder="تاریخ تولد" yearsCount={90} currentDate="1990-03-21" />
      </Example>
      <Example
        name="QorPicker"
        of={QorPicker}
        use="One of many things, in a sheet that can be searched. For a few, see the choices."
      >
        <QorPicker data={provinces} renderItem={province} modalTitle="استان" searchableList />
        <QorPicker
          data={provinces}
          renderItem={province}
          modalTitle="استان"
          initialItemIndex={1}
          icon={Icons.location}
          radius={16}
        />
        <QorPicker data={provinces} renderItem={province} disabled hasError />
      </Example>
      <Example name="FieldError" use="What is wrong with a field that is no text field. Those have staticSubText.">
        <FieldError>یک استان را انتخاب کنید.</FieldError>
      </Example>
    </>
  );
};
