// What Zef offers outside the country: groups that are kept on this phone alone. Every phone counts as inside, so the
// app itself never leads here.
import '@/foundation/fonts.css';
import '@/index.css';
import { createRoot } from 'react-dom/client';
import { Navigation, NavigationHost, showClosed } from '@/native';
import { Screens } from '@/shell';
import { SCREENS_ROOT } from '@/shell/ids';
import { registerSystemAppearanceListener } from '@/shell/navigationTheme';
import { registerScreens } from '@/shell/registerScreens';
import { registerOverlays } from '@/shell/start';

const root = document.getElementById('root')!;
if (!showClosed(root)) {
  registerOverlays();
  registerScreens();
  registerSystemAppearanceListener();
  createRoot(root).render(<NavigationHost />);
  void Navigation.setRoot({
    stack: { id: SCREENS_ROOT, screen: { name: Screens.auth.name, props: { englishFlow: true } } },
  });
  if (import.meta.env.PROD) navigator.serviceWorker?.register('/sw.js').catch(console.warn);
}
