import { View } from 'react-native';
import { Images } from '@/foundation';
import { imageOfCompanies } from '@/model/companies';
import { QorImage } from '../QorImage';

type Logos = Partial<Record<string, string>>;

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
  const { light, dark }: { light: Logos; dark: Logos } = Images.banksLogo.withoutText;
  const logo =
    companyId === undefined
      ? { png: light[swiftCode ?? ''] ?? Images.bankPlaceholder, pngDark: dark[swiftCode ?? ''] }
      : { png: imageOfCompanies(companyId) };
  const box = { width: size, height: size };
  return (
    <View style={box}>
      <QorImage {...logo} style={box} />
    </View>
  );
}
