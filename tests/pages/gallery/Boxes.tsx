/*
 * Shows the boxes, cards, folding parts and gradients of the kit, each as an example with a line
 * on its use. The examples are fixed except for three things that can be tried: a card that is
 * chosen, a part that folds, and a box that grows. The first two are plain state of the page, so a
 * press renders it again; the third runs on an animated value outside of React's state.
 */
import { useState } from 'react';
import { Animated, View } from 'react-native';
import { Foldable } from '@/kit/Foldable';
import { QorAnimatedView, QorButton, QorText, QorView } from '@/kit/QorKit';
import { CardView, GradientView } from '@/kit/SharedComponents';
import { Example, Row } from './Example';

/**
 * Shared by the plain boxes and the growing one, so a change here shows in both examples.
 */
const box = { width: 96, height: 56, borderRadius: 12 };

const Growing = () => {
  // The function makes the value once, and the state keeps it across renders. A new value each
  // time would lose the running animation.
  const [width] = useState(() => new Animated.Value(90));
  // A width belongs to the layout, which the native driver can't animate, so it has to stay off. A
  // spring starts from the present width, so pressing the other button halfway turns it around.
  const grow = (toValue: number) => Animated.spring(width, { toValue, useNativeDriver: false }).start();
  // `width` comes after `...box` and so replaces the fixed 96 with the animated value, which
  // starts at 90.
  return (
    <>
      <QorAnimatedView style={{ ...box, width, borderWidth: 1 }} />
      <Row>
        <QorButton size="small" type="secondary" text="بزرگ" onPress={() => grow(260)} />
        <QorButton size="small" type="secondary" text="کوچک" onPress={() => grow(90)} />
      </Row>
    </>
  );
};

export const Boxes = () => {
  // Starts open, so the details can be seen before anything is pressed, and the button first
  // offers to close them.
  const [isOpen, open] = useState(true);
  // Drives both the check and the border of the third card, so the two can't disagree.
  const [isChecked, check] = useState(true);
  // The list of colours is `as const`, so its entries keep their exact names as types instead of
  // widening to `string`. The last gradient gets neither a set nor an angle and so shows the
  // defaults.
  return (
    <>
      <Example
        name="QorView"
        of={QorView}
        use="A box in the colours of the theme. With onPress it is a button, and with an elevation in its style it has a shadow."
      >
        <Row>
          {(['surface', 'level4', 'active', 'orangeTint', 'redTint', 'receiptOpacity'] as const).map((bgColor) => (
            <QorView key={bgColor} bgColor={bgColor} style={box} />
          ))}
          <QorView customBgColor="#8258ce" style={box} />
          <QorView brColor="primary" borderWidth={2} style={box} />
          <QorView bgColor="surface" style={[box, { elevation: 6 }]} />
        </Row>
      </Example>
      <Example
        name="CardView"
        of={CardView}
        use="Groups what belongs together. It can be pressed, or chosen like a check box."
      >
        <CardView>
          <QorText>کارت ساده</QorText>
        </CardView>
        <CardView onPress={() => {}} borderColor="level5" radius={8}>
          <QorText>کارتی که لمس می‌شود</QorText>
        </CardView>
        <CardView
          isChecked={isChecked}
          borderColor={isChecked ? 'primary' : 'transparent'}
          onPress={() => check(!isChecked)}
        >
          <QorText>کارتی که انتخاب می‌شود</QorText>
        </CardView>
        <CardView bgColor="orangeTint" bgOpacity={0.5} onPress={() => {}}>
          <QorText>کارت کم‌رنگ</QorText>
        </CardView>
      </Example>
      <Example name="Foldable" of={Foldable} use="Details that fold away.">
        <Row>
          <QorButton size="small" type="secondary" text={isOpen ? 'بستن' : 'باز کردن'} onPress={() => open(!isOpen)} />
        </Row>
        <Foldable isOpen={isOpen}>
          <CardView>
            <QorText>جزئیات انتقال</QorText>
          </CardView>
        </Foldable>
      </Example>
      <Example name="GradientView" of={GradientView} use="The colour sets of the palette, at any angle.">
        {['set1', 'set2', 'set3', 'set4'].map((set) => (
          <GradientView key={set} colorSet={set} angle={90} style={{ height: 32 }} />
        ))}
        <GradientView style={{ height: 32 }} />
      </Example>
      <Example name="QorAnimatedView" use="A QorView whose style is driven by an Animated.Value.">
        <View style={{ gap: 12 }}>
          <Growing />
        </View>
      </Example>
    </>
  );
};
