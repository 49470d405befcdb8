import { prefabFolder } from '#engine/assets/prefabFolder';
import { languages } from '#framework/text/languages';
import { respawnOffer, teamTip } from '#kit/timedModes';
import { battleTips } from '../Map/battleTips';

export default prefabFolder(import.meta.glob(['./Prefabs/**/*.ts', '!**/*.test.ts'], { eager: true }), {
  'Prefabs/ThreeKingDomsBattleTipsView': () => () => battleTips(languages.three_kingdoms_enemy_add),
  'Prefabs/ThreeKingDomsBattleRespawnView': () => respawnOffer,
  'Prefabs/ThreeKingDomsTeamTipView': () => teamTip,
});
