import { observer } from 'mobx-react';
import { useEffect } from 'react';
import { Pressable, StyleSheet, View } from 'react-native';
import { Const, Icons, getTheme, i18n, showModal } from '@/foundation';
import { CardView } from '@/kit/CardView';
import { QorIcon } from '@/kit/QorIcon';
import { QorText } from '@/kit/QorText';
import type { FavoriteTransfer, FavoriteTransferBase } from '@/model/FavoriteTransfer';
import { updateFavoriteTransaction } from '../send/updateFavoriteTransaction';
import type { PreviewSharedState } from './PreviewSharedState';
import { NoteInput, ReasonPicker, reasonOf } from './ReasonAndNote';

/** The reason and the note that a saved transfer goes out with, and the way to change them. */
export const FavoriteDetails = observer(function FavoriteDetails({ preview }: { preview: PreviewSharedState }) {
  const { favorite, destinationParty, reasons: load } = preview;
  const reasons = load.value ?? [];
  const { reasonCode, description } = favorite?.favoriteData ?? {};
  const hasReason = Boolean(reasonCode);
  useEffect(() => {
    if (hasReason) void load.refresh();
  }, [load, hasReason]);
  if (!favorite || (!reasonCode && !description)) return null;
  const isFixed = !destinationParty.value;
  const { text } = getTheme();
  return (
    <CardView style={styles.card}>
      <View style={styles.facts}>
        {hasReason && <Fact label={i18n.payment.reason} value={reasonOf(reasons, reasonCode)?.description ?? ''} />}
        <Fact label={i18n.payment.note} value={description || '-'} />
      </View>
      <Pressable
        role="button"
        aria-label={`${i18n.general.edit} ${i18n.payment.detail}`}
        disabled={isFixed}
        onPress={() => showEdit(favorite, preview)}
        style={styles.edit}
      >
        <QorIcon icon={Icons.linerEdit} size={20} color={isFixed ? text.secondary : text.primary} />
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

function showEdit({ id, favoriteData }: FavoriteTransfer, preview: PreviewSharedState) {
  const { reasonCode, description = '' } = favoriteData;
  const changes: Partial<FavoriteTransferBase> = {};
  showModal({
    title: i18n.payment.detail,
    innerView: (sheet) => (
      <View style={styles.body}>
        {Boolean(reasonCode) && (
          <ReasonPicker
            data={preview.reasons.value ?? []}
            code={changes.reasonCode ?? reasonCode}
            onSelectItem={({ code }) => {
              changes.reasonCode = code;
              sheet.forceUpdate();
            }}
          />
        )}
        <NoteInput
          value={changes.description ?? description}
          onChangeText={(text) => {
            changes.description = text;
            sheet.forceUpdate();
          }}
        />
      </View>
    ),
    buttons: [
      {
        text: i18n.general.edit,
        onPress(sheet) {
          sheet.toggleLoading(true);
          void updateFavoriteTransaction(id, changes).then(() => {
            preview.problem = undefined;
            sheet.close();
          });
        },
      },
      { text: i18n.general.cancel, type: 'secondary', onPress: (sheet) => sheet.close() },
    ],
  });
}

const styles = StyleSheet.create({
  card: { flexDirection: 'row', alignItems: 'center' },
  facts: { flex: 1, minWidth: 0, gap: 10 },
  fact: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  edit: { width: 44, height: 44, alignItems: 'center', justifyContent: 'center', marginEnd: -12 },
  body: { padding: Const.screenPaddingHorizontal },
});
