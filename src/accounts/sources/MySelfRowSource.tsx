import { observer } from 'mobx-react';
import { View } from 'react-native';
import { TestIds, i18n } from '@/foundation';
import { BankLogo } from '@/kit/BankLogo';
import type { MyselfContactInfo } from '@/model/Contacts';
import { NumberText } from '@/kit/NumberText';
import { OwnerGroup } from '../OwnerGroup';
import { byOwner, needsGroups } from '../owners';
import { SectionTitle } from './SectionTitle';
import { SourceRow } from './SourceRow';

interface Props {
  sectionItems: MyselfContactInfo[];
  sectionType: 'CARD' | 'DEPOSIT' | 'DISABLED_DEPOSIT';
  onSelect: (source: MyselfContactInfo) => void;
  /** A press on an account shows what can be done with it. */
  hasMenu: boolean;
}

/** The cards or deposits of one bank; deposits under their owners where a bank has those of several people. */
export const MySelfRowSource = observer(function MySelfRowSource({ sectionItems, sectionType, ...rest }: Props) {
  if (!sectionItems.length) return null;
  const titles = {
    CARD: i18n.general.cards,
    DEPOSIT: i18n.general.deposits,
    DISABLED_DEPOSIT: i18n.transferScreen.disabledDeposits,
  };
  const owners = sectionType === 'DEPOSIT' ? byOwner(sectionItems) : [];
  return (
    <View>
      <SectionTitle>{titles[sectionType]}</SectionTitle>
      {needsGroups(owners) ? (
        owners.map((records, index) => (
          <OwnerGroup
            key={records[0]!.referenceCif ?? ''}
            name={records[0]!.referenceCustomerName}
            isOpenAtFirst={index === 0}
          >
            <Rows records={records} bgColor="background" {...rest} />
          </OwnerGroup>
        ))
      ) : (
        <Rows records={sectionItems} {...rest} />
      )}
    </View>
  );
});

interface RowsProps extends Pick<Props, 'onSelect' | 'hasMenu'> {
  records: MyselfContactInfo[];
  bgColor?: 'background';
}

const Rows = observer(function Rows({ records, bgColor, onSelect, hasMenu }: RowsProps) {
  return records.map((record) => (
    <SourceRow
      key={record.value}
      logo={<BankLogo swiftCode={record.bank?.swiftCode} />}
      title={record.title}
      isDefault={record.isDefault}
      balance={record.balances?.withdrawalBalance}
      {...(bgColor && { bgColor })}
      hasMenu={hasMenu}
      onPress={() => onSelect(record)}
      testId={TestIds.transferSourceScreen.sectionList.sectionItem.id}
    >
      <NumberText>{record.getFormattedValue()}</NumberText>
    </SourceRow>
  ));
});
