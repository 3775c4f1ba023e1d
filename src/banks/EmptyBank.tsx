import { Icons, Images, TestIds, i18n } from '@/foundation';
import { NothingView } from '@/kit/lists/NothingView';
import { addBank } from '@/shell';

const { emptyView } = TestIds.bankScreen;

/** Shown in place of content that needs a bank, if the person has added none yet. */
export const EmptyBank = ({ description }: { description: string }) => (
  <NothingView
    picture={Images.homeEmpty}
    title={i18n.homeScreen.emptyBanks}
    text={description}
    button={i18n.pfm.addBankTitle}
    icon={Icons.add}
    testId={emptyView.id}
    buttonTestId={emptyView.startFromHereButton.id}
    onPress={() => addBank()}
  />
);
