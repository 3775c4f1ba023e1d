/*
 * Lists numbers found in pictures, grouped into cards, IBANs and those whose owner lookup failed,
 * and saves the selected ones. ScannedDestinations holds the state: every item is asking, found or
 * failed, and the observed screen and rows follow it. A tap on a row changes its item, the footer
 * button starts saving, and the outcome decides whether the screen closes. Each row also has a
 * menu that works on the same shared object.
 */
import { observer } from 'mobx-react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { Const, Icons, Metrics, StringUtils, i18n, onlyHere, showNotification } from '@/foundation';
import { IconButton } from '@/kit/IconButton';
import { Loading } from '@/kit/Loading';
import { NumberText } from '@/kit/NumberText';
import { QorText } from '@/kit/QorText';
import { textOfOutcome } from '@/model/Sending';
import type { FoundNumber } from '@/native';
import { BaseScreen, ScreenView } from '@/shell';
import { DestinationRow } from '../DestinationRow';
import { type ScannedDestination, ScannedDestinations } from './ScannedDestinations';
import { showScannedMenu } from './showScannedMenu';

/** The numbers that were found in pictures. Those that the person chooses become saved destinations. */
export const AddSmartScreen = observer(
  class AddSmartScreen extends BaseScreen<{ scannedItems: FoundNumber[] }> {
    /**
     * Created once from the first props; numbers passed in later wouldn't be added.
     */
    scanned = new ScannedDestinations(this.props.scannedItems);

    /** The screen stays for the numbers whose owners weren't known yet, or they would be lost. */
    add = async () => {
      const { saving, asking } = this.scanned;
      // Taken before the wait, because lookups can finish while saving runs. If one number was
      // still asking at the start and is found meanwhile, it wasn't part of this saving, and
      // closing the screen would lose it.
      const isLast = !asking.length;
      const tell = onlyHere(showNotification);
      const outcome = await saving.start();
      // Without an outcome there is nothing to report, so the screen stays as it is.
      if (!outcome) return;
      // Three ends are possible: a failure keeps the screen and shows its text, a success with
      // nothing left asking closes it, and a success with numbers still asking shows a message and
      // stays.
      if (outcome.state !== 'sent') tell('error', textOfOutcome(outcome));
      else if (isLast) this.navigatePop();
      else tell('success', i18n.transferScreen.addedSmart);
    };

    override render() {
      const { items, selected, isWaiting, saving } = this.scanned;
      const { addSmart, addSmartTitle, addSmartTypeTitle, errorSmartList } = i18n.transferScreen;
      // Failed items are taken out of the lists by type, so a number shows up once: an IBAN that
      // failed is under the errors and not among the IBANs. Items still asking stay under their
      // type.
      const failed = items.filter(({ state }) => state === 'failed');
      const of = (type: FoundNumber['type']) => items.filter((item) => item.type === type && item.state !== 'failed');
      return (
        <ScreenView
          title={addSmart}
          hasPadding
          footerButtons={[
            {
              text: selected.length ? `${i18n.general.add} (${selected.length})` : i18n.general.add,
              startIcon: Icons.add,
              disabled: isWaiting || saving.isSending,
              onPress: this.add,
            },
          ]}
        >
          <ScrollView contentContainerStyle={styles.content}>
            {items.length > 0 && <QorText numberOfLines={4}>{addSmartTitle}</QorText>}
            {this.renderList(addSmartTypeTitle.cardList, of('CARD'))}
            {this.renderList(addSmartTypeTitle.ibanList, of('IBAN'))}
            {this.renderList(addSmartTypeTitle.errorList, failed, errorSmartList)}
          </ScrollView>
          {saving.isSending && <Loading visible type="cover" />}
        </ScreenView>
      );
    }

    /**
     * An empty group leaves no title behind. Rows are keyed by their number, so a number may occur
     * just once within a group.
     */
    renderList(title: string, items: ScannedDestination[], hint?: string) {
      if (!items.length) return null;
      return (
        <View>
          <QorText fontWeight="semiBold" style={styles.title}>
            {title}
          </QorText>
          {hint && (
            <QorText isSecondary numberOfLines={3} style={styles.hint}>
              {hint}
            </QorText>
          )}
          {items.map((item) => (
            <ScannedRow key={item.contact.value} item={item} onMenu={() => showScannedMenu(item, this.scanned)} />
          ))}
        </View>
      );
    }
  },
);

/** A tap chooses a number, or asks for its owner again. */
const ScannedRow = observer(function ScannedRow({ item, onMenu }: { item: ScannedDestination; onMenu: () => void }) {
  // Reading the item here, in an observer of its own, lets a row follow its own lookup and
  // selection.
  const { contact, type, state, isSelected } = item;
  const { fetchData } = i18n.transferScreen;
  const format = type === 'CARD' ? Const.panFormat : Const.ibanIRFormat;
  // Picks the action by state. While asking it is undefined, so the row gets no press handler; a
  // found number is selected or unselected, and a failed one is looked up again.
  const press = { asking: undefined, found: () => item.toggle(), failed: () => item.askAgain() }[state];
  // The first line holds the owner, or a waiting text during the lookup. A failed number has no
  // owner to name and shows the number alone. The menu's label falls back to the number while the
  // title is empty.
  return (
    <DestinationRow
      item={contact}
      isChosen={isSelected}
      hasFailed={state === 'failed'}
      onPress={press}
      end={
        <IconButton
          icon={Icons.menu}
          label={`${i18n.general.more} ${contact.title || contact.value}`}
          onPress={onMenu}
        />
      }
    >
      {state !== 'failed' && <QorText numberOfLines={1}>{state === 'asking' ? fetchData : contact.title}</QorText>}
      <NumberText style={type === 'IBAN' && styles.long}>
        {StringUtils.formatValue(contact.value ?? '', format)}
      </NumberText>
    </DestinationRow>
  );
});

const styles = StyleSheet.create({
  content: { gap: 16, paddingVertical: Const.screenPaddingHorizontal },
  title: { marginBottom: 8 },
  hint: { marginBottom: 8, fontSize: Metrics.fontSize.M },
  long: { fontSize: Metrics.fontSize.S },
});
