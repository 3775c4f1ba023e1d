/*
 * Shows the components with which a person picks, switches or filters something. Some are tied to
 * local state and answer to a press; others get fixed props and empty handlers and only show how
 * they look. Each piece of state belongs to one block, so the blocks do not influence each other.
 * The sample items are built once, outside the component, and keep their identity when it renders
 * again.
 */
import { observer } from 'mobx-react';
import { useState } from 'react';
import { View } from 'react-native';
import { Icons, StringUtils, toJalali } from '@/foundation';
import { QorRadioButton, QorSwitch, QorText } from '@/kit/QorKit';
import { EdgeToEdge } from '@/kit/EdgeToEdge';
import { SingleSelect } from '@/kit/SharedComponents';
import { ChoiceCard } from '@/kit/fields/ChoiceCard';
import { QorCheckBox } from '@/kit/fields/QorCheckBox';
import { RadioCard } from '@/kit/fields/RadioCard';
import { SwitchRow } from '@/kit/fields/SwitchRow';
import { TimeFrame } from '@/kit/fields/TimeFrame';
import { Wheel } from '@/kit/fields/Wheel';
import { WheelFrame } from '@/kit/fields/WheelFrame';
import { AdvancedFilter } from '@/kit/filters/AdvancedFilter';
import { Chips, ChipsSkeleton } from '@/kit/lists/Chips';
import { Example, Look, Row } from './Example';

/**
 * The key is the position in the list, from 0 to 6. The second Chips has activeKey={2} and so
 * marks 'سپرده', the third title; a new title put before it would move the mark.
 */
const chips = ['همه', 'کارت', 'سپرده', 'شبا', 'اشخاص', 'مخاطبین', 'علاقه‌مندی'].map((title, key) => ({ key, title }));
/**
 * Exactly one sum is selected from the start, 1,000,000. With itemsPerRow={2} the four make two
 * rows.
 */
const sums = [500_000, 1_000_000, 2_000_000, 5_000_000].map((sum) => ({
  title: StringUtils.formatAmount(sum),
  currency: 'IRR',
  selected: sum === 1_000_000,
}));
/**
 * The second entry leaves `selected` out instead of setting it to false. Both have a subTitle and
 * an icon, which the sums above do not.
 */
const speeds = [
  { title: 'پایا', subTitle: 'تا فردا', icon: Icons.clock, selected: true },
  { title: 'ساتنا', subTitle: 'همین امروز', icon: Icons.transfer },
];

