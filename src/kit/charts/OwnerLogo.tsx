import { View } from 'react-native';
import { imageOfCompanies } from '@/model/companies';
import { BankPicture } from '../BankPicture';
import { QorImage } from '../QorImage';

/**
 * The logo of a credit company if an id is given, otherwise of a bank. Without a picture it still takes up its space.
 */
export function OwnerLogo({ swiftCode, companyId, size }: { swiftCode?: string; companyId?: number; size: number }) {
  const box = { width: size, height: size };
  return (
    <View style={box}>
      {companyId === undefined ? (
        <BankPicture swiftCode={swiftCode} style={box} />
      ) : (
        <QorImage png={imageOfCompanies(companyId)} style={box} />
      )}
    </View>
  );
}
