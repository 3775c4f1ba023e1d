/*
 * Draws the gallery page for words, numbers and amounts of money, from plain text to labelled
 * lines as on a receipt. The values are fixed and the page keeps no state, so it renders the same
 * content each time. Variants of one prop are mapped from short lists, with the variant as the
 * React key. Two different components are called `Row`: the one from `Example` sets samples side
 * by side, and the one from the kit is imported as `LabelledRow` to keep them apart.
 */
import { View } from 'react-native';
import { AmountView } from '@/kit/SharedComponents';
import { MovementAmount, MovementTime } from '@/kit/MovementAmount';
import { NumberText } from '@/kit/NumberText';
import { QorBadge, QorText } from '@/kit/QorKit';
import { Row as LabelledRow } from '@/kit/Row';
import { LabeledText } from '@/kit/charts/LabeledText';
import { Example, Row } from './Example';

/**
 * Long on purpose, to show what happens when a text doesn't fit: held to one line with and without
 * `isCut`, shrunk to fit, or doubled and held to two lines. `repeat(2)` puts no space between the
 * copies.
 */
const long = 'انتقال وجه از حساب کوتاه‌مدت به حساب پس‌انداز بلندمدت نزد بانک اقتصاد نوین شعبهٔ مرکزی';
/**
 * `as const` keeps the exact names, so that each is checked against the `color` prop and not taken
 * for any string. A name may stand here only once, since it is the key too.
 */
const colors = ['secondary', 'third', 'success', 'error', 'warning', 'secondWarning', 'link', 'gray400'] as const;

/**
 * The bold sample is a string in braces, with the tildes around the amount. The sample with
 * `hasEnglish` gets 1402 as a number and not as a string, so it covers that kind of child too. The
 * sign of a `MovementAmount` tells the direction: 2,500,000 came in and -480,000 went out. The
 * time carries its own offset, so 10:20:30 at +0330 is 06:50:30 UTC. The three values of
 * `LabeledText` are ready text that must be kept in step by hand: 200 million less 120 million
 * leaves 80 million.
 */
export const Texts = () => (
  <>
    <Example
      name="QorText"
      of={QorText}
      use="All words on a screen. Digits become Persian, and two tildes on both sides make a part bold."
    >
      <QorText>{'مبلغ ~~12,000 ریال~~ از حساب شما برداشت می‌شود.'}</QorText>
      <Row>
        {(['light', 'regular', 'semiBold', 'extraBold'] as const).map((fontWeight) => (
          <QorText key={fontWeight} fontWeight={fontWeight}>
            موجودی شما 1402
          </QorText>
        ))}
      </Row>
      <Row>
        {colors.map((color) => (
          <QorText key={color} color={color}>
            موجودی شما
          </QorText>
        ))}
      </Row>
      <QorText isSecondary hasEnglish>
        {1402}
      </QorText>
      <QorText numberOfLines={2}>{long.repeat(2)}</QorText>
      <QorText numberOfLines={1} testId="moving">
        {long}
      </QorText>
      <QorText numberOfLines={1} isCut testId="cut">
        {long}
      </QorText>
      <QorText adjustsFontSizeToFit>{long}</QorText>
    </Example>
    <Example name="NumberText" use="Card numbers, deposit numbers and IBANs: they read from left to right in one line.">
      <NumberText>6219 8610 1234 5678</NumberText>
      <NumberText>IR82 0540 1026 8002 0817 9090 02</NumberText>
    </Example>
    <Example
      name="AmountView"
      of={AmountView}
      use="An amount of money. Where it is the person's own, make it maskable: one tap hides or shows all amounts of the app."
    >
      <Row>
        <AmountView amount={1_250_000} />
        <AmountView amount={1_250_000} currencyActive />
      </Row>
      <Row>
        {(['green', 'red', 'yellow', 'orange', 'secondary'] as const).map((color) => (
          <AmountView key={color} amount={-48_000} color={color} />
        ))}
      </Row>
      <Row>
        <AmountView maskable amount={123_456_789} size={28} currencyActive />
        <AmountView maskable loading amount={1} />
      </Row>
    </Example>
    <Example name="MovementAmount, MovementTime" use="What came in or went out, in lists of movements.">
      <Row>
        <MovementAmount amount={2_500_000} />
        <MovementAmount amount={-480_000} />
        <MovementTime date="2025-03-21T10:20:30+0330" />
      </Row>
    </Example>
    <Example name="QorBadge" of={QorBadge} use="The state of something, or a count, in one or two words.">
      <Row>
        {(['default', 'green', 'red', 'yellow', 'orange'] as const).map((color) => (
          <QorBadge key={color} color={color}>
            در انتظار
          </QorBadge>
        ))}
      </Row>
    </Example>
    <Example name="Row" use="A label and its value at the two ends of a line, as on a receipt.">
      <View>
        <LabelledRow label="به نام">سارا محمدی</LabelledRow>
        <LabelledRow label="مبلغ">
          <AmountView amount={1_250_000} currencyActive size={15} />
        </LabelledRow>
      </View>
    </Example>
    <Example
      name="LabeledText"
      of={LabeledText}
      use="The same below a chart. It pulses while its part of the chart is chosen."
    >
      <LabeledText title="سقف اعتبار" value="۲۰۰,۰۰۰,۰۰۰ ریال" />
      <LabeledText isBold labelIsSecondary title="برداشت شده" value="۱۲۰,۰۰۰,۰۰۰ ریال" valueColor="secondWarning" />
      <LabeledText highlighted title="باقی‌مانده" value="۸۰,۰۰۰,۰۰۰ ریال" swiftCode="MELIIR" />
    </Example>
  </>
);
