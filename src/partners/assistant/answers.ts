/*
 * Answers what the assistant's page asks of the app. An entry of `questions` takes the page's
 * params and a `tell` callback, through which the result goes back under an action name with a
 * status. `answerOf` wraps a promise and gives one answer, while the two bank handlers subscribe
 * and may tell several times. Failures pass through `failureOf`, which lets four members out,
 * unless an entry brings its own text.
 */
import { Const, PermissionUtils, i18n } from '@/foundation';
import { AlertModal } from '@/auth';
import { Contacts } from '@/model/Contacts';
import { type ApiException, Services } from '@/services';

const { actions, status } = Const.tirvo;

/** What the app tells the assistant's page. */
interface TirvoMessage {
  action: string;
  status: (typeof status)[keyof typeof status];
  data?: unknown;
}
type Tell = (answer: TirvoMessage) => void;
type Params = Record<string, unknown>;

/** What the page may know of a failed request. */
const failureOf = (failure: unknown) => {
  // A rejection with null or undefined becomes an empty object here, since destructuring it would
  // throw.
  const { errorCode, errorType, message, status: code } = (failure ?? {}) as Partial<ApiException>;
  return { errorCode, errorType, message, status: code };
};

/** Asks the server, and tells the page what it says, or why it says nothing. */
const answerOf =
  (action: string, ask: () => Promise<unknown>, whyNot: (failure: unknown) => unknown = failureOf) =>
  async (_: Params, tell: Tell) => {
    // Both handlers return an answer, so a rejected request still reaches the page, as a failed
    // one.
    const answer = await ask().then(
      (data) => ({ status: status.success, data }),
      (failure: unknown) => ({ status: status.failed, data: whyNot(failure) }),
    );
    tell({ action, ...answer });
  };

async function getContacts() {
  try {
    return (await Services.contact.list()).contactsDto;
  } finally {
    // Set after a failed request too: the flag says that the attempt is over, not that there are
    // contacts.
    Contacts.getInstance().hasLoaded = true;
  }
}

function getInfoBank({ bank }: Params, tell: Tell) {
  const { bankId } = (bank ?? {}) as { bankId?: unknown };
  // The text '12' passes as 12, but a missing id, 0, '' or 'x' ends here, and the page gets no
  // answer.
  if (!Number(bankId)) return;
  Services.deposit.added({ bankIds: [Number(bankId)] }).subscribe({
    next: (data) => tell({ action: actions.bankInfoById, status: status.success, data }),
    error: (failure) => tell({ action: actions.bankInfoById, status: status.failed, data: failureOf(failure) }),
  });
}

function getInfoOfAllBanks(_: Params, tell: Tell) {
  Services.deposit.added().subscribe({
    // Each batch goes out under the in-progress action, and the end has an action of its own,
    // without data. Only a failure uses the name that the page asked with.
    next: (data) => tell({ action: actions.allBanksInfoInProgress, status: status.success, data }),
    error: (failure) => tell({ action: actions.allBanksInfo, status: status.failed, data: failureOf(failure) }),
    complete: () => tell({ action: actions.allBanksInfoCompleted, status: status.success }),
  });
}

async function getMicrophonePermission() {
  const microphone = 'android.permission.RECORD_AUDIO';
  if (await PermissionUtils.check(microphone)) return { permissionStatus: 'granted' };
  const rationale = { ...i18n.permissions.recordAudio.rationale, buttonPositive: i18n.general.confirm };
  const permissionStatus = await PermissionUtils.request(microphone, rationale);
  // The browser asks no more: only its settings can still allow it.
  if (permissionStatus === 'never_ask_again') {
    AlertModal.show(Const.alertModalType.microphonePermissionModal, { closeable: true });
  }
  // A refusal is an answer as well: the page gets the success status and reads the outcome from
  // `permissionStatus`.
  return { permissionStatus };
}

/** What the assistant can ask for: the person's own data, as the server has it. */
export const questions: Partial<Record<string, (params: Params, tell: Tell) => unknown>> = {
  [actions.contactList]: answerOf(actions.contactList, getContacts),
  [actions.bankInfoById]: getInfoBank,
  [actions.allBanksInfo]: getInfoOfAllBanks,
  [actions.getDeposits]: answerOf(actions.getDeposits, () => Services.deposit.all()),
  [actions.getFavoriteTransfers]: answerOf(
    actions.getFavoriteTransfers,
    async () => (await Services.favorite.transfers()).favoriteTransfers,
  ),
  [actions.getMicrophonePermission]: answerOf(actions.getMicrophonePermission, getMicrophonePermission, () => ({
    message: 'something went wrong',
  })),
};
