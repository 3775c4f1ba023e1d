import { observer } from 'mobx-react';
import { StyleSheet, View } from 'react-native';
import { i18n } from '@/foundation';
import { BankLogo } from '@/kit/BankLogo';
import { QorPicker } from '@/kit/fields/QorPicker';
import { QorText } from '@/kit/QorText';
import type { Bank } from '@/model/Bank';
import { Banks } from '@/model/Banks';
import { DepositInput } from './DepositInput';
import type { NewDestination } from './NewDestination';

export const AddNewDeposit = observer(function AddNewDeposit({ destination }: { destination: NewDestination }) {
  const { chooseBank } = i18n.transferScreen;
  return (
    <View>
      <QorPicker
        data={Banks.getInstance().banks}
        chosen={destination.chosenBank}
        modalTitle={chooseBank}
        noSelectedView={<QorText isSecondary>{chooseBank}</QorText>}
        renderItem={(bank) => <BankRow bank={bank} />}
        onSelectItem={destination.chooseBank}
      />
      {destination.chosenBank && <DepositInput destination={destination} />}
    </View>
  );
});

const BankRow = ({ bank: { swiftCode, name } }: { bank: Bank }) => (
  <View style={styles.row}>
    <BankLogo noBackground width={32} swiftCode={swiftCode} style={styles.logo} />
    <QorText numberOfLines={1}>{name}</QorText>
  </View>
);

const styles = StyleSheet.create({
  logo: { marginStart: 0 },
  row: { flexDirection: 'row', alignItems: 'center', gap: 10 },
});
