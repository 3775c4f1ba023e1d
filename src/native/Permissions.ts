type PermissionResult = 'granted' | 'denied' | 'never_ask_again';

/** The browser's names of a phone's permissions. */
const known: Record<string, 'notifications' | 'microphone' | 'camera'> = {
  'android.permission.POST_NOTIFICATIONS': 'notifications',
  'android.permission.RECORD_AUDIO': 'microphone',
  'android.permission.CAMERA': 'camera',
};

async function state(permission: string) {
  // Browsers have no such permission: the person decides by whom they choose in the browser's own list.
  if (permission === 'android.permission.READ_CONTACTS') return 'granted';
  // Nobody refuses a camera that isn't there: the camera view says that it is missing.
  if (permission === 'android.permission.CAMERA' && !(await hasCamera())) return 'granted';
  return known[permission] ? (await navigator.permissions.query({ name: known[permission] })).state : 'denied';
}

async function hasCamera() {
  const devices = await navigator.mediaDevices.enumerateDevices();
  return devices.some(({ kind }) => kind === 'videoinput');
}

/** Whether the person allows it. */
async function ask(name: string | undefined) {
  if (name === 'notifications') return (await Notification.requestPermission()) === 'granted';
  const media = await navigator.mediaDevices.getUserMedia({ audio: name === 'microphone', video: name === 'camera' });
  for (const track of media.getTracks()) track.stop();
  return true;
}

export const Permissions = {
  check: async (permission: string) => (await state(permission)) === 'granted',

  async request(permission: string, _rationale?: { title: string; message: string; buttonPositive?: string }) {
    const isAllowed = (await state(permission)) === 'prompt' && (await ask(known[permission]).catch(() => false));
    // Some browsers allow it for this time only, and say "prompt" all the same.
    if (isAllowed) return 'granted';
    const answer = await state(permission);
    const result: PermissionResult =
      answer === 'granted' ? 'granted' : answer === 'prompt' ? 'denied' : 'never_ask_again';
    return result;
  },
};
