import { observer } from 'mobx-react';
import { StyleSheet, View } from 'react-native';
import { Icons, Metrics, StringUtils, i18n } from '@/foundation';
import { BankLogo } from '@/kit/BankLogo';
import { QorIcon } from '@/kit/QorIcon';
import { QorText } from '@/kit/QorText';
import { QorView } from '@/kit/QorView';
import { QorSkeletonLine } from '@/kit/Skeleton';
import type { ContactInfo } from '@/model/Contacts';
import type { Load } from '@/model/Load';
import { NumberText } from '@/kit/NumberText';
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
  const { type, bank } = record;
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
  const kinds: Partial<Record<string, string>> = {
    CARD: i18n.general.card,
    DEPOSIT: i18n.general.deposit,
    IBAN: i18n.general.iban,
  };
  return (
    <View testID={testIds?.id} style={styles.row}>
      <BankLogo swiftCode={bank?.swiftCode} />
      <View style={styles.words}>
        <QorText numberOfLines={1} isSecondary style={styles.small}>
          {label}
        </QorText>
        {value.title && (
          // A cut name could be somebody else's.
          <QorText numberOfLines={4} fontWeight="semiBold">
            {value.title}
          </QorText>
        )}
        <View style={styles.number}>
          <QorText style={styles.small}>{kinds[type ?? '']}</QorText>
          <View style={styles.figures}>
            <NumberText style={styles.small}>{record.getFormattedValue()}</NumberText>
          </View>
        </View>
      </View>
    </View>
  );
});

export const TryAgain = ({ testId, onPress }: { testId: string | undefined; onPress: () => void }) => (
  <QorView bgColor="transparent" activeOpacity={0.6} testId={testId} onPress={onPress} style={styles.tryAgain}>
    <QorIcon icon={Icons.refresh} size={18} dynamicColor="darkSuccess" />
    <QorText color="darkSuccess">{i18n.general.tryAgain}</QorText>
  </QorView>
);

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: 14, minHeight: 94, paddingVertical: 10 },
  words: { flex: 1, minWidth: 0, gap: 4 },
  waiting: { gap: 12 },
  small: { fontSize: Metrics.fontSize.M },
  number: { flexDirection: 'row', alignItems: 'center', gap: 6 },
  figures: { flexShrink: 1, minWidth: 0 },
  errorDisc: { width: 50, height: 50, borderRadius: 25, alignItems: 'center', justifyContent: 'center' },
  tryAgain: { flexDirection: 'row', alignItems: 'center', gap: 6, minHeight: 44, alignSelf: 'flex-start' },
});
