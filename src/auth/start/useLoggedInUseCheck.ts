import { useEffect, useState } from 'react';
import { Const, StorageUtils } from '@/foundation';
import { SecureStore } from '@/native';

/** What marks a phone that is signed in. Never fails: what can't be read isn't there. */
export async function checkCredentialsAndSetupCorrectForm() {
  try {
    const hasCredentials = await SecureStore.hasInternetCredentials(Const.auth.main);
    const signupSuccessful = (await StorageUtils.getItem(Const.storageKeys.signupSuccessful)) ?? '';
    return { hasCredentials, signupSuccessful };
  } catch {
    return { hasCredentials: false, signupSuccessful: '' };
  }
}

export function useLoggedInUseCheck() {
  const [isUserLoggedIn, setIsUserLoggedIn] = useState<boolean | null>(null);
  useEffect(() => {
    void checkCredentialsAndSetupCorrectForm().then(({ hasCredentials, signupSuccessful }) =>
      setIsUserLoggedIn(hasCredentials && Boolean(signupSuccessful)),
    );
  }, []);
  return { isUserLoggedIn };
}
