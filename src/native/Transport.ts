export interface TransportOptions {
  method: string;
  headers: Record<string, string>;
  body?: string;
  /** In milliseconds. 0 means no limit. */
  timeoutInterval: number;
  /** Has no effect: pages can't pin certificates, so the browser's own check is relied on. */
  sslPinning?: { certs: string[] };
}

export interface TransportAnswer {
  status: number;
  bodyString: string;
}

const send = (url: string, { method, headers, body, timeoutInterval }: TransportOptions) =>
  fetch(url, {
    method,
    headers,
    ...(body !== undefined && { body }),
    ...(timeoutInterval && { signal: AbortSignal.timeout(timeoutInterval) }),
    cache: 'no-store',
    credentials: 'omit',
  });

export const Transport = {
  /** Rejects with the answer if the server refused, and with an error if no answer came. */
  async fetch(url: string, options: TransportOptions): Promise<TransportAnswer> {
    const response = await send(url, options);
    const answer = { status: response.status, bodyString: await response.text() };
    if (!response.ok) throw answer;
    return answer;
  },

  /** Sends a request whose answer arrives line by line. Several can run at once. */
  fetchReactive(
    url: string,
    options: TransportOptions,
    on: { next(bodyString: string): void; error(failure: unknown): void; complete(): void },
  ) {
    void (async () => {
      const response = await send(url, options);
      if (!response.ok || !response.body) throw { status: response.status, bodyString: await response.text() };
      let rest = '';
      const reader = response.body.pipeThrough(new TextDecoderStream()).getReader();
      for (;;) {
        const { done, value } = await reader.read();
        const lines = (rest + (value ?? '')).split('\n');
        rest = done ? '' : lines.pop()!;
        for (const line of lines) if (line.trim()) on.next(line);
        if (done) return;
      }
    })().then(on.complete, on.error);
  },
};
