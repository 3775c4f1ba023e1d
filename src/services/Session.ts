import { makeAutoObservable, when } from 'mobx';

/** What every request needs to know, and what the screens want to know of the requests. */
export const Session = makeAutoObservable({
  /** Put before every path. Absent until the first screen has read it. */
  serverAddress: undefined as string | undefined,
  /** The signed-in person's login. */
  token: undefined as string | undefined,
  /** The last request found the phone offline. */
  noNetworkError: false,
  /** A sheet asks the person to log in again. */
  tokenExpireModalIsShowing: false,
  /** The person is leaving: an expired login needs no new one. */
  isLogoutCalled: false,
});

/** The first requests start while the address is still being read: they wait for it. */
export async function serverAddress() {
  await when(() => Session.serverAddress !== undefined);
  return Session.serverAddress!;
}
