/** The results of several tasks, each as soon as it is there. */
export async function* asTheyCome<Part>(tasks: Promise<Part>[]) {
  const waiting = new Map(tasks.map((task, index) => [index, task.then((value) => ({ index, value }))]));
  while (waiting.size) {
    const { index, value } = await Promise.race(waiting.values());
    waiting.delete(index);
    yield value;
  }
}
