import { createRoot } from 'react-dom/client';
import { Text, View } from 'react-native';

createRoot(document.getElementById('root')!).render(
  <View dir="rtl" style={{ flex: 1 }}>
    <Text>Zef</Text>
  </View>,
);
