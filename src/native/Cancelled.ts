/** The error of a prompt that the person closed. Callers recognise it by its message. */
export class Cancelled extends Error {
  constructor() {
    super('User canceled the operation (code: 13)');
  }
}