export const Choices = observer(function Choices() {
  // Drives two switches: the first one changes it, and the readonly one follows. The handler
  // treats its argument as the state before the press and stores the opposite, so false turns it
  // on.
  const [isOn, turn] = useState(false);
  // Position and title of the last chip chosen in the first Chips. The disabled Chips below has an
  // empty handler and never writes here.
  const [told, tell] = useState('—');
  // Has to be 'card' or 'deposit', the two values that the RadioCards are made from. Each card
  // compares itself with this, so at most one is selected, and any other value would select none.
  const [card, choose] = useState('card');
  // The setter is itself the onSelect of the Wheel: what the wheel reports comes back to it
  // unchanged as `selected`.
  const [day, turnTo] = useState(2);
  // Given as a function, so that today's date is converted for the first render only. TimeFrame
  // reports its choice as an object that is laid over the old one: a field it leaves out keeps its
  // value, so a new month alone would not lose the year.
  const [month, setMonth] = useState(() => toJalali(new Date()));
  // A caption comes by itself only for a direct child of Example or Row whose type is named in
  // `of`. Chips sits inside an EdgeToEdge, so its Look has the options typed out as a string, and
  // whoever changes the props has to change that string too. ChipsSkeleton and SwitchRow get their
  // captions by hand in the same way.
  return (
    <>
      <Example
        name="Chips"
        use="One of several views of what is below. In an EdgeToEdge they reach the edges of a screen with padding."
      >
        <Look options="hasPlus">
          <EdgeToEdge>
            <Chips items={chips} hasPlus onTabChange={({ title }, position) => tell(`${position} ${title}`)} />
          </EdgeToEdge>
        </Look>
        <QorText isSecondary>{told}</QorText>
        <Look options="activeKey={2}  disabled  offsetStart  height={44}">
          <EdgeToEdge>
            <Chips items={chips} activeKey={2} disabled offsetStart height={44} onTabChange={() => {}} />
          </EdgeToEdge>
        </Look>
        <Look options="ChipsSkeleton">
          <ChipsSkeleton />
        </Look>
      </Example>
      <Example
        name="SingleSelect"
        of={SingleSelect}
        use="One of a few things that are seen at once. For more of them there is QorPicker."
      >
        <SingleSelect items={sums} itemsPerRow={2} onSelectedChange={() => {}} />
        <SingleSelect items={speeds} onSelectedChange={() => {}} />
      </Example>
      <Example name="QorRadioButton" of={QorRadioButton} use="The same in one line of a form.">
        <Row>
          <QorRadioButton label="کارت" onPress={() => {}} />
          <QorRadioButton label="سپرده" selected onPress={() => {}} />
          <QorRadioButton label="شبا" direction="vertical" selected />
        </Row>
      </Example>
      <Example name="RadioCard" use="The same where each needs some words of explanation.">
        <View role="radiogroup">
          {['card', 'deposit'].map((each) => (
            <RadioCard key={each} isSelected={card === each} onPress={() => choose(each)}>
              <QorText fontWeight="semiBold">{each === 'card' ? 'از کارت' : 'از سپرده'}</QorText>
              <QorText isSecondary>{each === 'card' ? 'تا 100,000,000 ریال در روز' : 'بدون سقف'}</QorText>
            </RadioCard>
          ))}
        </View>
      </Example>
      <Example name="ChoiceCard" use="The same in a sheet. showChoices opens one that is made of them.">
        <View>
          <ChoiceCard isChosen onPress={() => {}}>
            <QorText>تهران</QorText>
          </ChoiceCard>
          <ChoiceCard isChosen={false} onPress={() => {}}>
            <QorText>کرج</QorText>
          </ChoiceCard>
        </View>
      </Example>
      <Example
        name="QorSwitch"
        of={QorSwitch}
        use="Something that is on or off, at once. SwitchRow asks before it moves."
      >
        <QorSwitch isOn={isOn} onChange={(wasOn) => turn(!wasOn)} label="ورود با اثر انگشت" />
        <Row>
          <QorSwitch isOn label="روشن" />
          <QorSwitch isOn disabled label="غیرفعال" />
          <QorSwitch readonly isOn={isOn} label="فقط نمایش" />
        </Row>
        <Look options="SwitchRow">
          <SwitchRow isOn={false} label="پرداخت خودکار" onPress={() => {}} />
        </Look>
      </Example>
      <Example name="QorCheckBox" of={QorCheckBox} use="Something that the person accepts.">
        <Row>
          <QorCheckBox label="قوانین را می‌پذیرم" onPress={() => {}} />
          <QorCheckBox label="پذیرفته" selected />
        </Row>
      </Example>
      <Example
        name="Wheel"
        use="One of many things in their order. A WheelFrame around one or several shows what is chosen."
      >
        <WheelFrame>
          <Wheel name="روز" items={[1, 2, 3, 4, 5, 6, 7]} selected={day} onSelect={turnTo} />
        </WheelFrame>
      </Example>
      <Example name="TimeFrame" use="A month of this year or one of the last two.">
        <TimeFrame
          selectedMonth={month.month}
          selectedYear={month.year}
          refreshItemList={(to) => setMonth({ ...month, ...to })}
        />
      </Example>
      <Example name="AdvancedFilter" use="Above a list that can be narrowed. What is in force stands first.">
        <AdvancedFilter
          filterConfig={{
            showDateFilter: true,
            showNotificationDefaultDateRange: 3,
            showTrackingIdFilter: true,
            showDescriptionFilter: true,
          }}
          onApply={() => {}}
        />
      </Example>
    </>
  );
});
