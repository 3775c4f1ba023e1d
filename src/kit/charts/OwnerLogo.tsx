import { View } from 'react-native';
import { imageOfCompanies } from '@/model/companies';
import { BankPicture } from '../BankPicture';
import { QorImage } from '../QorImage';

/** The plain logo of a bank, or of a credit company where there is an id. It takes its room even without a picture. */
export function OwnerLogo({
  swiftCode,
  companyId,
  size,
}: {
  swiftCode?: string;
  companyId?: number | undefined;
  size: number;
}) {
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
