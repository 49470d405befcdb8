/*
 * Builds a skeletal boss for a path whose id equals some monster's resId as text, and yields
 * undefined for other ids.
 */
import { monsters } from '#content/world';
import { prefabFolder } from '#engine/assets/prefabFolder';
import { skeletalBoss } from './skeletalBoss';

export default prefabFolder(
  {},
  {
    '{id}/Spine': ({ id }) => {
      const boss = Object.values(monsters).find(({ resId }) => `${resId}` === id);
      return boss && (() => skeletalBoss(boss.resId, boss.figure));
    },
  },
);
