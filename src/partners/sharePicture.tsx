import { Const } from '@/foundation';
import { QorBanner } from '@/kit/share/QorBanner';
import { showShare } from '@/kit/share/QorShare';
import { downloadLine } from '@/kit/share/shareText';
import { Screen } from '@/native';
import type { PageMessage } from './readMessage';

/** Lets the person share a picture from a partner's page. One that is higher than the screen becomes a PDF. */
export function sharePicture({ base64, height, listPdf }: PageMessage) {
  if (typeof base64 !== 'string') return;
  const picture = base64.startsWith('data:image') ? base64 : `data:image/xxx;base64,${base64}`;
  showShare({
    imageContent: () => createShareImage(picture),
    imageTextContent: downloadLine,
    pdf: typeof height === 'number' && height > Screen.height,
    ...(Array.isArray(listPdf) && { isList: true, listNumber: listPdf.length }),
  });
}

const createShareImage = (picture: string) => (
  <>
    <img src={picture} alt="" style={{ width: '100%', marginBottom: Const.screenPaddingHorizontal }} />
    <QorBanner isSharing />
  </>
);
