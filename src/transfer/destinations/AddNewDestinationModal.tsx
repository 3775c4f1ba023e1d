import { type Sheet, TestIds, i18n, showModal, showNotification } from '@/foundation';
import type { ContactInfo } from '@/model/Contacts';
import { AddNewDestination } from './AddNewDestination';
import { DestinationOperation, type SavedChange } from './DestinationOperation';
import { NewDestination } from './NewDestination';
import { saveDestination } from './savedDestinations';

interface Options {
  /** Gets the destination once it is confirmed. */
  onSelect: (destination: ContactInfo) => void;
  onSelectFinish: SavedChange;
  /** It only goes to the saved ones, which need its owner's name. */
  isForSaving: boolean;
}

/** The sheet in which a new destination is entered. */
export const AddNewDestinationModal = { show };

function show({ onSelect, onSelectFinish, isForSaving }: Options) {
  const destination = new NewDestination();
  const { addNew } = i18n.transferScreen;

  const confirm = (sheet: Sheet) => {
    const { contact, state, saveAsContact } = destination;
    if (contact && (state === 'found' || !isForSaving)) {
      sheet.close();
      if (saveAsContact) void saveDestination(contact);
      onSelect(contact);
      onSelectFinish(contact, DestinationOperation.Add);
      return;
    }
    const title = missing(destination);
    if (title) showNotification('error', title);
    else void destination.ask();
  };

  showModal({
    title: addNew.MYSELF,
    isForTyping: true,
    innerView: () => <AddNewDestination destination={destination} />,
    buttons: [
      {
        text: i18n.general.confirm,
        testID: TestIds.transferDestinationScreen.addNewDestinationModal.confirmButton.id,
        onPress: confirm,
      },
    ],
    // Only the search for the owner ends: the entered number stays visible while the sheet slides away.
    onClose: destination.stop,
  });
}

/** What is to be entered before the owner can be asked for. */
function missing({ kind, state, problem, chosenBank, isDepositComplete }: NewDestination) {
  const { loadingWait, invalidNewDestination, chooseYourBank } = i18n.transferScreen;
  if (state === 'asking') return loadingWait;
  if (problem) return invalidNewDestination;
  if (state === 'failed') return undefined;
  if (kind !== 'DEPOSIT') return invalidNewDestination;
  if (!chosenBank) return chooseYourBank;
  return isDepositComplete ? undefined : i18n.exceptions.enterDepositNumberProperly;
}
