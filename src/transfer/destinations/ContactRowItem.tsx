/*
 * Draws one saved destination with its lines and, on request, a menu button. The caller's onSelect
 * decides what a tap does.
 */
import { observer } from 'mobx-react';
import { Icons, TestIds, i18n } from '@/foundation';
import type { ContactInfo } from '@/model/Contacts';
import { DestinationRow } from './DestinationRow';
import { IconButton } from '@/kit/IconButton';
import { SavedLines } from './SavedLines';
import type { SavedChange } from './DestinationOperation';
import { showDestinationMenu } from './showDestinationMenu';

/** A saved destination. Where it can't be chosen, a tap opens its menu. */
export const ContactRowItem = observer(function ContactRowItem({
  item,
  onSelect,
  onSelectFinish,
  showMore,
}: {
  item: ContactInfo;
  onSelect?: (item: ContactInfo) => void;
  onSelectFinish: SavedChange;
  /**
   * Hides only the button: without onSelect, a tap on the row still opens the menu.
   */
  showMore: boolean;
}) {
  const openMenu = () => showDestinationMenu(item, onSelectFinish);
  // The name is part of the label so that a screen reader can tell the menu buttons of different
  // rows apart.
  const menuLabel = `${i18n.general.more} ${item.getTitleWithName(true)}`;
  return (
    <DestinationRow
      item={item}
      onPress={() => (onSelect ? onSelect(item) : openMenu())}
      testId={TestIds.transferDestinationScreen.list.item.id}
      end={showMore && <IconButton icon={Icons.menu} label={menuLabel} onPress={openMenu} />}
    >
      <SavedLines item={item} />
    </DestinationRow>
  );
});
