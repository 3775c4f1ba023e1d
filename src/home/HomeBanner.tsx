import { observer } from 'mobx-react';
import { useState } from 'react';
import { Const, Images, i18n, onlyHere } from '@/foundation';
import { DefineCustomerUtils } from '@/accountOpening';
import { BankUtils } from '@/model/BankUtils';
import { Banks } from '@/model/Banks';
import { User } from '@/model/User';
import { Screens, navigateTo } from '@/shell';
import { PromotionBanner } from './PromotionBanner';

/** What the banner says to somebody who is on the way to an account at the partner bank. */
function accountOpening(status: string) {
  const { quvDefineCustomer, ondiraComplete, signupQuv, addQuv } = i18n.banner;
  const { titleBanner, subTitle } = quvDefineCustomer;
  const texts: Partial<Record<string, { title: string; subTitle: string }>> = {
    CREATE_CUSTOMER: { title: titleBanner, subTitle },
    INAUGURATE_DEPOSIT: ondiraComplete,
    INAUGURATE_DEPOSIT_IN_PROCESS: ondiraComplete,
    SIGN_UP: signupQuv,
    RESET_PASSWORD: addQuv,
  };
  return texts[status] ?? quvDefineCustomer;
}

/**
 * People whose face is known go on where the bank says that they stopped, unless they have left this screen by then.
 * Everybody else sees the offer.
 */
async function goOn() {
  const open = onlyHere(navigateTo);
  const { userIsEnrolled, userBannerStatus } = User.getInstance();
  const next = userIsEnrolled
    ? await DefineCustomerUtils.getStateAndNavigate()
    : { nextScreen: Screens.defineCustomer.processInProgress, nextState: userBannerStatus || 'CREATE_CUSTOMER' };
  if (next) open({ screen: next.nextScreen, props: { state: next.nextState } });
}

/** Offers an account at the partner bank to those who can open one, and top-ups to everybody else. */
export const HomeBanner = observer(function HomeBanner() {
  const [isAsking, setIsAsking] = useState(false);
  const partnerBank = Banks.find(Const.defineCustomer.QuvbankId);
  const canOpenAccount =
    BankUtils.checkPermissions(Const.permissions.defineCostumer.stateDetail) &&
    !partnerBank?.added &&
    !partnerBank?.isConnected;
  if (!canOpenAccount) {
    const { title, subTitle } = i18n.banner.internetPackage;
    return (
      <PromotionBanner
        title={title}
        subTitle={subTitle}
        picture={Images.topUp}
        onPress={() => navigateTo({ screen: Screens.recharge.main })}
      />
    );
  }
  const { userBannerStatus: state } = User.getInstance();
  return (
    <PromotionBanner
      {...accountOpening(state)}
      picture={Images.banksLogo.withoutText.light.QUVBIR!}
      subImageText={i18n.banner.quvDefineCustomer.title}
      loadingItem={!state}
      isBusy={isAsking}
      onPress={() => {
        setIsAsking(true);
        void goOn().finally(() => setIsAsking(false));
      }}
    />
  );
});
