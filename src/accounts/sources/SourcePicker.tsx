import { observer } from 'mobx-react';
import { Component } from 'react';
import { i18n } from '@/foundation';
import { FieldError } from '@/kit/fields/FieldError';
import { BankUtils } from '@/model/BankUtils';
import type { MyselfContactInfo } from '@/model/Contacts';
import { User } from '@/model/User';
import { ContactPickerView, type ContactPickerViewProps } from '../ContactPickerView';
import type { SourceScreenProps } from './TransferSourceScreen';
import { chooseSource } from './chooseSource';
import { groupLabel } from './ownRecords';

interface Props
  extends
    Pick<SourceScreenProps, 'from' | 'operation' | 'selectedBank' | 'hasSmartSource' | 'screenTitle'>,
    Omit<ContactPickerViewProps, 'contactInfo' | 'isSource' | 'sourceSubtext' | 'hasError' | 'onPress'> {
  /** The account, if the owner keeps it. Then `onSetSelectedContact` gets the choice. */
  selectedContact?: MyselfContactInfo;
  onSetSelectedContact?: (source: MyselfContactInfo) => void;
  /** What is wrong with the choice. */
  error?: string;
  /** Called on every press, before the chooser opens. `press` presses once more. */
  onPress?: (press: () => void) => void;
  /** The chooser stays closed if no bank can be used. */
  shouldCheckHasBanks?: boolean;
  /** Under the field stands whose account it is, or of which kind. */
  needToShowSourceNickName?: boolean;
}

/** The field for one of the person's own accounts, also one that can't pay now: it opens the chooser above itself. */
export const SourcePicker = observer(
  class SourcePicker extends Component<Props, { selectedContact: MyselfContactInfo | undefined }> {
    override state = { selectedContact: undefined };

    getSelectedSource(): MyselfContactInfo | undefined {
      return this.props.selectedContact ?? this.state.selectedContact;
    }

    setSelectedDestination = (selectedContact: MyselfContactInfo) => {
      const { onSetSelectedContact } = this.props;
      if (onSetSelectedContact) onSetSelectedContact(selectedContact);
      else this.setState({ selectedContact });
    };

    press = () => {
      const { onPress, shouldCheckHasBanks, from = 'transferModal', operation, selectedBank } = this.props;
      const { hasSmartSource = true, screenTitle = i18n.transferScreen.chooseDepositSource } = this.props;
      onPress?.(this.press);
      if (shouldCheckHasBanks && !BankUtils.mayUseBank()) return;
      chooseSource({
        from,
        operation,
        selectedBank,
        hasSmartSource,
        screenTitle,
        isModal: true,
        // A bill pays itself only from an account that can pay.
        hasDisabledDeposits: from !== 'autoPayment',
        onSelectSource: this.setSelectedDestination,
      });
    };

    override render() {
      const { needToShowSourceNickName = true, error } = this.props;
      const source = this.getSelectedSource();
      return (
        <>
          <ContactPickerView
            {...this.props}
            isSource
            contactInfo={source}
            sourceSubtext={source && needToShowSourceNickName ? subtextOf(source) : undefined}
            hasError={Boolean(error)}
            onPress={this.press}
          />
          <FieldError>{error}</FieldError>
        </>
      );
    }
  },
);

const subtextOf = (source: MyselfContactInfo) =>
  source.type === 'CARD' ? source.bank?.name : (groupLabel(source) ?? User.getInstance().displayName());
