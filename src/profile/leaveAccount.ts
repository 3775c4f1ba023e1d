import { forgetLogin } from '@/auth';
import { exitApp } from '@/model/exitApp';
import { Services } from '@/services';

/** Deletes the person's data from this phone and closes the app. */
export async function endLocalSession() {
  await forgetLogin();
  exitApp();
}

/** Leaves the account. If the server refuses, nothing on the phone is deleted. */
export async function leaveAccount() {
  await Services.user.exitFromAccount();
  await endLocalSession();
}
