import { useRef } from 'react';
import { View } from 'react-native';
import { Icons, Images } from '@/foundation';
import { MissingBanks } from '@/kit/MissingBanks';
import { MovementAmount, MovementTime } from '@/kit/MovementAmount';
import { QorButton, QorListView, QorText } from '@/kit/QorKit';
import { CardView, ErrorView } from '@/kit/SharedComponents';
import { DayList } from '@/kit/lists/DayList';
import { EmptyListView } from '@/kit/lists/EmptyListView';
import { LoadView } from '@/kit/lists/LoadView';
import { NothingView } from '@/kit/lists/NothingView';
import { Notice } from '@/kit/lists/Notice';
import { Example } from './Example';

const movements = ['2025-03-21T10:20:30+0330', '2025-03-21T08:00:00+0330', '2025-03-20T18:00:00+0330'];

export const Lists = () => {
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
            location.hash = 'PagedList';
            location.reload();
          }}
        />
      </Example>
      <Example name="LoadView" use="Shows in which state a Load is. Without a state of its own it fails like this:">
        <LoadView
          load={{ state: 'failed', value: undefined, refresh: () => {} }}
          waiting={null}
          failed={<ErrorView size="small" onTryAgain={() => {}} />}
        >
          {() => null}
        </LoadView>
      </Example>
      <Example name="EmptyListView" use="In place of a list without entries.">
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
      <Example name="Notice" use="Warns of something about the content above, and can lead to its remedy.">
        <Notice>موجودی یک بانک به‌روز نیست</Notice>
        <Notice icon={Icons.refresh} onPress={() => {}}>
          همه را به‌روز کنید
        </Notice>
        <MissingBanks banks={[{ name: 'ملی' }, { name: 'سامان' }]} />
        <QorText isSecondary>MissingBanks</QorText>
      </Example>
    </>
  );
};
