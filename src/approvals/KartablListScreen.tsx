import { observer } from 'mobx-react';
import { StringUtils, i18n } from '@/foundation';
import { LoadView } from '@/kit/lists/LoadView';
import { QorFlatList } from '@/kit/lists/QorFlatList';
import { Banks } from '@/model/Banks';
import type { Kartabl } from '@/model/Kartabl';
import { Kartabls } from '@/model/Kartabls';
import { BaseScreen, ScreenView, Screens } from '@/shell';
import { KartablCardView, KartablCardsSkeleton } from './KartablCardView';
import { createOrders, hasMissedOrders } from './reports';

/** All orders at one bank, page by page. */
export const KartablListScreen = observer(
  class KartablListScreen extends BaseScreen<{ bankId: number }> {
    orders = createOrders(this.props.bankId);

    override componentDidMount() {
      if (!this.orders.value) void this.orders.refresh();
    }

    override onShow() {
      if (Kartabls.getInstance().isOutdated || hasMissedOrders(this.orders)) void this.orders.refresh();
    }

    openOrder = (bankId: number, kartabl: Kartabl) => {
      // An answer that is on its way doesn't know what the person decides there.
      this.orders.changed();
      this.navigateTo({ screen: Screens.kartabl.details, props: { bankId, kartabl } });
    };

    renderItem = ({ item }: { item: Kartabl }) => (
      <KartablCardView item={item} bankId={this.props.bankId} onPress={this.openOrder} />
    );

    override render() {
      const { bankId } = this.props;
      const { name } = Banks.getInstance().getBankById(bankId);
      const data = Kartabls.getInstance().find(bankId)?.data ?? [];
      return (
        <ScreenView title={StringUtils.replacePlaceholders(i18n.kartabl.messageFromBank, name)} hasPadding>
          <LoadView
            load={this.orders}
            waiting={<KartablCardsSkeleton />}
            hidesOld={Kartabls.getInstance().isOutdated}
            isEmpty={() => !data.length}
          >
            {() => (
              <QorFlatList
                data={data}
                pages={this.orders}
                loadsAtEnd
                renderItem={this.renderItem}
                keyExtractor={keyOf}
              />
            )}
          </LoadView>
        </ScreenView>
      );
    }
  },
);

const keyOf = ({ kartablId }: Kartabl) => String(kartablId);
