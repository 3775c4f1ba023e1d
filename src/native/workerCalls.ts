import { queue } from './queue';

type Reply<Answer> = { answer: Answer } | { failure: string };

/** In a worker: answers what is asked through `WorkerCalls`, one call after another. */
export function answerCalls<Question, Answer>(work: (question: Question) => Promise<Answer>) {
  const inTurn = queue();
  addEventListener('message', ({ data, ports: [port] }: MessageEvent<Question>) => {
    const reply = (content: Reply<Answer>) => port!.postMessage(content);
    void inTurn(() => work(data)).then(
      (answer) => reply({ answer }),
      (failure) => reply({ failure: String(failure) }),
    );
  });
}

/** Asks a worker, which starts with the first call. Each call gets its own answer. */
export class WorkerCalls<Question, Answer> {
  private worker: Worker | undefined;
  private isClosed = false;

  constructor(private readonly start: () => Worker) {}

  ask(question: Question, transfer: Transferable[] = []) {
    if (this.isClosed) return new Promise<never>(() => {});
    const worker = (this.worker ??= this.start());
    const { port1, port2 } = new MessageChannel();
    return new Promise<Answer>((resolve, reject) => {
      const fail = () => {
        // The next call may have more luck, for instance when the network is back.
        worker.terminate();
        this.worker = undefined;
        reject(new Error('The worker has failed'));
      };
      port1.onmessage = ({ data }: MessageEvent<Reply<Answer>>) => {
        port1.close();
        worker.removeEventListener('error', fail);
        if (this.isClosed) return;
        if ('answer' in data) resolve(data.answer);
        else reject(new Error(data.failure));
      };
      worker.addEventListener('error', fail);
      worker.postMessage(question, [port2, ...transfer]);
    });
  }

  /** Gives up what is being worked on: open and later calls get neither an answer nor an error. */
  close() {
    this.isClosed = true;
    this.worker?.terminate();
  }
}
