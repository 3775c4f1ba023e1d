import { Const, Images } from '@/foundation';
import { Banks } from '@/model/Banks';
import { QorImage } from '../QorImage';
import { OwnerLogo } from './OwnerLogo';
import type { PieSlice } from './slices';

const SIZE = Const.screenWidth * 0.12;
/** The picture for several banks is drawn up to its edges, other than logos. */
const SEVERAL_SIZE = Const.screenWidth * 0.08;

/** The logo of a slice's owner for the middle of a donut. It turns over when the owner changes. */
export function CenterLogo({
  item: { bankId, companyId, ids } = {},
}: {
  item?: Pick<PieSlice, 'bankId' | 'companyId' | 'ids'>;
}) {
  const style = { width: SIZE, height: SIZE };
  const logo = () => {
    if (companyId !== undefined) return <OwnerLogo companyId={companyId} size={SIZE} />;
    if (bankId !== undefined) {
      return <OwnerLogo swiftCode={Banks.getInstance().getBankById(bankId).swiftCode} size={SIZE} />;
    }
    if (ids) return <QorImage png={Images.allBanks} style={{ width: SEVERAL_SIZE, height: SEVERAL_SIZE }} />;
    return <QorImage png={Images.receiptBackground.light} pngDark={Images.receiptBackground.dark} style={style} />;
  };
  return (
    <div key={String([bankId, companyId, Boolean(ids)])} className="donut-logo">
      {logo()}
    </div>
  );
}
