import { observer } from 'mobx-react';
import { type ReactElement, startTransition, useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { showNotification } from '@/foundation';
import { Loading } from '@/kit/Loading';
import { QorIcon } from '@/kit/QorIcon';
import { QorText } from '@/kit/QorText';
import { QorPicker } from '@/kit/fields/QorPicker';
import { Screen } from '@/native';
import { textOfFailure } from '@/services';
import type { ListChoice } from './ListChoice';

interface Props<Item extends object> {
  choice: ListChoice<Item>;
  title: string;
  icon: string;
  labelOf: (item: Item) => string;
  onChoose?: () => void;
}

const ROW_HEIGHT = 66;

/** Of several fields that were tapped while their lists were loading, only the last one opens. */
let tapped: object | undefined;

/** A field whose list is loaded when it is first opened, or at once to check a stored choice. */
export const QorPickerDynamicData = observer(function QorPickerDynamicData<Item extends object>({
  choice,
  title,
  icon,
  labelOf,
  onChoose,
}: Props<Item>) {
  const picker = useRef<QorPicker<Item>>(null);
  const opening = useRef(false);
  const [isOpening, setIsOpening] = useState(false);
  const isChecked = !choice.chosen || choice.isReady;

  const open = async () => {
    tapped = choice;
    if (opening.current) return;
    opening.current = true;
    // The tap is answered first, the cover drawn after that.
    startTransition(() => setIsOpening(true));
    const hasCome = await choice.load();
    // Reading a long answer keeps the phone busy. It can take a touch before the sheet is drawn.
    await new Promise((resolve) => setTimeout(resolve));
    opening.current = false;
    if (!hasCome) showNotification('error', textOfFailure(choice.list.failure));
    else if (tapped === choice) picker.current?.show();
    // The list opens first, the cover goes after that.
    startTransition(() => setIsOpening(false));
  };

  return (
    <View>
      <QorPicker
        ref={picker}
        data={choice.items}
        chosen={choice.chosen}
        onPress={() => void open()}
        onSelectItem={(item) => {
          choice.choose(item);
          onChoose?.();
        }}
        renderItem={(item) => (
          <QorText numberOfLines={1} isCut>
            {labelOf(item)}
          </QorText>
        )}
        searchableList
        modalTitle={title}
        icon={icon}
        staticInnerViewHeight={Screen.height / 2.5}
        rowHeight={ROW_HEIGHT}
        noSelectedView={
          <View style={styles.empty}>
            <QorIcon icon={icon} size={18} dynamicColor="secondary" />
            <QorText isSecondary>{title}</QorText>
          </View>
        }
      />
      {(isOpening || !isChecked) && (
        <View style={styles.waiting}>
          <Loading visible type="cover" width={50} height={50} />
        </View>
      )}
    </View>
  );
}) as <Item extends object>(props: Props<Item>) => ReactElement;

const styles = StyleSheet.create({
  empty: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  // Over the field alone, without the distance to the next one.
  waiting: { position: 'absolute', top: 0, start: 0, end: 0, bottom: 12 },
});
