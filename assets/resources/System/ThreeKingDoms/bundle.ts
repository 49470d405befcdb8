import { prefabFolder } from '#engine/assets/prefabFolder';
import { respawnOffer, teamTip } from '#kit/timedModes';
import { battleTips } from '../Map/battleTips';

export default prefabFolder(import.meta.glob(['./Prefabs/**/*.ts', '!**/*.test.ts'], { eager: true }), {
  'Prefabs/ThreeKingDomsBattleTipsView': () => battleTips,
  'Prefabs/ThreeKingDomsBattleRespawnView': () => respawnOffer,
  'Prefabs/ThreeKingDomsTeamTipView': () => teamTip,
});
