// Signs a phone up with what the app itself does for it, but without its screens. Only the passcode is asked for.
import { bindLogin } from '@/auth/login/bindLogin';
import { _setServerAddress } from '@/auth/server/serverAddress';
import { register } from '@/auth/signup/register';
import { checkTicket, sendTicket } from '@/auth/signup/ticket';

type Person = Parameters<typeof checkTicket>[0];

globalThis.withoutScreens = {
  sendTicket: (person) => sendTicket(person, { isFirst: true }),
  async signUp(person, ticket) {
    await register(await checkTicket(person, ticket));
    await bindLogin(person.ssn);
  },
};
void _setServerAddress();

declare global {
  var withoutScreens: {
    sendTicket: (person: Person) => Promise<unknown>;
    signUp: (person: Person, ticket: string) => Promise<void>;
  };
}
