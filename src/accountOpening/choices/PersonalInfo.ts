/*
 * Holds the four choices of the first form for a new customer, each backed by a list of the bank.
 * `restore` brings back what was stored and has each choice checked against its list, `isComplete`
 * tells when all four can be relied on, and `save` stores them together.
 */
import { Services } from '@/services';
import { ListChoice, ListType } from './ListChoice';
import { DefineCustomerUtils } from '../DefineCustomerUtils';
import { saveChoices } from './savedChoices';

const { general } = Services.defineCustomer;
/** Asks for a whole list, not for a page of it. */
export const wholeList = { offset: 0, length: 5000 };

/** What the bank has to know of a new customer. */
export class PersonalInfo {
  readonly city = new ListChoice(
    ListType.CITY,
    () => general.cities(wholeList),
    ({ code }) => code,
  );
  readonly issueLocation = new ListChoice(
    ListType.ISSUE_LOCATION,
    () => general.issueLocation(wholeList),
    ({ code }) => code,
  );
  readonly religions = new ListChoice(
    ListType.RELIGION,
    () => general.religions({}),
    ({ religionId }) => religionId,
  );
  readonly job = new ListChoice(
    ListType.JOB,
    () => general.jobs(wholeList),
    ({ jobTitleId }) => jobTitleId,
  );

  get isComplete() {
    return [this.city, this.issueLocation, this.religions, this.job].every(({ isReady }) => isReady);
  }

  /**
   * The lists load side by side. A choice that has been made in the meantime wins over the stored
   * one.
   */
  async restore() {
    const saved = await DefineCustomerUtils.getSavedData();
    await Promise.all([
      this.city.restore(saved.city),
      this.issueLocation.restore(saved.issueLocation),
      this.religions.restore(saved.religions),
      this.job.restore(saved.job),
    ]);
  }

  /**
   * Call it only when `isComplete` is true: the selections are taken as present, and nothing here
   * checks them.
   */
  save() {
    return saveChoices({
      city: this.city.selection!,
      issueLocation: this.issueLocation.selection!,
      religions: this.religions.selection!,
      job: this.job.selection!,
    });
  }
}
