/*
 * Draws the chosen company with its logo and hands a new choice back to the shared state. A choice
 * goes to credit.choose, which ignores the company already shown and otherwise starts loading the
 * credit of the new one. While that load runs, the picker is disabled.
 */
import { observer } from 'mobx-react';
import { StyleSheet, View } from 'react-native';
import { i18n } from '@/foundation';
import { QorText } from '@/kit/QorText';
import { QorSkeletonCircle, QorSkeletonLine } from '@/kit/Skeleton';
import { OwnerLogo } from '@/kit/charts/OwnerLogo';
import { QorPicker } from '@/kit/fields/QorPicker';
import type { CompanyListItem } from '@/services';
import type { CompanySharedState } from './CompanySharedState';

/** Chooses the company whose credit is shown. */
export const CompanyPicker = observer(function CompanyPicker({ credit }: { credit: CompanySharedState }) {
  // Needs a loaded company list: CreditScreen shows the skeleton until a company is chosen, which
  // happens only after the list has arrived. The choose method can be passed bare because the
  // state binds its methods.
  return (
    <QorPicker
      data={credit.companies.value!}
      chosen={credit.sharedCompany}
      modalTitle={i18n.credit.companyTitle}
      disabled={credit.info.isLoading}
      renderItem={(company) => <PickerItem {...company} />}
      onSelectItem={credit.choose}
    />
  );
});

/** Takes the picker's room while the companies load. */
export const CompanyPickerSkeleton = () => (
  <View style={styles.waiting}>
    <QorSkeletonCircle diameter={40} />
    <QorSkeletonLine width={200} height={20} />
  </View>
);

const PickerItem = ({ id, name }: CompanyListItem) => (
  <View style={styles.item}>
    <View style={styles.logo}>
      <OwnerLogo companyId={id} size={30} />
    </View>
    <QorText numberOfLines={1} fontWeight="semiBold" style={styles.name}>
      {name}
    </QorText>
  </View>
);

const styles = StyleSheet.create({
  waiting: { flexDirection: 'row', alignItems: 'center', gap: 10, height: 62, marginBottom: 12, paddingHorizontal: 10 },
  item: { flexDirection: 'row', alignItems: 'center', gap: 10, flexShrink: 1, minWidth: 0, maxWidth: '100%' },
  logo: { borderRadius: 15, overflow: 'hidden' },
  name: { flexShrink: 1, minWidth: 0 },
});
