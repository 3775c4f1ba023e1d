/*
 * Builds the home screen's menu as a list of entries and leaves the drawing to `Menu`. Each entry
 * opens its own screen.
 */
import { observer } from 'mobx-react';
import { Const, Icons, TestIds, i18n } from '@/foundation';
import { User } from '@/model/User';
import { Screens, navigateTo } from '@/shell';
import { Menu } from './Menu';

const { transferBtn, creditBtn, pfmBtn } = TestIds.mainScreen;

/** The three buttons below the assets: transfer, credit and personal finance. */
export const AssetsMenu = observer(function AssetsMenu() {
  // `permissionName` takes different kinds of value: plain `true` for transfers, a condition for
  // credit and a permission constant for personal finance. The comparison with `true` means that a
  // `creditWallet` that isn't set yet counts as no. The list is built while rendering, so the
  // observer can follow what it reads.
  return (
    <Menu
      list={[
        {
          id: 'Transfer',
          title: i18n.homeScreen.smartTransfer,
          icon: Icons.transferV2,
          permissionName: true,
          onPress: () => navigateTo({ screen: Screens.transfer.main }),
          testId: transferBtn.id,
        },
        {
          id: Const.menus.CREDIT,
          title: i18n.credit.creditScreenTitle,
          icon: Icons.autoPaymentOn,
          permissionName: User.getInstance().creditWallet === true,
          onPress: () => navigateTo({ screen: Screens.credit.main }),
          testId: creditBtn.id,
        },
        {
          id: Const.menus.PFM,
          title: i18n.pfm.title,
          icon: Icons.statusUp,
          permissionName: Const.permissions.pfm.categorizedStatement,
          onPress: () => navigateTo({ screen: Screens.pfm.main }),
          testId: pfmBtn.id,
        },
      ]}
    />
  );
});
