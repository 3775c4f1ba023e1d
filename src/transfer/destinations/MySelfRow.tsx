/*
 * Renders an own account through DestinationRow: the number on top and, below it, a card's title
 * or a deposit's IBAN. A press on the row hands the account to onSelect, while the copy button
 * sits in the row's end slot and so works apart from it.
 */
import { observer } from 'mobx-react';
import { StyleSheet } from 'react-native';
import { ClipboardUtils, Const, Icons, Metrics, StringUtils, TestIds, i18n, showNotification } from '@/foundation';
import { QorText } from '@/kit/QorText';
import type { MyselfContactInfo } from '@/model/Contacts';
import { NumberText } from '@/kit/NumberText';
import { DestinationRow } from './DestinationRow';
import { IconButton } from '@/kit/IconButton';

/** One of the person's own cards or deposits, with a button that copies what others need to pay to it. */
export const MySelfRow = observer(function MySelfRow({
  item,
  onSelect,
}: {
  item: MyselfContactInfo;
  onSelect: (item: MyselfContactInfo) => void;
}) {
  const { type, value = '', iban, title } = item;
  // Decides what is copied as well as what is shown: a card gives its own number even if it has an
  // IBAN, a deposit gives its IBAN, or its number if that is missing or empty.
  const isCard = type === 'CARD';
  const copied = () => showNotification('success', i18n.general.copiedSuccess);
  return (
    <DestinationRow
      item={item}
      onPress={() => onSelect(item)}
      testId={TestIds.transferDestinationScreen.pagerView.myselfSectionList.sectionList.sectionItem.id}
      end={
        <IconButton
          icon={Icons.copy}
          label={i18n.general.copy}
          onPress={() => ClipboardUtils.set((!isCard && iban) || value, copied)}
        />
      }
    >
      <NumberText>{isCard ? StringUtils.formatValue(value, Const.panFormat) : value}</NumberText>
      {isCard ? (
        <QorText isSecondary numberOfLines={1} style={styles.under}>
          {title}
        </QorText>
      ) : (
        <NumberText isSecondary fontWeight="regular" style={styles.under}>
          {StringUtils.formatValue(iban ?? '', Const.ibanIRFormat)}
        </NumberText>
      )}
    </DestinationRow>
  );
});

const styles = StyleSheet.create({ under: { fontSize: Metrics.fontSize.S } });
