/*
 * Shows lists, what stands in for them while they load, fail or are empty, and the notes around
 * them. Loads and Scrolling are small components of their own because they need state or refs to
 * be tried out. Most of the rest gets fixed samples. The paged list is not drawn here: its button
 * changes the address and loads the page again.
 */
import { useRef, useState } from 'react';
import { View, type ViewInstance } from 'react-native';
import { Icons, Images } from '@/foundation';
import { MissingBanks } from '@/kit/MissingBanks';
import { MovementAmount, MovementTime } from '@/kit/MovementAmount';
import { QorButton, QorListView, QorSkeletonLine, QorText } from '@/kit/QorKit';
import { CardView, ErrorView } from '@/kit/SharedComponents';
import { Chips } from '@/kit/lists/Chips';
import { DayList } from '@/kit/lists/DayList';
import { EmptyListView } from '@/kit/lists/EmptyListView';
import { LoadView } from '@/kit/lists/LoadView';
import { NothingView } from '@/kit/lists/NothingView';
import { Notice } from '@/kit/lists/Notice';
import { QorScrollView } from '@/kit/lists/QorScrollView';
import { Example, Row } from './Example';

/**
 * Newest first, two on one day and one on the day before, so DayList has two days to draw. In the
 * Persian calendar they lie on either side of the new year, 1 Farvardin 1404 and 30 Esfand 1403.
 * Each string is also the key of its row and must be unique; the second one is picked out by
 * comparison to get the negative amount.
 */
const movements = ['2025-03-21T10:20:30+0330', '2025-03-21T08:00:00+0330', '2025-03-20T18:00:00+0330'];

/**
 * One sample for each thing that LoadView can draw. 'empty' and 'content' are both 'loaded' and
 * differ only in the length of the value, which is what isEmpty looks at. `as const` makes the
 * arrays readonly, hence the type argument `readonly string[]` below.
 */
const loads = {
  waiting: { state: 'loading', value: undefined },
  failed: { state: 'failed', value: undefined },
  empty: { state: 'loaded', value: [] },
  content: { state: 'loaded', value: ['تهران', 'کرج'] },
} as const;

const Loads = () => {
  // The name of a sample, not the state of the load: 'waiting' stands for the state 'loading'.
  const [state, setState] = useState<keyof typeof loads>('waiting');
  // Object.keys returns plain strings, so the cast gives the chips back their exact keys.
  // Refreshing or trying again goes to 'waiting' and stays there, as nothing is really loaded;
  // another chip leads on.
  return (
    <>
      <Chips
        items={Object.keys(loads).map((title) => ({ key: title as keyof typeof loads, title }))}
        activeKey={state}
        onTabChange={({ key }) => setState(key)}
      />
      <LoadView<readonly string[]>
        load={{ ...loads[state], refresh: () => setState('waiting') }}
        waiting={<QorSkeletonLine bgColor="surface" />}
        failed={<ErrorView size="small" onTryAgain={() => setState('waiting')} />}
        isEmpty={({ length }) => !length}
        empty={<EmptyListView size="small" message="شهری نیست" />}
      >
        {(cities) => cities.map((city) => <QorText key={city}>{city}</QorText>)}
      </LoadView>
    </>
  );
};

const Scrolling = () => {
  const scroll = useRef<QorScrollView>(null);
  // All eight rows share this ref. React fills it row by row when they mount, so the last one
  // remains, and scrollIntoView goes to row 8. The height of 120 leaves the rows something to
  // scroll.
  const last = useRef<ViewInstance>(null);
  return (
    <>
      <QorScrollView ref={scroll} style={{ height: 120 }}>
        {Array.from({ length: 8 }, (_, index) => (
          <View key={index} ref={last}>
            <QorText>سطر {index + 1}</QorText>
          </View>
        ))}
      </QorScrollView>
      <Row>
        <QorButton
          size="small"
          type="secondary"
          text="scrollIntoView"
          onPress={() => scroll.current!.scrollIntoView(last.current)}
        />
        <QorButton size="small" type="secondary" text="scrollToTop" onPress={() => scroll.current!.scrollToTop()} />
      </Row>
    </>
  );
};

