import { queue, type Run, type Statement } from '@/native';

let opened: Promise<Run> | undefined;

/** The file opens at its first use: it takes SQLite, which is larger than the app's start. */
function open() {
  const opening = (opened ??= import('./openDatabase').then(({ openDatabase }) => openDatabase()));
  // The next use tries again, for instance when another window has let go of the file.
  opening.catch(() => opened === opening && (opened = undefined));
  return opening;
}

const inTurn = queue();

/** The database of the group expenses that are kept on this phone alone. It rejects while another window has the file. */
export const database = {
  async read<Row>(statement: Statement) {
    return (await open())<Row>(statement);
  },

  /**
   * Writes run one after another. Each looks up what it needs, and prepares its changes, which are all made or, if
   * something fails, none. Returns null if what was to be changed isn't there.
   */
  write: (prepare: () => Statement[] | null | Promise<Statement[] | null>) =>
    inTurn(async () => {
      const changes = await prepare();
      if (!changes) return null;
      await (
        await open()
      )(...changes);
    }),
};
