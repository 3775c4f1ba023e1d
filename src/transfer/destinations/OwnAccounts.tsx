/*
 * Shows the person's cards and deposits as titled sections in one scroll view and passes a tapped
 * row to onSelect. It reads the lists object it is given, so as a mobx observer it follows loads
 * and searches without state of its own. With no account to show, it gives way to an error or an
 * empty message.
 */
import { observer } from 'mobx-react';
import { ScrollView, View } from 'react-native';
import { Icons, TestIds, i18n } from '@/foundation';
import { EmptyListView } from '@/kit/lists/EmptyListView';
import { ErrorView } from '@/kit/lists/ErrorView';
import type { ContactInfo } from '@/model/Contacts';
import { SectionHeader } from '@/accounts/sources/SectionHeader';
import type { DestinationLists } from './DestinationLists';
import { MySelfRow } from './MySelfRow';

const ids = TestIds.transferDestinationScreen.pagerView.myselfSectionList;

/** The person's own cards and deposits, to send money to. */
export const OwnAccounts = observer(function OwnAccounts({
  lists: { ownAccounts, own, isSearching },
  onSelect,
  emptyText,
}: {
  lists: DestinationLists;
  onSelect: (item: ContactInfo) => void;
  emptyText: string;
}) {
  const sections = [
    { title: i18n.general.cards, items: ownAccounts.cards },
    { title: i18n.general.deposits, items: ownAccounts.deposits },
  ].filter(({ items }) => items.length);
  // An error shows only when both sections are empty, so accounts that are already there stay
  // visible after a failed load. A search without matches gets its own message.
  if (!sections.length) {
    if (own.hasFailed) return <ErrorView onTryAgain={() => void own.refresh()} />;
    return (
      <EmptyListView
        icon={Icons.deposit}
        message={isSearching ? i18n.transferScreen.emptyListSource : emptyText}
        testIdCollection={ids.emptyListView}
      />
    );
  }
  return (
    <ScrollView showsVerticalScrollIndicator={false} testID={ids.id}>
      {sections.map(({ title, items }) => (
        <View key={title}>
          <SectionHeader>{title}</SectionHeader>
          {items.map((item) => (
            <MySelfRow key={item.value} item={item} onSelect={onSelect} />
          ))}
        </View>
      ))}
    </ScrollView>
  );
});
