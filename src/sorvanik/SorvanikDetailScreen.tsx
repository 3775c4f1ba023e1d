/*
 * Shows one group, with its name and total in the head. Usually it has two tabs, the balances and
 * the expenses, and a menu that leads to the activity log, to editing and to sharing the balances.
 * When the groups are kept on this phone, only the expenses are shown, without tabs or menu. The
 * group comes in as a prop and is read anew at each render, so a reload reaches the screen through
 * that same object.
 */
import { observer } from 'mobx-react';
import { getTheme, Icons, ModalTypes, TestIds, i18n, rials, showModal } from '@/foundation';
import { Navigation } from '@/native';
import { BaseScreen, PageView, ScreenView, Screens } from '@/shell';
import { reloadGroup } from './changes';
import { isOnThisPhone } from './data';
import type { Group } from './Group';
import { AccountManager } from './balances/AccountManager';
import { shareBalances } from './balances/shareBalances';
import { ExpensesManager } from './expenses/ExpensesManager';
import { editGroup } from './groups/showGroupMenu';

const ids = TestIds.sorvanik.detailGroup;

interface Props {
  item: Group;
  /** The screen to which the way back leads, past those between. */
  rootComponentId?: string;
}

/** A group: all that it has spent, and who owes whom for that. */
export const SorvanikDetailScreen = observer(
  class SorvanikDetailScreen extends BaseScreen<Props> {
    /**
     * Nothing waits for the reload here: its results arrive through the group, which the parts of
     * the screen observe.
     */
    override loadFigures() {
      void reloadGroup(this.props.item);
    }

    /**
     * With a rootComponentId the way back skips the screens between. If that screen can't be
     * reached, popTo rejects and the ordinary step back is taken instead, so the person is not
     * stuck here.
     */
    override onBackPress() {
      const { rootComponentId } = this.props;
      if (rootComponentId) Navigation.popTo(rootComponentId).catch(() => this.navigatePop());
      else super.onBackPress();
    }

    /**
     * An arrow function, because it is handed over as a bare callback and still needs `this` for
     * the props and for navigateTo.
     */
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
          {
            icon: Icons.share,
            title: i18n.sorvanik.shareBalances,
            color: getTheme().text.secondWarning,
            // This can be pressed before the balances have loaded; shareBalances checks that
            // itself and tells the person.
            onPress: () => shareBalances(item),
          },
        ],
      });
    };

    override render() {
      const { item, componentId } = this.props;
      // Both layouts share this head, so the title and the total are the same with tabs and
      // without.
      const frame = {
        title: item.title,
        subTitle: `${i18n.sorvanik.totalAmount} ${rials(item.totalAmountOfExpenses)}`,
        testId: ids.id,
      };
      // Made once for both layouts: it is either the whole content or what the second tab holds.
      const expenses = <ExpensesManager group={item} componentId={componentId} />;
      // Only the server knows who owes whom.
      if (isOnThisPhone()) return <ScreenView {...frame}>{expenses}</ScreenView>;
      return (
        <ScreenView
          {...frame}
          useTab
          endActionButton={{ icon: Icons.menu, label: `${i18n.general.more} ${item.title}`, onPress: this.showMenu }}
        >
          <PageView title={i18n.sorvanik.accountManager.title} testID={ids.accountTab.id}>
            <AccountManager group={item} componentId={componentId} />
          </PageView>
          <PageView title={i18n.sorvanik.expenseManager.title} testID={ids.expenseTab.id}>
            {expenses}
          </PageView>
        </ScreenView>
      );
    }
  },
);
