import { useState } from 'react';
import { Animated, View } from 'react-native';
import { Foldable } from '@/kit/Foldable';
import { QorAnimatedView, QorButton, QorText, QorView } from '@/kit/QorKit';
import { CardView, GradientView } from '@/kit/SharedComponents';
import { Row, Example } from './Example';

const box = { width: 76, height: 56, borderRadius: 12 };

const Growing = () => {
  const [width] = useState(() => new Animated.Value(90));
  const grow = (toValue: number) => Animated.spring(width, { toValue, useNativeDriver: false }).start();
  return (
    <View>
      <QorAnimatedView style={{ width, height: 56, borderRadius: 12, borderWidth: 1 }} />
      <Row>
        <QorButton size="small" type="secondary" text="بزرگ" onPress={() => grow(260)} />
        <QorButton size="small" type="secondary" text="کوچک" onPress={() => grow(90)} />
      </Row>
    </View>
  );
};

export const Boxes = () => {
  const [isOpen, open] = useState(true);
  const [isChecked, check] = useState(true);
  return (
    <>
      <Example name="QorView" use="A box in the colours of the theme. With onPress it is a button.">
        <Row>
          <QorView bgColor="surface" style={box} />
          <QorView bgColor="level4" style={box} />
          <QorView bgColor="active" style={box} />
          <QorView bgColor="orangeTint" style={box} />
          <QorView bgColor="surface" brColor="primary" borderWidth={2} style={box} />
          <QorView customBgColor="#8258ce" style={box} />
          <QorView bgColor="surface" style={[box, { elevation: 6 }]} />
        </Row>
      </Example>
      <Example name="CardView" use="Groups what belongs together. It can be pressed, or chosen like a check box.">
        <View>
          <CardView>
            <QorText>کارت ساده</QorText>
          </CardView>
          <CardView onPress={() => {}} borderColor="level5">
            <QorText>کارتی که لمس می‌شود</QorText>
          </CardView>
          <CardView
            isChecked={isChecked}
            borderColor={isChecked ? 'primary' : 'transparent'}
            onPress={() => check(!isChecked)}
          >
            <QorText>کارتی که انتخاب می‌شود</QorText>
          </CardView>
        </View>
      </Example>
      <Example name="Foldable" use="Details that fold away.">
        <QorButton size="small" type="secondary" text={isOpen ? 'بستن' : 'باز کردن'} onPress={() => open(!isOpen)} />
        <Foldable isOpen={isOpen}>
          <CardView>
            <QorText>جزئیات انتقال</QorText>
          </CardView>
        </Foldable>
      </Example>
      <Example name="GradientView" use="The colour sets of the palette, at any angle.">
        <Row>
          {['set1', 'set2', 'set3', 'set4', ''].map((set) => (
            <GradientView key={set} colorSet={set} angle={90} style={{ width: 56, height: 40 }} />
          ))}
        </Row>
      </Example>
      <Example name="QorAnimatedView" use="A QorView whose style is driven by an Animated.Value.">
        <Growing />
      </Example>
    </>
  );
};
