/*
 * Draws one section of a bank's accounts: a heading, then rows that hand their record to
 * `onSelect`. Deposits may be split by `byOwner` into groups of which the first starts open; the
 * same `Rows` draws both the split and the flat list. What a press does is up to the caller, and
 * `hasItemMoreOperationsCapability` is only passed on to the row as `hasMenu`.
 */
import { observer } from 'mobx-react';
import { View } from 'react-native';
import { TestIds, i18n } from '@/foundation';
import { BankLogo } from '@/kit/BankLogo';
import type { MyselfContactInfo } from '@/model/Contacts';
import { NumberText } from '@/kit/NumberText';
import { OwnerGroup } from '../OwnerGroup';
import { byOwner, needsGroups } from '../owners';
import { SectionHeader } from './SectionHeader';
import { SourceRow } from './SourceRow';

interface Props {
  sectionItems: MyselfContactInfo[];
  sectionType: 'CARD' | 'DEPOSIT' | 'DISABLED_DEPOSIT';
  /** In place of the name for this kind of account. */
  sectionTitle?: string;
  onSelect: (source: MyselfContactInfo) => void;
  /** A press on an account shows what can be done with it. */
  hasItemMoreOperationsCapability: boolean;
}

/** The cards or deposits of one bank; deposits under their owners where a bank has those of several people. */
export const MySelfRowSource = observer(function MySelfRowSource({
  sectionItems,
  sectionType,
  sectionTitle,
  ...rest
}: Props) {
  // Without this an empty section would still show its heading.
  if (!sectionItems.length) return null;
  const { type } = i18n.transferScreen;
  // Other section types get no owners, so `needsGroups` is false and they stay flat. Deposits of
  // owners 1, 1 and 2 make groups of two and one and are split; those of owners 1 and 2 make two
  // single groups and stay flat.
  const owners = sectionType === 'DEPOSIT' ? byOwner(sectionItems) : [];
  // `records[0]` exists because `byOwner` creates a group only to put a deposit into it.
  // `DISABLED_DEPOSIT` falls back to the heading for deposits if no `sectionTitle` is given.
  return (
    <View>
      <SectionHeader>{sectionTitle ?? type[sectionType === 'CARD' ? 'CARD' : 'DEPOSIT']}</SectionHeader>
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

interface RowsProps extends Pick<Props, 'onSelect' | 'hasItemMoreOperationsCapability'> {
  records: MyselfContactInfo[];
  bgColor?: 'background';
}

const Rows = observer(function Rows({ records, bgColor, onSelect, hasItemMoreOperationsCapability }: RowsProps) {
  // `value` serves as the key, so it has to be unique among the records of one list.
  return records.map((record) => (
    <SourceRow
      key={record.value}
      logo={<BankLogo swiftCode={record.bank?.swiftCode} />}
      title={record.title}
      isDefault={record.isDefault}
      balance={record.balances?.withdrawalBalance}
      {...(bgColor && { bgColor })}
      hasMenu={hasItemMoreOperationsCapability}
      onPress={() => onSelect(record)}
      testId={TestIds.transferSourceScreen.sectionList.sectionItem.id}
    >
      <NumberText>{record.getFormattedValue()}</NumberText>
    </SourceRow>
  ));
});
