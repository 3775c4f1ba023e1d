/*
 * Puts one prefix before each test name: 'amountId' stays unchanged when mocked or on iOS, else
 * becomes 'android:id/amountId'.
 */
import { Platform } from '@/native';
import { config } from '../config';

export const isE2EMocked = config.MY_APP_MODE === 'mocked';

/** What stands before every identifier. */
export const getPrefix = () => (isE2EMocked || Platform.OS === 'ios' ? '' : 'android:id/');

/**
 * Computed once at load, so a later change of mode has no effect on identifiers.
 */
const prefix = getPrefix();
export const id = (name: string) => prefix + name;
