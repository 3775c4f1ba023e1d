import { observer } from 'mobx-react';
import { Icons, ModalTypes, TestIds, i18n, showModal } from '@/foundation';
import { rials } from '@/kit/Row';
import { Navigation } from '@/native';
import { BaseScreen, ScreenView, Screens } from '@/shell';
import type { Group } from './Group';
import { ExpensesTab } from './expenses/ExpensesTab';
import { editGroup } from './groups/showGroupMenu';

const ids = TestIds.sorvanik.detailGroup;

interface Props {
  item: Group;
  /** The screen to which the way back leads, past those between. */
  rootComponentId?: string;
}

/** A group with all that it has spent. */
export const SorvanikDetailScreen = observer(
  class SorvanikDetailScreen extends BaseScreen<Props> {
    override componentDidMount() {
      void this.props.item.expenses.refresh();
    }

    override onBackPress() {
      const { rootComponentId } = this.props;
      if (rootComponentId) Navigation.popTo(rootComponentId).catch(() => this.navigatePop());
      else super.onBackPress();
    }

    showMenu = () => {
      const { item } = this.props;
      showModal({
        title: i18n.sorvanik.moreTitle,
        type: ModalTypes.List,
        listData: [
          {
            icon: Icons.receiptList,
            title: i18n.sorvanik.activity.title,
            testId: ids.activityTopBar.id,
            onPress: () => this.navigateTo({ screen: Screens.sorvanik.activity, props: { item } }),
          },
          {
            icon: Icons.linerEdit,
            title: i18n.sorvanik.more.editGroup,
            testId: ids.editGroup.id,
            onPress: () => editGroup(item),
          },
        ],
      });
    };

    override render() {
      const { item, componentId } = this.props;
      return (
        <ScreenView
          title={item.title}
          subTitle={`${i18n.sorvanik.totalAmount} ${rials(item.totalAmountOfExpenses)}`}
          testId={ids.id}
          endActionButton={{ icon: Icons.menu, label: i18n.general.more, onPress: this.showMenu }}
        >
          <ExpensesTab group={item} componentId={componentId} />
        </ScreenView>
      );
    }
  },
);
