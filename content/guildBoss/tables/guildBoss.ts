/*
 * Sets the guild boss's warning time and its two rankings' rewards, titan cores for one and guild
 * coins for the other.
 */
import { rankTiers } from '#content/activities/rankTiers';
import { goods } from '#content/items/items';
import { table } from '#content/table';
import { pb } from '#protocol/pb';

export default [
  table('GuildBossConst', [{ ChallengeWarningTime: 240 }]),
  table('GuildBossSelfRankReward', rankTiers(0, goods.titanCore.id, 10)),
  table('GuildBossServerRankReward', rankTiers(0, pb.PROP_ID.PROP_ID_GUILD_COIN, 3000)),
];
