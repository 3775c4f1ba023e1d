/** Gives a function that runs its steps one after another: each begins when the one before has ended, however it did. */
export function queue() {
  let last: Promise<unknown> = Promise.resolve();
  return <Result>(step: () => Promise<Result>) => {
    const turn = last.then(step);
    last = turn.catch(() => {});
    return turn;
  };
}
