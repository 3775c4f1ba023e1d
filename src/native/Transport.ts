export interface TransportOptions {
  method: string;
  headers: Record<string, string>;
  body?: string;
  /** In milliseconds: the longest wait for the answer, or for the next line of one that comes in parts. 0 means no limit. */
  timeoutInterval: number;
  /** Has no effect: pages can't pin certificates, so the browser's own check is relied on. */
  sslPinning?: { certs: string[] };
}

export interface TransportAnswer {
  status: number;
  bodyString: string;
}

const send = (url: string, { method, headers, body }: TransportOptions, signal?: AbortSignal) =>
  fetch(url, {
    method,
    headers,
    ...(body !== undefined && { body }),
    ...(signal && { signal }),
    cache: 'no-store',
    credentials: 'omit',
  });

/** Hangs up when `signal` says so, or once nothing has been heard for so long. */
function endIfSilent(longest: number, signal?: AbortSignal) {
  const ending = new AbortController();
  signal?.addEventListener('abort', () => ending.abort());
  if (signal?.aborted) ending.abort();
  let timer: ReturnType<typeof setTimeout> | undefined;
  const stop = () => clearTimeout(timer);
  const heard = () => {
    stop();
    if (longest) timer = setTimeout(() => ending.abort(), longest);
  };
  heard();
  return { signal: ending.signal, heard, stop };
}

export const Transport = {
  /** Rejects with the answer if the server refused, and with an error if no answer came. */
  async fetch(url: string, options: TransportOptions): Promise<TransportAnswer> {
    const { timeoutInterval } = options;
    const response = await send(url, options, timeoutInterval ? AbortSignal.timeout(timeoutInterval) : undefined);
    const answer = { status: response.status, bodyString: await response.text() };
    if (!response.ok) throw answer;
    return answer;
  },

  /** Sends a request whose answer arrives line by line. Several can run at once. */
  fetchReactive(
    url: string,
    options: TransportOptions,
    on: { next(bodyString: string): void; error(failure: unknown): void; complete(): void },
    signal?: AbortSignal,
  ) {
    const silence = endIfSilent(options.timeoutInterval, signal);
    void (async () => {
      const response = await send(url, options, silence.signal);
      if (!response.ok || !response.body) throw { status: response.status, bodyString: await response.text() };
      let rest = '';
      const reader = response.body.pipeThrough(new TextDecoderStream()).getReader();
      for (;;) {
        const { done, value } = await reader.read();
        silence.heard();
        const lines = (rest + (value ?? '')).split('\n');
        rest = done ? '' : lines.pop()!;
        for (const line of lines) if (line.trim()) on.next(line);
        if (done) return;
      }
    })()
      .finally(silence.stop)
      .then(on.complete, on.error);
  },
};
