/** An answer that refuses a request, with an error code. */
export class Refusal extends Error {
  constructor(
    readonly errorCode: string,
    message = errorCode,
    readonly status = 400,
  ) {
    super(message);
  }

  /**
   * Turns any failure into an answer. The web server refuses what is no proper request. Any other failure is a fault in the
   * bank's own code, and is logged.
   */
  static from(error: unknown) {
    if (error instanceof Refusal) return error;
    const { statusCode = 500 } = (error ?? {}) as { statusCode?: number };
    if (statusCode < 500) return new Refusal('ValidationException', String(error), statusCode);
    console.error(error);
    return new Refusal('UnknownException', String(error), 500);
  }

  get body() {
    const errorType = { 400: 'BUSINESS', 401: 'SECURITY' }[this.status] ?? 'SERVER';
    return { errorCode: this.errorCode, errorType, message: this.message };
  }
}
