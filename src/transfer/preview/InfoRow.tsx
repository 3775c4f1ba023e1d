/*
 * Shows one side of a transfer in one of three forms: placeholders while its owner is being looked
 * up, an error, or the finished row. The owner's name comes from the loaded `party`, whereas the
 * bank and the number come from `record`. As an observer it moves from one form to the next when
 * the load changes.
 */
import { observer } from 'mobx-react';
import { StyleSheet, View } from 'react-native';
import { Icons, StringUtils, i18n } from '@/foundation';
import { BankLogo } from '@/kit/BankLogo';
import { QorIcon } from '@/kit/QorIcon';
import { QorText } from '@/kit/QorText';
import { QorView } from '@/kit/QorView';
import { TryAgain } from '@/kit/TryAgain';
import { QorSkeletonLine } from '@/kit/Skeleton';
import type { ContactInfo } from '@/model/Contacts';
import type { Load } from '@/model/Load';
import { PartyRow } from '@/payment/PartyRow';
import { numberProblem } from '../ownerOf';
import type { TransferPartyInfo } from '../send/parties';

/** One party of a transfer: the bank, the owner's name as the server has it, and the number. */
export const InfoRow = observer(function InfoRow({
  label,
  record,
  party: { state, value, failure, refresh },
  testIds,
}: {
  label: string;
  record: ContactInfo;
  party: Load<TransferPartyInfo>;
  testIds?: { id: string; tryAgain: { id: string } };
}) {
  // `refresh` was taken off the load and is later called without it, so it must not depend on
  // `this`.
  const { type, bank } = record;
  // A value goes before the state: once there is one, the row stays in sight even during a new
  // load or after a failed one.
  if (!value && state !== 'failed') {
    return (
      <View testID={testIds?.id} style={styles.row}>
        <BankLogo loading swiftCode={undefined} />
        <View style={[styles.words, styles.waiting]}>
          <QorSkeletonLine width={150} />
          <QorSkeletonLine width={120} />
        </View>
      </View>
    );
  }
  if (!value) {
    // If the number itself is at fault, its own text is shown without a way to try again, as the
    // same number would be asked about. Other failures get a general text with the label, and the
    // button.
    const problem = numberProblem(failure);
    return (
      <View testID={testIds?.id} style={styles.row}>
        <QorView bgColor="surface" brColor="level4" style={styles.errorDisc}>
          <QorIcon icon={Icons.error} size={24} dynamicColor="error" />
        </QorView>
        <View style={styles.words}>
          <QorText color="error" numberOfLines={3}>
            {problem ?? StringUtils.replacePlaceholders(i18n.errors.inquiryError, label)}
          </QorText>
          {!problem && <TryAgain testId={testIds?.tryAgain.id} onPress={() => void refresh()} />}
        </View>
      </View>
    );
  }
  // A type that isn't listed here, or none, leaves the row without a kind.
  const kinds: Partial<Record<string, string>> = {
    CARD: i18n.general.card,
    DEPOSIT: i18n.general.deposit,
    IBAN: i18n.general.iban,
  };
  return (
    <PartyRow
      testId={testIds?.id}
      logo={<BankLogo swiftCode={bank?.swiftCode} />}
      label={label}
      title={value.title}
      kind={kinds[type ?? '']}
      number={record.getFormattedValue()}
    />
  );
});

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: 14, minHeight: 94, paddingVertical: 10 },
  words: { flex: 1, minWidth: 0, gap: 4 },
  waiting: { gap: 12 },
  errorDisc: { width: 50, height: 50, borderRadius: 25, alignItems: 'center', justifyContent: 'center' },
});
