/** What a prompt rejects with when the person closes it: callers know it by its message. */
export class Cancelled extends Error {
  constructor() {
    super('User canceled the operation (code: 13)');
  }
}
