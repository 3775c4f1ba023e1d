/** Callers that ask at the same time share one run. */
export function shared<Result>(run: () => Promise<Result>) {
  let running: Promise<Result> | undefined;
  return () => (running ??= run().finally(() => (running = undefined)));
}
