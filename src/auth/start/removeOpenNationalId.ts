import { Const } from '@/foundation';
import { OndiraModule, SecureStore } from '@/native';

/** Earlier versions kept the national id where it can be read without the passcode. */
export const removeOpenNationalId = () =>
  Promise.all([
    SecureStore.resetGenericPassword({ service: Const.storageKeys.ssn }),
    OndiraModule.forgetNationalCode(),
  ]);
