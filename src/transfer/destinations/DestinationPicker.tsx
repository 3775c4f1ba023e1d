import { observer } from 'mobx-react';
import { Component } from 'react';
import { Metrics, TestIds, i18n } from '@/foundation';
import { FieldError } from '@/kit/fields/FieldError';
import { BankUtils } from '@/model/BankUtils';
import type { ContactInfo } from '@/model/Contacts';
import { Screens, navigateTo } from '@/shell';
import { ContactPickerView, type ContactPickerViewProps } from '@/accounts/ContactPickerView';
import type { DestinationScreenProps } from './TransferDestinationScreen';

interface Props {
  placeholder?: string;
  /** The destination, if the owner keeps it. Then `onSetSelectedContact` gets the choice. */
  selectedContact?: ContactInfo;
  onSetSelectedContact?: (destination: ContactInfo) => void;
  /** What is wrong with the choice, if the owner keeps it. */
  error?: string;
  /** Called on every press, before the chooser opens. `press` presses once more. */
  onPress?: (press: () => void) => void;
  /** With `onPress`, which says so: the chooser stays closed if no bank can be used. */
  shouldCheckHasBanks?: boolean;
  /** The name of the screen with this field, where that decides what is offered. */
  parentScreen?: string;
  bgColor?: ContactPickerViewProps['bgColor'];
}

interface State {
  selectedContact: ContactInfo | null;
  error: string | undefined;
}

/** The field for who receives: it opens the chooser and shows what was chosen there. */
export const DestinationPicker = observer(
  class DestinationPicker extends Component<Props, State> {
    override state: State = { selectedContact: null, error: undefined };

    getSelectedDestination(): ContactInfo | null {
      return this.props.selectedContact ?? this.state.selectedContact;
    }

    setSelectedDestination = (selectedContact: ContactInfo | null) =>
      this.setState({ selectedContact, error: undefined });

    /** Says what is wrong, until something is chosen. */
    showError(error: string) {
      this.setState({ error });
    }

    press = () => {
      const { onPress, shouldCheckHasBanks } = this.props;
      onPress?.(this.press);
      if (!onPress || !shouldCheckHasBanks || BankUtils.mayUseBank()) this.openChooser();
    };

    openChooser() {
      const texts = i18n.savedDestinationsScreen;
      const props: DestinationScreenProps = {
        onSelectDestination: this.props.onSetSelectedContact ?? this.setSelectedDestination,
        addDestinationButtonTitle: texts.addNew.MYSELF,
        emptyListViewSubtext: texts.empty.subText,
        isModal: true,
        hasMyselfChipsItem: true,
        from: this.props.parentScreen,
        hasAddDestination: true,
        hasDeleteDestination: true,
        hasEditDestination: true,
      };
      navigateTo({ screen: Screens.transfer.destination, props, isModal: true });
    }

    override render() {
      const selected = this.getSelectedDestination();
      const error = this.props.error ?? this.state.error;
      return (
        <>
          <ContactPickerView
            {...(selected ? { contactInfo: selected } : { placeholder: this.props.placeholder })}
            onPress={this.press}
            imageSize={38}
            borderRadius={Metrics.radius.input}
            bgColor={this.props.bgColor ?? 'transparent'}
            hasError={Boolean(error)}
          />
          <FieldError testId={TestIds.transferScreen.validation.emptyDestination.id}>{error}</FieldError>
        </>
      );
    }
  },
);
