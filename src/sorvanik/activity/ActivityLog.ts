import { makeAutoObservable } from 'mobx';
import { onlyHere, showNotification } from '@/foundation';
import { Load } from '@/model/Load';
import { type ActivityEnum, Services, type SorvanikActivity, textOfFailure } from '@/services';
import type { Group } from '../Group';

/** The server's entries have no ids: each is known by its place. */
export type Activity = SorvanikActivity & { key: number };

/** What has happened in a group, the newest first: all of it, or one kind. */
export class ActivityLog {
  kind: ActivityEnum | undefined = undefined;
  readonly entries: Load<Activity[], ActivityEnum | undefined>;

  constructor({ id: groupId }: Pick<Group, 'id'>) {
    this.entries = new Load(async (kind) => {
      const { activities } = await Services.sorvanik.activityList({
        groupId,
        activityTypes: kind ? [kind] : undefined,
      });
      return activities.map((activity, key) => ({ ...activity, key }));
    });
    makeAutoObservable(this, { entries: false }, { autoBind: true });
  }

  async show(kind: ActivityEnum | undefined) {
    this.kind = kind;
    const tell = onlyHere(showNotification);
    await this.entries.start(kind);
    if (this.entries.hasFailed) tell('error', textOfFailure(this.entries.failure));
  }
}
