import { PlatformUtility } from './PlatformUtility';

/** The role through whose share the game was started. Anybody can write a link, so it counts only if it looks like one. */
export function inviterRoleId(): string | null {
  const id = String(PlatformUtility.getLaunchOptionsSync()?.query?.ShareRoleID ?? '');
  return /^\d+$/.test(id) ? id : null;
}
