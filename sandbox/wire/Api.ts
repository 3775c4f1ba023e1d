import { createHash } from 'node:crypto';
import { Readable } from 'node:stream';
import { setTimeout } from 'node:timers/promises';
import type { FastifyInstance, FastifyReply, FastifyRequest } from 'fastify';
import { asTheyCome } from '../asTheyCome';
import { type Bank, bankById } from '../country/banks';
import type { Issuers } from '../Issuers';
import type { Photos } from '../Photos';
import type { Ledger } from '../ledger';
import { loginOf } from '../logins';
import type { Connection, Device, Login, State, User } from '../State';
import type { Switches } from '../switches';
import type { Tickets } from '../Tickets';
import type { WrongCodes } from '../WrongCodes';
import type { AnswerTo } from './AnswerTo';
import { Answer, type KeptAnswer, type Result } from './Answer';
import { seal, sharedSecret, unseal } from './cipher';
import { type Fields, record, type Values } from './fields';
import { Refusal } from './Refusal';
import { written } from './writing';

/** Everything that operations use. */
export interface Sandbox {
  state: State;
  ledger: Ledger;
  issuers: Issuers;
  tickets: Tickets;
  wrongCodes: WrongCodes;
  switches: Switches;
  photos: Photos;
  /** Where the app is open: banks send people back there. */
  appAddress: string;
  /** Where the partners' own server is. */
  partnersAddress: string;
  save(): Promise<void>;
}

export type Route = `${'GET' | 'POST' | 'PUT' | 'PATCH' | 'DELETE'} /api/${string}`;

interface Options<F extends Fields> {
  /** The fields to read from the path, the query and the body. */
  fields?: F;
  /** Which of the two travels encrypted. */
  sealed?: 'request' | 'answer' | 'both';
  /**
   * The operation moves money, so the switches for payments apply to it. If its answer is always empty, an empty one can't
   * mean that nothing has happened.
   */
  isPayment?: boolean | 'with an empty answer';
  /**
   * The same request gets the first one's answer again, and nothing moves. Requests that travel encrypted always do.
   * 'briefly' is for what a person may want twice: only a browser repeats it within seconds.
   */
  answersRepeats?: boolean | 'briefly';
}

interface Call<F extends Fields = Fields> {
  data: Values<F>;
  request: FastifyRequest;
}
interface Identity {
  user: User;
  device: Device;
  login: Login;
}
export type UserCall<F extends Fields = Fields> = Call<F> & Identity;
export type BankCall<F extends Fields = Fields> = UserCall<F> & { bank: Bank; connection: Connection };

type Handler<C, A = Result> = (call: C) => A | Promise<A>;

const keepAnswersFor = 60 * 60 * 1000;
const brieflyMeans = 5 * 1000;

const isRequestSealed = ({ sealed }: Options<Fields>) => sealed === 'request' || sealed === 'both';
const isAnswerSealed = ({ sealed }: Options<Fields>) => sealed === 'answer' || sealed === 'both';

/** The app's protocol. Each operation is added with its route, its fields and a handler. */
export class Api {
  readonly #running = new Map<string, Answer>();
  readonly routes: string[] = [];

  constructor(
    private readonly server: FastifyInstance,
    private readonly sandbox: Sandbox,
  ) {}

  /** An operation for everybody. */
  open<F extends Fields, R extends Route>(route: R, options: Options<F>, handler: Handler<Call<F>, AnswerTo<R>>) {
    this.#add(route, options, () => ({}), handler);
  }

  /** An operation for users who are logged in. */
  user<F extends Fields, R extends Route>(route: R, options: Options<F>, handler: Handler<UserCall<F>, AnswerTo<R>>) {
    this.#add(route, options, (request) => loginOf(this.sandbox.state, request.headers.authorization), handler);
  }

  /** An operation at the bank in the path, which the user must have added. */
  bank<F extends Fields, R extends Route>(route: R, options: Options<F>, handler: Handler<BankCall<F>, AnswerTo<R>>) {
    this.user(route, options, async (call) => {
      const { bankId } = call.request.params as { bankId: string };
      return handler({ ...call, ...(await this.askBankFor(call.user, Number(bankId))) });
    });
  }

  /** Stands for a request to a bank, which may be slow or fail. */
  async askBank(bankId: number) {
    const { switches } = this.sandbox;
    const bank = bankById(bankId);
    if (!bank) throw new Refusal('InvalidBankIdException');
    await switches.waitForBank(bankId);
    if (switches.now.failingBank === bankId) throw new Refusal('ZefServiceException', `${bank.name} does not answer`);
    return bank;
  }

  /** As `askBank`, for a user's own data there. The bank may also have taken its permission back. */
  async askBankFor(user: User, bankId: number) {
    const bank = await this.askBank(bankId);
    const connection = user.connections.find((each) => each.bankId === bankId);
    if (!connection) throw new Refusal('PermissionException');
    if (!connection.isValid) throw new Refusal('OauthCredentialIsRevokedException');
    return { bank, connection };
  }

