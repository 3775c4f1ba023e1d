import { forgetLogin } from '@/auth';
import { exitApp } from '@/model/exitApp';
import { Services } from '@/services';

/** Deletes the person's data from this phone and closes the app. */
export async function endLocalSession() {
  await forgetLogin();
  exitApp();
}

/** Leaves the account. Unless the server says that it has done so, nothing on the phone is deleted: it can be tried again. */
export async function leaveAccount() {
  await Services.user.exitFromAccount();
  await endLocalSession();
}
