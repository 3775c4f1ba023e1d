import '@/index.css';
import { makeAutoObservable } from 'mobx';
import { observer } from 'mobx-react';
import { createRoot } from 'react-dom/client';
import { Image, Pressable, Text, View } from 'react-native';

// The smallest page that uses the app's libraries. The benchmark compares the app's first screen with it.
const store = makeAutoObservable({ text: 'Zef' });
const Page = observer(() => (
  <View>
    <Image source={{ uri: '/icon.svg' }} style={{ width: 1, height: 1 }} />
    <Pressable role="button">
      <Text>{store.text}</Text>
    </Pressable>
  </View>
));

createRoot(document.getElementById('root')!).render(<Page />);
