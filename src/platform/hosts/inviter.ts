import { PlatformUtility } from './PlatformUtility';

/** Returns the id of the role whose shared link started the game. Links can be forged, so anything but digits is ignored. */
export function inviterRoleId(): string | null {
  const id = String(PlatformUtility.getLaunchOptionsSync()?.query?.ShareRoleID ?? '');
  return /^\d+$/.test(id) ? id : null;
}
