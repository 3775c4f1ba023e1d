import { Images } from '@/foundation';
import { QorImage, type QorImageProps } from './QorImage';

/** A bank's plain mark, or that of a bank in general. */
export function BankPicture({ swiftCode = '', style }: { swiftCode?: string; style: QorImageProps['style'] }) {
  const { light, dark } = Images.banksLogo.withoutText;
  return <QorImage png={light[swiftCode] ?? Images.bankPlaceholder} pngDark={dark[swiftCode]} style={style} />;
}
