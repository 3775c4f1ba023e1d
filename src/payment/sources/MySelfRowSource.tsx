/*
 * Draws one titled section of a bank's sources, either as a flat list of rows or as foldable
 * cards, one for each owner. Records come in already filtered, and a tapped row hands its own
 * record to onSelect unchanged. Both layouts go through Rows, so a source looks and behaves the
 * same in each. What is kept here is whether an owner's card is open, and each card holds that for
 * itself.
 */
import { observer } from 'mobx-react';
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { Icons, Metrics, TestIds, i18n } from '@/foundation';
import { BankLogo } from '@/kit/BankLogo';
import { CardView } from '@/kit/CardView';
import { QorIcon } from '@/kit/QorIcon';
import { QorText } from '@/kit/QorText';
import { QorView } from '@/kit/QorView';
import { StyleUtils } from '@/kit/StyleUtils';
import type { MyselfContactInfo } from '@/model/Contacts';
import { NumberText } from '@/kit/NumberText';
import { SectionTitle } from './SectionTitle';
import { SourceRow } from './SourceRow';
import { byOwner, needsGroups } from './sourceRules';

interface Props {
  sectionItems: MyselfContactInfo[];
  sectionType: 'CARD' | 'DEPOSIT' | 'DISABLED_DEPOSIT';
  onSelect: (source: MyselfContactInfo) => void;
}

/** The cards or deposits of one bank; deposits under their owners where a bank has those of several people. */
export const MySelfRowSource = observer(function MySelfRowSource({ sectionItems, sectionType, onSelect }: Props) {
  // An empty section leaves out its title too, so the caller can pass empty lists without
  // checking.
  if (!sectionItems.length) return null;
  const { type, disabledDeposits } = i18n.transferScreen;
  // Grouping is for usable deposits; cards and disabled deposits get no owners and so stay flat.
  // Deposits of owners A, A and B become [[A, A], [B]] and are grouped, while one each of A and B
  // stays flat, as folding would save no row. The groups are never empty, which is why records[0]
  // can be read without a check.
  const owners = sectionType === 'DEPOSIT' ? byOwner(sectionItems) : [];
  return (
    <View>
      <SectionTitle>{sectionType === 'DISABLED_DEPOSIT' ? disabledDeposits : type[sectionType]}</SectionTitle>
      {needsGroups(owners) ? (
        owners.map((records, index) => (
          <Owner key={records[0]!.referenceCif ?? ''} isOpenAtFirst={index === 0} {...{ records, onSelect }} />
        ))
      ) : (
        <Rows records={sectionItems} onSelect={onSelect} />
      )}
    </View>
  );
});

interface RowsProps {
  records: MyselfContactInfo[];
  bgColor?: 'background';
  onSelect: Props['onSelect'];
}

const Rows = observer(function Rows({ records, bgColor, onSelect }: RowsProps) {
  return records.map((record) => (
    <SourceRow
      key={record.value}
      logo={<BankLogo swiftCode={record.bank?.swiftCode} />}
      title={record.title}
      isDefault={record.isDefault}
      balance={record.balances?.withdrawalBalance}
      {...(bgColor && { bgColor })}
      onPress={() => onSelect(record)}
      testId={TestIds.transferSourceScreen.sectionList.sectionItem.id}
    >
      <NumberText>{record.getFormattedValue()}</NumberText>
    </SourceRow>
  ));
});

const Owner = observer(function Owner({ records, onSelect, isOpenAtFirst }: RowsProps & { isOpenAtFirst: boolean }) {
  // The prop counts only when the card is mounted. If the owners change their order later, a card
  // stays as the person left it.
  const [isOpen, setOpen] = useState(isOpenAtFirst);
  return (
    <CardView radius={Metrics.radius.M} bgColor="level3" style={styles.owner}>
      <QorView
        bgColor="transparent"
        aria-expanded={isOpen}
        activeOpacity={0.8}
        onPress={() => setOpen(!isOpen)}
        style={styles.header}
      >
        <QorIcon icon={Icons.deposit} size={22} />
        <QorText fontWeight="semiBold" style={styles.name}>
          {records[0]!.referenceCustomerName || i18n.general.other}
        </QorText>
        <QorIcon icon={isOpen ? Icons.up : Icons.down} size={22} />
      </QorView>
      <View {...(!isOpen && { inert: true })} style={[styles.body, isOpen ? styles.open : styles.shut]}>
        <View style={styles.rows}>
          <Rows records={records} bgColor="background" onSelect={onSelect} />
        </View>
      </View>
    </CardView>
  );
});

/**
 * The body folds by moving its grid row between 1fr and 0fr, so no height has to be measured. For
 * that the rows stay mounted when shut, and inert keeps them from being focused or tapped. Without
 * the hidden overflow and the zero minHeight in rows, the content would hold the row open.
 */
const styles = StyleSheet.create({
  owner: { paddingVertical: 5, paddingHorizontal: 10 },
  header: { flexDirection: StyleUtils.flexDirection(), alignItems: 'center', gap: 10, minHeight: 44 },
  name: { flex: 1 },
  body: { display: 'grid', transitionProperty: 'grid-template-rows, opacity' },
  open: {
    gridTemplateRows: '1fr',
    opacity: 1,
    transitionDuration: '400ms',
    transitionTimingFunction: 'cubic-bezier(0.16, 1, 0.3, 1)',
  },
  shut: { gridTemplateRows: '0fr', opacity: 0, transitionDuration: '400ms' },
  rows: { overflow: 'hidden', minHeight: 0 },
});
