/*
 * Creates the RechargeEntry that the later screens receive, and starts loading its saved numbers
 * when the screen mounts. Both tabs edit that one entry and differ in what follows a choice: the
 * internet tab leads to packages, the other to a top-up. In between, the chosen row or field
 * becomes a line, whose SIM type is dropped, kept or asked for.
 */
import { observer } from 'mobx-react';
import { Icons, ModalTypes, i18n, showModal } from '@/foundation';
import { RECHARGE_TYPE } from '@/model/Enumerations';
import { SimType } from '@/services';
import { BaseScreen, ScreenView, Screens } from '@/shell';
import { PageView } from '@/shell/TabView';
import { NumberPage } from './NumberPage';
import { RechargeEntry, type SavedNumber } from './RechargeEntry';

/** Where top-ups and internet packages begin: the person chooses a number and its operator. */
export const RechargeScreen = observer(
  class RechargeScreen extends BaseScreen<{ pageType?: RECHARGE_TYPE }> {
    /**
     * Built once for the life of the screen, with its own component id as the place to return to.
     */
    entry = new RechargeEntry(this.props.componentId);

    override componentDidMount() {
      void this.entry.favorites.start();
    }

    /**
     * A SIM type saved with the number is cleared, as it plays no part in a top-up.
     */
    topUp = (row?: SavedNumber) => {
      const { entry } = this;
      this.navigateTo({
        screen: Screens.recharge.topup,
        props: { entry, line: { ...entry.lineOf(row), simType: undefined } },
      });
    };

    /** Two operators sell other packages for SIM cards that are paid in advance. */
    buyPackage = (row?: SavedNumber) => {
      const { entry } = this;
      const line = entry.lineOf(row);
      const open = (simType?: SimType) =>
        this.navigateTo({ screen: Screens.recharge.internet, props: { entry, line: { ...line, simType } } });
      // Any other operator, or none, opens the packages without a SIM type, even if one was saved.
      // For MCI and IRANCELL a saved type spares the person the question.
      if (line.provider !== 'MCI' && line.provider !== 'IRANCELL') open();
      else if (line.simType) open(line.simType);
      else askForSimType(open);
    };

    /**
     * Only the internet page type names a starting tab, index 0. Otherwise the choice is left to
     * ScreenView.
     */
    override render() {
      const { title, internet, mobile } = i18n.recharge;
      return (
        <ScreenView
          title={title}
          useTab
          {...(this.props.pageType === RECHARGE_TYPE.INTERNET && { defaultActiveTab: 0 })}
        >
          <PageView title={internet}>
            <NumberPage entry={this.entry} hasDataCards onChoose={this.buyPackage} />
          </PageView>
          <PageView title={mobile}>
            <NumberPage entry={this.entry} onChoose={this.topUp} />
          </PageView>
        </ScreenView>
      );
    }
  },
);

function askForSimType(onChoose: (simType: SimType) => void) {
  const { title, type } = i18n.recharge.simType;
  const row = (icon: string, text: string, simType: SimType) => ({
    icon,
    title: text,
    onPress: () => onChoose(simType),
  });
  showModal({
    title,
    type: ModalTypes.List,
    listData: [
      row(Icons.walletCheck, type.credit, SimType.CREDIT),
      row(Icons.wallet, type.permanent, SimType.PERMANENT),
    ],
  });
}
