// The scanner for cards, which counts the pictures that it has read.
import '../texts';
import '@/foundation/fonts.css';
import '@/index.css';
import { createRoot } from 'react-dom/client';
import { View } from 'react-native';
import { BankIIN } from '@/kit/scanner/BankIIN';
import { ScannerView } from '@/kit/scanner/ScannerView';
import { numberReader } from '@/native';

const reader = numberReader();
/**
 * Counts across the whole life of the page; it starts again only with a reload.
 */
let count = 0;

createRoot(document.getElementById('root')!).render(
  <View dir="rtl" style={{ flex: 1 }}>
    <ScannerView
      hint="scanner"
      window={{ width: 'calc(100% - 50px)', height: 230 }}
      scanLine="short"
      onPicture={async (picture) => {
        // The title changes after the reader has answered, so a picture whose reading fails isn't
        // counted. The first success makes it "1 read".
        await reader.ask({ picture, prefixes: BankIIN }, [picture]);
        document.title = `${++count} read`;
      }}
      onClose={() => {}}
    />
  </View>,
);
