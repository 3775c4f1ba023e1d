import { makeAutoObservable, when } from 'mobx';

/** The state that requests and screens share. */
export const Session = makeAutoObservable({
  /** The first part of every address. Undefined until the first screen has read it from the storage. */
  serverAddress: undefined as string | undefined,
  /** The signed-in person's token. */
  token: undefined as string | undefined,
  /** The last request found the phone offline. */
  noNetworkError: false,
  /** A sheet asks the person to log in again. */
  tokenExpireModalIsShowing: false,
  /** The person is logging out. If the login has expired, they aren't asked for a new one. */
  isLogoutCalled: false,
});

/** The first requests are made before the address is known: this waits for it. */
export async function serverAddress() {
  await when(() => Session.serverAddress !== undefined);
  return Session.serverAddress!;
}
