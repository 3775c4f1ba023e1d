/*
 * Shows an owner's logo in a square box, choosing between company and bank by whether a company id
 * was passed. The check is against undefined, so an id of 0 still counts as a company.
 */
import { observer } from 'mobx-react';
import { StyleSheet, View } from 'react-native';
import { Icons } from '@/foundation';
import { imageOfCompanies } from '@/model/companies';
import { BankPicture } from '../BankPicture';
import { QorIcon } from '../QorIcon';
import { QorImage } from '../QorImage';

/** The logo of a credit company if an id is given, otherwise of a bank. */
export function OwnerLogo({ swiftCode, companyId, size }: { swiftCode?: string; companyId?: number; size: number }) {
  const box = { width: size, height: size };
  return (
    <View style={box}>
      {companyId === undefined ? (
        <BankPicture swiftCode={swiftCode} style={box} />
      ) : (
        <CompanyLogo companyId={companyId} size={size} />
      )}
    </View>
  );
}

const CompanyLogo = observer(function CompanyLogo({ companyId, size }: { companyId: number; size: number }) {
  // A company without a picture gets a buildings icon at 60% of the size, centred in the box by
  // its automatic margins.
  const logo = imageOfCompanies(companyId);
  if (!logo) return <QorIcon icon={Icons.buildings} size={size * 0.6} style={styles.icon} />;
  return <QorImage png={logo} style={{ width: size, height: size }} />;
});

const styles = StyleSheet.create({ icon: { margin: 'auto' } });
