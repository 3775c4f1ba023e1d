// A field with a list of 5,000 towns.
import '../texts';
import '@/foundation/fonts.css';
import '@/index.css';
import { createRoot } from 'react-dom/client';
import { ListChoice, ListType } from '@/accountOpening/choices/ListChoice';
import { QorPickerDynamicData } from '@/accountOpening/choices/QorPickerDynamicData';
import { Icons, overlayNames } from '@/foundation';
import { Navigation, NavigationHost } from '@/native';
import { BaseScreen } from '@/shell';
import { registerOverlays } from '@/shell/start';

/**
 * Codes count from 0 and names from 1: the first town has code "0" and number 1, the last has
 * "4999" and 5000.
 */
const towns = Array.from({ length: 5000 }, (_, index) => ({ code: String(index), name: `شهر ${index + 1}` }));
/**
 * Answers after 200 ms, so the field passes through a state without towns. The last function makes
 * the code, not the name, identify a town.
 */
const town = new ListChoice(
  ListType.CITY,
  () => new Promise<{ cityList: typeof towns }>((resolve) => setTimeout(() => resolve({ cityList: towns }), 200)),
  ({ code }) => code,
);

registerOverlays();
Navigation.registerScreen(
  'Picker',
  async () =>
    class extends BaseScreen {
      override render() {
        return <QorPickerDynamicData choice={town} title="شهر" icon={Icons.location} labelOf={({ name }) => name} />;
      }
    },
);
// Only registers what to do; it has to stand before `launch`.
Navigation.onAppLaunched(() => {
  void Navigation.setRoot({ stack: { id: 'root', screen: { name: 'Picker' } } });
  // As in the app, which loads its sheets at the start.
  void Navigation.load(overlayNames.modal);
});
createRoot(document.getElementById('root')!).render(<NavigationHost />);
// Comes last, when the screen, the overlays and the launch callback are registered and the host
// has been handed to React.
Navigation.launch();