  /** Asks several banks at once. Each gives one part of the stream when it answers: its data or its error code. */
  askBanksFor(user: User, bankIds: number[], tell: (connection: Connection) => object) {
    return asTheyCome(
      bankIds.map(async (bankId) => {
        try {
          const { connection } = await this.askBankFor(user, bankId);
          return { bankId, ...tell(connection) };
        } catch (error) {
          return { bankId, exceptionOccurred: true, exceptionParam: { errorCode: Refusal.from(error).errorCode } };
        }
      }),
    );
  }

  #add<F extends Fields, I extends object>(
    route: Route,
    options: Options<F>,
    identify: (request: FastifyRequest) => I,
    handler: Handler<Call<F> & I>,
  ) {
    const [method, url] = route.split(' ') as [string, string];
    this.routes.push(route);
    this.server.route({
      method,
      url,
      handler: async (request, reply) => {
        // The login is checked before anything else: after the next login the app sends the same request again.
        const identity = identify(request);
        const work = async () => {
          const { switches } = this.sandbox;
          const { now: faults } = switches;
          if (options.isPayment) await switches.waitForPayments();
          if (faults.refusedOperation === route) throw new Refusal(faults.refusalCode);
          if (options.isPayment === true && faults.emptyPayments) return {};
          return handler({ data: this.#read(request, options), request, ...identity });
        };
        return this.#send(this.#answer(request, options, work), options, reply);
      },
    });
  }

  /** Browsers may repeat a request by themselves. It must not move money twice. */
  #answer(request: FastifyRequest, options: Options<Fields>, work: () => Result | Promise<Result>) {
    const { state, save } = this.sandbox;
    const encode = (part: object) => {
      const text = written(part, this.sandbox.switches.now.otherServer);
      return isAnswerSealed(options) ? JSON.stringify(seal(text, this.#secret(request))) : text;
    };
    const begin = () => Answer.to(work, encode, request.method === 'GET' ? async () => undefined : save);
    if (!isRequestSealed(options) && !options.answersRepeats) return begin();

    const { authorization, 'public-key': publicKey } = request.headers;
    const same = JSON.stringify([request.url, authorization, publicKey, request.body]);
    const key = createHash('sha256').update(same).digest('base64url');
    const isGood = ({ at, status }: KeptAnswer) =>
      options.answersRepeats !== 'briefly' || (status === 200 && at > Date.now() - brieflyMeans);
    const running = this.#running.get(key);
    if (running && isGood(running.kept)) return running;
    const kept = state.keptAnswers[key];
    if (kept?.parts.length && isGood(kept)) return Answer.again(kept);

    for (const [old, { at }] of Object.entries(state.keptAnswers)) {
      if (at > Date.now() - keepAnswersFor) continue;
      delete state.keptAnswers[old];
      this.#running.delete(old);
    }
    const answer = begin();
    this.#running.set(key, answer);
    state.keptAnswers[key] = answer.kept;
    return answer;
  }

  #read<F extends Fields>(request: FastifyRequest, options: Options<F>) {
    let text = typeof request.body === 'string' && request.body ? request.body : '{}';
    let body: unknown;
    try {
      if (isRequestSealed(options)) text = unseal(text, this.#secret(request));
      body = JSON.parse(text);
    } catch {
      throw new Refusal('ValidationException', 'The body can not be read');
    }
    return record(options.fields ?? ({} as F))(Object.assign({}, request.query, body, request.params));
  }

  #secret({ headers }: FastifyRequest) {
    try {
      return sharedSecret(this.sandbox.state.serverKey, String(headers['public-key']));
    } catch {
      throw new Refusal('ValidationException', 'The public key is not valid');
    }
  }

  async #send(answer: Answer, options: Options<Fields>, reply: FastifyReply) {
    const { now: faults } = this.sandbox.switches;
    const parts = answer.parts();
    const cut = () => {
      reply.hijack();
      return reply.raw.destroy();
    };
    if (options.isPayment && faults.latePayments) return cut();
    const first = await parts.next();
    if (options.isPayment && faults.cutPayments) return cut();
    reply.code(answer.kept.status).header('Cache-Control', 'no-store');
    if (!answer.kept.isStream) {
      const text = String(first.value);
      const isAltered = faults.alteredCipher && isAnswerSealed(options) && answer.kept.status === 200;
      return reply.type('application/json; charset=utf-8').send(isAltered ? `"${text.slice(5)}` : text);
    }
    async function* stream() {
      if (first.done) return;
      yield first.value;
      if (faults.cutStreams) {
        // A browser drops what comes together with the end of the connection.
        await setTimeout(1000);
        throw new Error('The stream was cut, as the switch says');
      }
      yield* parts;
    }
    return reply.type('application/x-ndjson; charset=utf-8').send(Readable.from(stream()));
  }
}
