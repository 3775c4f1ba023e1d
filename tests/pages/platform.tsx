// The platform layer alone, for journeys that call it as the app does.
import '@/foundation/fonts.css';
import '@/index.css';
import type { ComponentProps } from 'react';
import { createRoot } from 'react-dom/client';
import * as platform from '@/native';

const { WebView } = platform;
const root = createRoot(document.getElementById('root')!);
const drawWebView = (props: ComponentProps<typeof WebView>) => root.render(<WebView {...props} />);
Object.assign(globalThis, { platform, drawWebView });

declare global {
  var platform: typeof import('@/native');
  var drawWebView: (props: ComponentProps<typeof WebView>) => void;
}
