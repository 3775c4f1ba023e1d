/*
 * Shows a dialog with the front camera, hands a small picture to `verify` at a tap, and ends with
 * true once one is accepted or false when the person leaves. If the camera is missing, the same
 * button chooses a file, which takes the same way through `send`. The inner functions share
 * `problem` and `isSending`, which decide what the button does and whether the dialog may close.
 */
import { ImagePicker } from '../camera/ImagePicker';
import { type CameraProblem, showCamera } from '../camera/showCamera';
import { scaledDown } from '../camera/scaledDown';
import { node, openDialog } from '../dialog';
import './showFaceCheck.css';

/**
 * In pixels: a camera picture of 1920 × 1080 becomes 720 × 405.
 */
const LONGEST = 720;

/**
 * The keys `missing` and `refused` have to match the names of the camera's problems, by which
 * `explain` looks them up.
 */
const texts = {
  title: 'تایید هویت با چهره',
  ready: 'صورت خود را رو به نور و درون دایره نگه دارید.',
  sending: 'در حال بررسی چهره شما…',
  missing: 'دوربینی پیدا نشد. عکسی از چهره خود انتخاب کنید.',
  refused: 'Zef اجازه استفاده از دوربین را ندارد. آن را در تنظیمات مرورگر فعال کنید و دوباره شروع کنید.',
  unknown: 'چهره شما شناخته نشد. در جای روشن‌تر و بدون عینک دوباره امتحان کنید.',
  offline: 'پاسخی نرسید. اینترنت خود را بررسی کنید و دوباره امتحان کنید.',
  unreadable: 'این عکس باز نمی‌شود. عکس دیگری انتخاب کنید.',
  take: 'عکس بگیر',
  choose: 'انتخاب عکس',
  cancel: 'انصراف',
  close: 'بستن',
};

/** A picture that is small enough to send. */
const shrunk = async (source: HTMLVideoElement | File) =>
  scaledDown(await createImageBitmap(source), LONGEST).convertToBlob({ type: 'image/jpeg', quality: 0.85 });

/**
 * The layer in which a person shows their face. `verify` rejects a picture, with the service's answer if there was one.
 * Then the layer says why, and the person can try again. Returns whether a picture was accepted.
 */
export function showFaceCheck(verify: (picture: Blob) => Promise<void>) {
  return new Promise<boolean>((resolve) => {
    const message = node('p', {}, texts.ready);
    const error = node('p', { class: 'error', role: 'alert' });
    const video = node('video');
    const frame = node('div', { class: 'frame' }, video);
    const main = node('button', { type: 'button', class: 'primary', disabled: '' }, texts.take);
    const cancel = node('button', { type: 'button' }, texts.cancel);
    let problem: CameraProblem | undefined;
    let isSending = false;

    const { dialog, close } = openDialog(
      texts.title,
      [node('h2', {}, texts.title), message, frame, error, node('div', { class: 'actions' }, main, cancel)],
      () => end(false),
      'face',
    );
    // Before the video has data there is no picture to take. The event comes again when the camera
    // restarts, and mustn't enable the button during sending.
    video.addEventListener('loadeddata', () => (main.disabled = isSending));
    const turnOff = showCamera(video, { facing: 'front', onProblem: explain });
    main.addEventListener('click', () => void (problem ? choose() : send(video)));
    cancel.addEventListener('click', () => end(false));

    function end(isAccepted: boolean) {
      // What is already on its way may still be accepted.
      if (isSending && !isAccepted) return;
      turnOff();
      close();
      resolve(isAccepted);
    }

    function explain(found: CameraProblem) {
      problem = found;
      message.textContent = texts[found];
      main.textContent = texts.choose;
      main.disabled = false;
      // After a refusal only the closing button is left, while a missing camera still allows a
      // file.
      main.hidden = found === 'refused';
      if (found === 'refused') cancel.textContent = texts.close;
      frame.hidden = true;
    }

    async function choose() {
      const [file] = await ImagePicker.choose();
      // A cancelled choice gives no file, and the dialog stays as it was.
      if (file) await send(file);
    }

    function wait(isWaiting: boolean) {
      isSending = isWaiting;
      main.disabled = isWaiting;
      cancel.disabled = isWaiting;
      dialog.classList.toggle('sending', isWaiting);
      // This comes before the picture is taken, so the person keeps seeing the one that is sent.
      if (isWaiting) video.pause();
      else if (!problem) void video.play();
    }

    async function send(source: HTMLVideoElement | File) {
      if (isSending) return;
      wait(true);
      error.textContent = '';
      const before = message.textContent;
      message.textContent = texts.sending;
      try {
        // Throws a text instead of an error, which the `catch` below shows as it is. So a file
        // that can't be opened isn't taken for a failure of `verify`.
        const picture = await shrunk(source).catch(() => {
          throw texts.unreadable;
        });
        await verify(picture);
        end(true);
      } catch (failure) {
        wait(false);
        message.textContent = before;
        // A failure without a status counts as 0. So 400 shows `unknown`, while 503 and a lost
        // connection show `offline`.
        const { status = 0 } = failure as { status?: number };
        error.textContent =
          typeof failure === 'string' ? failure : status >= 400 && status < 500 ? texts.unknown : texts.offline;
      }
    }
  });
}
