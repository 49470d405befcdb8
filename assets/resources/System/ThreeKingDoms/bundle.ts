/*
 * Gathers the prefab builders of this folder, leaving out tests, and adds three that need no file,
 * since shared builders make them; each added entry is a function returning the builder.
 */
import { prefabFolder } from '#engine/assets/prefabFolder';
import { languages } from '#framework/text/languages';
import { respawnOffer, teamTip } from '#kit/timedModes';
import { battleTips } from '../Map/battleTips';

export default prefabFolder(import.meta.glob(['./Prefabs/**/*.ts', '!**/*.test.ts'], { eager: true }), {
  'Prefabs/ThreeKingDomsBattleTipsView': () => () => battleTips({ heading: languages.three_kingdoms_enemy_add, width: 350 }),
  'Prefabs/ThreeKingDomsBattleRespawnView': () => respawnOffer,
  'Prefabs/ThreeKingDomsTeamTipView': () => teamTip,
});
