/** What the bank answers when it will not do what it was asked. */
export class Refusal extends Error {
  constructor(
    readonly errorCode: string,
    message = errorCode,
    readonly status = 400,
  ) {
    super(message);
  }

  /** What to answer after any failure. One that isn't a refusal is the bank's own fault. */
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
