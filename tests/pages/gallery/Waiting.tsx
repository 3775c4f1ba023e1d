/*
 * Draws the gallery page for what is shown while something loads, runs or moves on by steps. Two
 * components are steered from outside through refs: buttons call `setVisible` on the covering
 * `Loading` and `changeStep` on the `MultiStepView`. Two others report back through callbacks, and
 * their reports are kept in state and shown as figures beside them. Every change of that state
 * renders the whole page again, while the refs change nothing by themselves.
 */
import { useRef, useState } from 'react';
import { View } from 'react-native';
import { TimerCircular } from '@/credit/otp/TimerCircular';
import { getTheme } from '@/foundation';
import { QorButton, QorSkeletonCircle, QorSkeletonLine, QorText, QorView } from '@/kit/QorKit';
import { Loading, MultiStepView, ProgressBar } from '@/kit/SharedComponents';
import { Spinner } from '@/kit/Spinner';
import { PullToRefresh } from '@/kit/lists/PullToRefresh';
import { Example, Look, Row } from './Example';

/**
 * Both the steps and their buttons are mapped from this list, so the index of a button is the
 * index of its step. The texts are React keys and must differ.
 */
const steps = ['گام نخست', 'گام دوم', 'گام سوم'];

/**
 * The first `PullToRefresh` returns a promise that takes two seconds, which gives the refresh a
 * length that can be seen. The one with `hasSpinner` returns nothing, so there is no promise to
 * wait for.
 */
export const Waiting = () => {
  // Filled once the page is mounted, which is before a button can be pressed; the `!` in the
  // handlers relies on it.
  const view = useRef<MultiStepView>(null);
  // Belongs to the `Loading` of type cover only. The plain one above it has no ref, so the two
  // buttons don't touch it.
  const loading = useRef<InstanceType<typeof Loading>>(null);
  // The last index `ProgressBar` reported through `snapToItem`. The page shows `4 - bar`, so the
  // starting value 3 reads as 1 and an index of 0 reads as 4. The 4 has to match the `steps` of
  // the bar.
  const [bar, setBar] = useState(3);
  // Counts the finished rounds of the small timer and is also its `key`. When a round of three
  // seconds ends, the count goes from 0 to 1, React throws the old timer away and mounts a new
  // one, and that starts the next round. Without the key the same timer would stay mounted after
  // its end.
  const [turns, setTurns] = useState(0);
  return (
    <>
      <Example
        name="QorSkeletonLine, QorSkeletonCircle"
        of={[QorSkeletonLine, QorSkeletonCircle]}
        use="Stand where content will be, in its size, while it loads for the first time."
      >
        <Row>
          <QorSkeletonCircle diameter={50} bgColor="surface" />
          <QorSkeletonLine bgColor="surface" />
        </Row>
        <QorSkeletonLine bgColor="surface" width={280} height={40} radius={16} />
      </Example>
      <Example name="Spinner" of={Spinner} use="Beside something that is loaded again, or in place of a figure.">
        <Row>
          <Spinner size={14} color={getTheme().text.success} />
          <Spinner color={getTheme().general.primary} />
        </Row>
      </Example>
      <Example
        name="Loading"
        of={Loading}
        use="Where nobody knows what will come, or over something that must not be touched now."
      >
        <Loading visible width={60} height={60} />
        <Look options={'type="cover"'}>
          <QorView bgColor="surface" style={{ height: 100, borderRadius: 16, padding: 15, overflow: 'hidden' }}>
            <QorText>چیزی که نباید لمس شود</QorText>
            <Loading ref={loading} visible type="cover" width={50} height={50} />
          </QorView>
        </Look>
        <Row>
          <QorButton size="small" type="secondary" text="پوشش" onPress={() => loading.current!.setVisible(true)} />
          <QorButton size="small" type="secondary" text="پایان" onPress={() => loading.current!.setVisible(false)} />
        </Row>
      </Example>
      <Example name="PullToRefresh" use="Around what can be loaded anew. QorFlatList has it already.">
        <View style={{ height: 90 }}>
          <PullToRefresh onRefresh={() => new Promise((resolve) => setTimeout(resolve, 2000))}>
            <QorText>این را پایین بکشید.</QorText>
          </PullToRefresh>
        </View>
        <Look options="hasSpinner">
          <View style={{ height: 90 }}>
            <PullToRefresh hasSpinner onRefresh={() => {}}>
              <QorText>این بی‌درخواست بارگذاری می‌شود.</QorText>
            </PullToRefresh>
          </View>
        </Look>
      </Example>
      <Example name="MultiStepView" use="The steps of one form, in the place of each other.">
        <MultiStepView ref={view} initialIndex={0}>
          {steps.map((step) => (
            <QorText key={step}>{step}</QorText>
          ))}
        </MultiStepView>
        <Row>
          {steps.map((step, index) => (
            <QorButton
              key={step}
              size="small"
              type="secondary"
              text={step}
              onPress={() => view.current!.changeStep(index)}
            />
          ))}
        </Row>
      </Example>
      <Example name="ProgressBar" of={ProgressBar} use="Above pages that turn by themselves, ten seconds each.">
        <ProgressBar steps={4} snapToItem={setBar} />
        <QorText>{4 - bar}</QorText>
      </Example>
      <Example name="TimerCircular" of={TimerCircular} use="Beside something that is good for a known time only.">
        <Row>
          <TimerCircular durationMs={120_000} spentAngle={90} />
          <TimerCircular
            key={turns}
            durationMs={3000}
            size={48}
            borderWidth={3}
            gap={4}
            borderColor={getTheme().general.primary}
            fillColor={getTheme().general.primary}
            clockwise={false}
            onComplete={() => setTurns(turns + 1)}
          />
          <QorText>{turns}</QorText>
        </Row>
      </Example>
    </>
  );
};
