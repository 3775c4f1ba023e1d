// The services tab, for somebody who may use everything.
import '../texts';
import '@/foundation/fonts.css';
import '@/index.css';
import { createRoot } from 'react-dom/client';
import { View } from 'react-native';
import { UserServicesScreen } from '@/home/services/UserServicesScreen';
import { MENU_ITEMS } from '@/home/services/menuItems';
import { User } from '@/model/User';

// Three services are stored as already chosen, before the screen is first rendered.
localStorage.setItem('zef:usefullWidgets', JSON.stringify({ data: MENU_ITEMS.slice(0, 3) }));
// Grants the permission that each menu item asks for, so none is missing from the user when the
// screen renders.
User.getInstance().permissions = MENU_ITEMS.map(({ permissionName }) => ({ name: String(permissionName) }));

createRoot(document.getElementById('root')!).render(
  <View dir="rtl" style={{ flex: 1 }}>
    <UserServicesScreen componentId="services" />
  </View>,
);
