import { Services } from '@/services';
import { ListChoice } from './ListChoice';
import { getSavedData, saveChoices } from './savedChoices';

const { general } = Services.defineCustomer;
/** The lists come whole. */
export const wholeList = { offset: 0, length: 5000 };

/** What the bank has to know of a new customer. */
export class PersonalInfo {
  readonly city = new ListChoice(
    async () => (await general.cities(wholeList)).cityList,
    ({ code }) => code,
  );
  readonly issueLocation = new ListChoice(
    async () => (await general.issueLocation(wholeList)).issueLocationDtoList,
    ({ code }) => code,
  );
  readonly religions = new ListChoice(
    async () => (await general.religions({})).religionList,
    ({ religionId }) => religionId,
  );
  readonly job = new ListChoice(
    async () => (await general.jobs(wholeList)).jobTitleList,
    ({ jobTitleId }) => jobTitleId,
  );

  get isComplete() {
    return [this.city, this.issueLocation, this.religions, this.job].every(({ isReady }) => isReady);
  }

  async restore() {
    const saved = await getSavedData();
    await Promise.all([
      this.city.restore(saved.city),
      this.issueLocation.restore(saved.issueLocation),
      this.religions.restore(saved.religions),
      this.job.restore(saved.job),
    ]);
  }

  save() {
    return saveChoices({
      city: this.city.selection!,
      issueLocation: this.issueLocation.selection!,
      religions: this.religions.selection!,
      job: this.job.selection!,
    });
  }
}
