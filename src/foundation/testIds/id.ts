import { Platform } from '@/native';

/** "mocked" in builds for tests against mocked services. */
export const MY_APP_MODE: string = import.meta.env?.VITE_MY_APP_MODE ?? '';
export const isE2EMocked = MY_APP_MODE === 'mocked';

export const getPrefix = () => (isE2EMocked || Platform.OS === 'ios' ? '' : 'android:id/');

const prefix = getPrefix();
export const id = (name: string) => prefix + name;
