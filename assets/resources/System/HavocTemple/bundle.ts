import { prefabFolder } from '#engine/assets/prefabFolder';
import { respawnOffer, teamTip } from '#kit/timedModes';
import { battleTips } from '../Map/battleTips';

export default prefabFolder(import.meta.glob(['./Prefabs/**/*.ts', '!**/*.test.ts'], { eager: true }), {
  // The tips stand below the display's own list of what strengthens the enemies.
  'Prefabs/HavocTempleBattleTipsView': () => () => battleTips({ top: 222 }),
  'Prefabs/HavocTempleBattleRespawnView': () => respawnOffer,
  'Prefabs/HavocTempleTeamTipView': () => teamTip,
});
