import { useEffect, useState } from 'react';
import { Const, StorageUtils } from '@/foundation';
import { LoginCredentialEntry } from '@/services';

/** Reads the two marks of a phone that is signed in. If the stores can't be read, it counts as not signed in. */
export async function checkCredentialsAndSetupCorrectForm() {
  try {
    const hasCredentials = await LoginCredentialEntry.exists();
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
