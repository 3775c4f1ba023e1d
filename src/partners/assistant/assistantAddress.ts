import { change, getThemeName } from '@/foundation';
import { System } from '@/model/System';
import { DeviceInfo, isForeignPage } from '@/native';
import { Services } from '@/services';

/** The address of the assistant's page. Rejects if the server's settings, which name it, can't be had. */
export async function assistantAddress() {
  const system = System.getInstance();
  // The login doesn't wait for them, nor does it fail without them.
  if (!system.properties) change(system, { properties: await Services.settings.properties() });
  const url = system.properties?.onlineSupportConfigurationDto?.url;
  if (!isForeignPage(url)) throw new Error(`Not the assistant's page: ${url}`);
  return `${url}?isDarkMode=${getThemeName() !== 'light'}&uniqID=${DeviceInfo.uniqueId}`;
}
