/** An answer that refuses a request, with an error code. */
export class Refusal extends Error {
  constructor(
    readonly errorCode: string,
    message = errorCode,
    readonly status = 400,
  ) {
    super(message);
  }

  /** Turns any failure into an answer. One that isn't a refusal is a fault in the bank's own code, and is logged. */
  static from(error: unknown) {
    if (error instanceof Refusal) return error;
    console.error(error);
    return new Refusal('UnknownException', String(error), 500);
  }

  get body() {
    const errorType = { 400: 'BUSINESS', 401: 'SECURITY' }[this.status] ?? 'SERVER';
    return { errorCode: this.errorCode, errorType, message: this.message };
  }
}
