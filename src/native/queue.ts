/**
 * Returns a function that runs steps one after another. Each starts when the one before has ended, even if that failed.
 */
export function queue() {
  let last: Promise<unknown> = Promise.resolve();
  return <Result>(step: () => Promise<Result>) => {
    const turn = last.then(step);
    last = turn.catch(() => {});
    return turn;
  };
}
