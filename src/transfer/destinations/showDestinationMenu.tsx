/*
 * Opens the menu of a saved destination and leads on to renaming or deleting it. Each action
 * closes the menu and opens a sheet of its own, which sends the change through runInSheet and then
 * reports it to onSelectFinish with the matching DestinationOperation. Nothing is kept between the
 * steps but the item and that callback, which are handed from one function to the next.
 */
import { StyleSheet, View } from 'react-native';
import { Const, Icons, Metrics, type Sheet, StringUtils, getTheme, i18n, showModal } from '@/foundation';
import { BankPicture } from '@/kit/BankPicture';
import { Emblem, emblemPicture } from '@/kit/overlays/Emblem';
import { ModalActionListItem } from '@/kit/overlays/ModalActionListItem';
import { askForName } from '@/kit/overlays/askForName';
import { runInSheet } from '@/kit/overlays/runInSheet';
import { QorText } from '@/kit/QorText';
import { QorView } from '@/kit/QorView';
import type { ContactInfo } from '@/model/Contacts';
import { textOfFailure } from '@/services';
import { NumberText } from '@/kit/NumberText';
import { ContactPickerView } from '@/accounts/ContactPickerView';
import { DestinationOperation, type SavedChange } from './DestinationOperation';
import { DestinationRow } from './DestinationRow';
import { SavedLines } from './SavedLines';
import { removeDestination, renameDestination } from './savedDestinations';

const titleLength = 30;

/** What can be done with a saved destination. */
export function showDestinationMenu(item: ContactInfo, onSelectFinish: SavedChange) {
  const { editTitle, removeTitle } = i18n.savedDestinationsScreen.moreModal;
  showModal({
    title: item.getTitleWithName(true),
    showHeader: false,
    // The next sheet is opened from the callback of close, so the menu is dismissed first instead
    // of staying underneath.
    innerView: (sheet) => (
      <View style={[styles.body, styles.menu]}>
        <DestinationRow item={item} bgColor="background">
          <SavedLines item={item} />
        </DestinationRow>
        <QorView bgColor="level4" style={styles.line} />
        <ModalActionListItem
          icon={Icons.linerEdit}
          title={editTitle}
          onPress={() => sheet.close(() => showRename(item, onSelectFinish))}
        />
        <ModalActionListItem
          icon={Icons.deleteOutline}
          color={getTheme().text.error}
          title={removeTitle}
          onPress={() => sheet.close(() => showRemove(item, onSelectFinish))}
        />
      </View>
    ),
  });
}

/**
 * The field starts with the bare title, while the menu shows getTitleWithName, so the person edits
 * just the part that is saved.
 */
function showRename(item: ContactInfo, onSelectFinish: SavedChange) {
  const { editModal } = i18n.savedDestinationsScreen;
  const texts = i18n.transferDestinationScreen;
  askForName({
    title: editModal.title,
    name: item.title,
    placeholder: editModal.customTitle,
    maxLength: titleLength,
    missing: StringUtils.replacePlaceholders(texts.emptyRequiredInquiryValue, texts.title),
    button: i18n.general.edit,
    children: <ContactPickerView contactInfo={item} bgColor="level2" borderRadius={Metrics.radius.M} />,
    async onName(title, sheet) {
      await runInSheet(sheet, () => renameDestination(item, title), {
        success: texts.renameSuccessfully,
        // Whatever the failure was, the text is the same here; deleting, in contrast, tells the
        // reason.
        textOf: () => texts.renameFailed,
      });
      // Reached only if runInSheet resolves. The item passed on is the object from before, and
      // renameDestination doesn't write the new title into it, so the receiver has to reload to
      // show it.
      onSelectFinish(item, DestinationOperation.Edit);
    },
  });
}

function showRemove(item: ContactInfo, onSelectFinish: SavedChange) {
  const { removeModal, title } = i18n.savedDestinationsScreen;

  // The sheet comes from the button that was pressed, so the request runs in the confirmation
  // sheet, not in the menu that was closed before.
  const remove = async (sheet: Sheet) => {
    await runInSheet(sheet, () => removeDestination(item), {
      success: removeModal.successMessage,
      // Puts the title of the saved destinations before the reason, as the text of a failure alone
      // wouldn't say what it is about.
      textOf: (failure) => `${title} ${textOfFailure(failure)}`,
    });
    onSelectFinish(item, DestinationOperation.Delete);
  };

  showModal({
    title: removeModal.title,
    innerView: () => (
      <View style={[styles.body, styles.centred]}>
        <Emblem>
          <BankPicture swiftCode={item.bank?.swiftCode} style={emblemPicture} />
        </Emblem>
        <NumberText>{item.getFormattedValue()}</NumberText>
        <QorText isSecondary>{item.getTitleWithName()}</QorText>
      </View>
    ),
    buttons: [
      { text: i18n.general.remove, type: 'delete', onPress: remove },
      { text: i18n.general.cancel2, type: 'secondary', onPress: (sheet) => sheet.close() },
    ],
  });
}

/**
 * menu comes after body in the style array and overrides its gap and bottom margin; the top margin
 * stays 10. The line's margin of -22 takes back the gap of 20 and 2 more, so it lies over the
 * lower edge of the row above.
 */
const styles = StyleSheet.create({
  body: { marginHorizontal: Const.screenPaddingHorizontal, marginVertical: 10, gap: 8 },
  menu: { gap: 20, marginBottom: 22 },
  centred: { alignItems: 'center' },
  line: { height: 1, marginTop: -22 },
});
