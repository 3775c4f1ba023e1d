/*
 * Shows the reason and the note of the saved transfer that a preview was opened from, with a
 * button that opens a sheet to change them. The card takes the transfer and the list of reasons
 * from the shared preview state. The sheet edits a draft, which
 * `TransferUtils.updateFavoriteTransaction` sends under the transfer's id. Once that has
 * succeeded, the problem noted in the preview is cleared.
 */
import { observable } from 'mobx';
import { observer } from 'mobx-react';
import { useContext, useEffect } from 'react';
import { Pressable, StyleSheet, View } from 'react-native';
import { Const, Icons, getTheme, i18n, showModal } from '@/foundation';
import { CardView } from '@/kit/CardView';
import { QorIcon } from '@/kit/QorIcon';
import { QorText } from '@/kit/QorText';
import { runInSheet } from '@/kit/overlays/runInSheet';
import type { FavoriteTransfer, FavoriteTransferBase } from '@/model/FavoriteTransfer';
import type { TransferReason } from '@/services';
import { TransferUtils } from '../TransferUtils';
import { NoteInput } from './NoteInput';
import { SharedContext } from './SharedContext';
import { TransferReasonCode } from './TransferReasonCode';

/** The reason and the note that a saved transfer goes out with, and the way to change them. */
export const FavoriteDetails = observer(function FavoriteDetails({ hasEmptyNote }: { hasEmptyNote: boolean }) {
  const preview = useContext(SharedContext);
  const { favorite, destinationParty, reasons: load } = preview;
  // Empty until the reasons have loaded, so the title of the code is looked up in an empty list at
  // first.
  const reasons = load.value ?? [];
  const { reasonCode, description } = favorite?.favoriteData ?? {};
  const hasReason = Boolean(reasonCode);
  // The list is needed only to put a title to a code, so a transfer without a reason doesn't load
  // it. Depending on the boolean and not on the code avoids another load when one reason is
  // exchanged for another. The hook has to stay above the early return, as React needs the same
  // hooks in each render.
  useEffect(() => {
    if (hasReason) void load.refresh();
  }, [load, hasReason]);
  // `hasEmptyNote` can't bring up the card alone. With reason 7 and no note it adds a second line
  // with "-"; with neither of the two there is no card.
  if (!favorite || (!reasonCode && !description)) return null;
  // Editing waits until the receiver's details have been loaded.
  const isFixed = !destinationParty.value;
  const { text } = getTheme();
  const { reason, note, detail } = i18n.payment;
  return (
    <CardView style={styles.card}>
      <View style={styles.facts}>
        {hasReason && <Fact label={reason} value={TransferUtils.getTitleOfReasonCode(reasons, reasonCode)} />}
        {(description || hasEmptyNote) && <Fact label={note} value={description || '-'} />}
      </View>
      <Pressable
        role="button"
        aria-label={`${i18n.general.edit} ${detail}`}
        disabled={isFixed}
        onPress={() => showEdit(favorite, reasons, () => (preview.problem = undefined))}
        style={styles.edit}
      >
        <QorIcon icon={Icons.linerEdit} size={20} color={isFixed ? text.secondary : text.success} />
      </Pressable>
    </CardView>
  );
});

const Fact = ({ label, value }: { label: string; value: string }) => (
  <View style={styles.fact}>
    <QorText isSecondary>{label}</QorText>
    <QorText numberOfLines={1} fontWeight="semiBold">
      {value}
    </QorText>
  </View>
);

type Details = Pick<FavoriteTransferBase, 'reasonCode' | 'description'>;

/** Lets the person change the note, and the reason if the transfer has one. */
function showEdit({ id, favoriteData }: FavoriteTransfer, reasons: TransferReason[], onChanged: () => void) {
  const { reasonCode, description } = favoriteData;
  // A copy, so typing and then cancelling leaves the saved transfer as it was.
  const details = observable<Details>({ reasonCode, description });
  showModal({
    title: i18n.payment.detail,
    innerView: () => <EditDescriptionNadReasonCodeInnerView details={details} reasons={reasons} />,
    buttons: [
      {
        text: i18n.general.edit,
        // `onChanged` is chained to the update, so a failed one leaves the preview's problem
        // standing and rejects into `runInSheet`.
        onPress: (sheet) =>
          runInSheet(sheet, () => TransferUtils.updateFavoriteTransaction(id, details).then(onChanged)),
      },
      { text: i18n.general.cancel, type: 'secondary', onPress: (sheet) => sheet.close() },
    ],
  });
}

const EditDescriptionNadReasonCodeInnerView = observer(function EditDescriptionNadReasonCodeInnerView({
  details,
  reasons,
}: {
  details: Details;
  reasons: TransferReason[];
}) {
  // Read inside an observer, so that each change to the draft redraws the fields with their new
  // values.
  const { reasonCode, description = '' } = details;
  return (
    <View style={styles.body}>
      {Boolean(reasonCode) && (
        <TransferReasonCode
          data={reasons}
          selectedCode={reasonCode}
          onSelectReason={({ code }) => (details.reasonCode = code)}
        />
      )}
      <NoteInput value={description} onChangeText={(text) => (details.description = text)} />
    </View>
  );
});

/**
 * The edit button is 44 wide around an icon of 20, which leaves 12 on each side; the margin of -12
 * brings the icon itself to the edge of the content.
 */
const styles = StyleSheet.create({
  card: { flexDirection: 'row', alignItems: 'center' },
  facts: { flex: 1, minWidth: 0, gap: 10 },
  fact: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  edit: { width: 44, height: 44, alignItems: 'center', justifyContent: 'center', marginEnd: -12 },
  body: { padding: Const.screenPaddingHorizontal },
});
