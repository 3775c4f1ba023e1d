import { observer } from 'mobx-react';
import { i18n } from '@/foundation';
import { BankUtils } from '@/model/BankUtils';
import type { MyselfContactInfo } from '@/model/Contacts';
import { User } from '@/model/User';
import { ContactPickerView } from '../ContactPickerView';
import { chooseSource } from './chooseSource';
import { groupLabel } from './ownRecords';
import type { SourceScreenProps } from './TransferSourceScreen';

interface Props
  extends
    Pick<SourceScreenProps, 'operation' | 'selectedBank' | 'hasSmartSource' | 'screenTitle' | 'isAccountsView'>,
    Pick<
      Parameters<typeof ContactPickerView>[0],
      'placeholder' | 'subTitle' | 'bgColor' | 'borderRadius' | 'imageSize' | 'testIds'
    > {
  selectedContact: MyselfContactInfo | undefined;
  onSetSelectedContact: (source: MyselfContactInfo) => void;
  /** Called on every press, before the chooser opens. */
  onPress?: () => void;
  /** The chooser opens only if a bank can be used. */
  shouldCheckHasBanks?: boolean;
}

/** The field for one of the person's own accounts, also one that can't pay now: it opens the chooser above itself. */
export const SourcePicker = observer(function SourcePicker({
  selectedContact,
  onSetSelectedContact,
  onPress,
  shouldCheckHasBanks,
  operation,
  selectedBank,
  hasSmartSource = true,
  isAccountsView = true,
  screenTitle = i18n.transferScreen.chooseSource,
  subTitle = selectedContact && kindOf(selectedContact),
  ...look
}: Props) {
  const press = () => {
    onPress?.();
    if (shouldCheckHasBanks && !BankUtils.getBankAvailable()) return;
    chooseSource({
      isAccountsView,
      isModal: true,
      screenTitle,
      hasSmartSource,
      ...(operation && { operation }),
      ...(selectedBank !== undefined && { selectedBank }),
      onSelectSource: onSetSelectedContact,
    });
  };
  return <ContactPickerView contactInfo={selectedContact} subTitle={subTitle} onPress={press} {...look} />;
});

const kindOf = (source: MyselfContactInfo) =>
  source.type === 'CARD' ? source.bank?.name : (groupLabel(source) ?? User.getInstance().displayName());