export const Lists = () => {
  // Lets a row reach the list it stands in. It is null while the data is being written, but is
  // read only when a row is pressed.
  const settings = useRef<QorListView>(null);
  return (
    <>
      <Example name="QorListView" use="Rows like those of a settings page, with icons, captions, a badge or a switch.">
        <CardView style={{ padding: 0 }}>
          <QorListView
            ref={settings}
            showItemSeparator
            data={[
              {
                id: 'devices',
                title: 'دستگاه‌های فعال',
                subTitle: 'دو دستگاه',
                iconStart: Icons.monitor,
                iconEnd: Icons.chevronLeft,
                // The list hands over the id of the pressed row, here 'devices', and that row is
                // marked as loading. No call here ends it.
                onPress: (id) => settings.current!.setItemLoading(id, true),
              },
              { title: 'نسخه', iconStart: Icons.refresh, update: 'به‌روزرسانی', frontTitle: '1.0.0' },
              { title: 'پیام‌ها', upTitle: 'امروز', iconStart: Icons.receiptList, titleColor: '#8258ce' },
              { title: 'ورود با اثر انگشت', type: 'switch', switchDefaultValue: true, iconStart: Icons.fingerPrint },
            ]}
          />
        </CardView>
      </Example>
      <Example name="DayList" use="Movements of money under their days. It loads page by page and can have thousands.">
        <View style={{ height: 330 }}>
          <DayList
            items={movements}
            dateOf={(date) => date}
            keyOf={(date) => date}
            heightOf={() => 74}
            renderItem={(date) => (
              <CardView style={{ flexDirection: 'row', justifyContent: 'space-between' }}>
                <MovementTime date={date} />
                <MovementAmount amount={date === movements[1] ? -480_000 : 2_500_000} />
              </CardView>
            )}
          />
        </View>
      </Example>
      <Example name="QorFlatList" use="Any other list that comes page by page, and can be pulled down to load anew.">
        <QorButton
          size="small"
          type="secondary"
          text="open"
          onPress={() => {
            // Setting the hash does not load the page by itself, it only changes the address. It
            // has to come before the reload, which then starts the app with the new hash.
            location.hash = 'PagedList';
            // Starts everything afresh, so the state of the gallery is gone afterwards.
            location.reload();
          }}
        />
      </Example>
      <Example name="QorScrollView" use="All else that scrolls. It can bring one of its parts into sight.">
        <Scrolling />
      </Example>
      <Example name="LoadView" use="Draws what a Load holds, or why there is nothing yet.">
        <Loads />
      </Example>
      <Example name="ErrorView" of={ErrorView} use="In place of what could not be loaded.">
        <ErrorView size="small" onTryAgain={() => {}} />
        <ErrorView size="small" message="بانک پاسخ نمی‌دهد." />
      </Example>
      <Example name="EmptyListView" of={EmptyListView} use="In place of a list without entries.">
        <EmptyListView isCenter={false} message="هنوز تراکنشی ندارید" />
        <EmptyListView size="small" icon={Icons.card} message="کارتی نیست" />
      </Example>
      <Example name="NothingView" use="Where there is nothing yet, and one button changes that.">
        <NothingView
          picture={Images.homeEmpty}
          title="هنوز بانکی ندارید"
          text="بانک‌های خود را اضافه کنید تا همه را یک‌جا ببینید."
          button="افزودن بانک"
          icon={Icons.add}
          onPress={() => {}}
        />
      </Example>
      <Example name="Notice" of={Notice} use="Warns of something about the content above, and can lead to its remedy.">
        <Notice>موجودی یک بانک به‌روز نیست</Notice>
        <Notice icon={Icons.refresh} onPress={() => {}}>
          همه را به‌روز کنید
        </Notice>
        <Notice numberOfLines={0}>
          موجودی این بانک‌ها به‌روز نیست: ملی، سامان، پارسیان، پاسارگاد، صادرات، ملت، تجارت
        </Notice>
      </Example>
      <Example name="MissingBanks" use="Under a total that some banks are missing from.">
        <MissingBanks banks={[{ name: 'ملی' }, { name: 'سامان' }]} />
      </Example>
    </>
  );
};
