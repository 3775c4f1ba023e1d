import { Platform } from '@/native';
import { config } from '../config';

export const isE2EMocked = config.MY_APP_MODE === 'mocked';

const prefix = isE2EMocked || Platform.OS === 'ios' ? '' : 'android:id/';
export const id = (name: string) => prefix + name;
