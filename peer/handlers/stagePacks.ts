/*
 * Hands out packs whose stages must be taken in order, some free and some bought. The progress in
 * each pack is stored for each run of the activity. The free request and the sale both go through
 * prepareClaim, which checks the stage at once and returns a function that records the claim and
 * gives the loot. The free request calls that function immediately, while a sale hands it back to
 * be run later.
 */
import { stagedPacks } from '#content/limited/packs';
import { pb } from '#protocol/pb';
import { midnight } from '../calendar';
import type { Handlers } from '../Handlers';
import type { Player } from '../Player';
import { ensure, refuse } from '../refuse';
import { row, rows } from '../tables';

const { ERR_CODE } = pb;
const ActivityType = pb.ACTIVITY_TYPE.ACTIVITY_TYPE_MULTI_STAGE_GIFT_PACK;

/** The current stage of a pack, and how often the player has taken it. */
class StageReached {
  index = 1;
  times = 0;
}

function runningPacks(player: Player) {
  const run = player.activities.find({ ActivityType });
  if (!run) return [];
  // Each pack has its own length in days but can't outlast the run, so the earlier end counts.
  const packs = stagedPacks.map(({ ActivityID, days }) => ({
    ActivityID,
    EndTime: Math.min(run.EndTime, midnight(run.StartTime, days)),
    reached: player.part(StageReached, `${run.ScheduleID} ${ActivityID}`),
  }));
  // Packs that have ended drop out, so prepareClaim refuses them as not open.
  return packs.filter(({ EndTime }) => player.now < EndTime);
}

/** Returns a function that claims a stage. Refuses the request unless it is the current stage. */
function prepareClaim(player: Player, stage: pb.MultiStageGiftPackRow) {
  const pack = runningPacks(player).find(({ ActivityID }) => ActivityID === stage.ActivityID);
  const { reached } = pack ?? refuse(ERR_CODE.ERR_CODE_ACTIVITY_NOT_OPEN);
  // A stage below the current one was taken before, and one above it isn't reached yet. Two checks
  // give each case its own error.
  ensure(stage.Index >= reached.index, ERR_CODE.ERR_CODE_ALREADY_CLAIMED);
  ensure(stage.Index === reached.index, ERR_CODE.ERR_NOT_CONDITION);
  return () => {
    // With an AvailableNum of 2, the first claim sets times to 1 and stays at the stage; the
    // second moves on to the next index and starts at 0 again.
    if (++reached.times >= stage.AvailableNum) Object.assign(reached, { index: stage.Index + 1, times: 0 });
    return [player.give(stage.Loots)];
  };
}

export default (handlers: Handlers): void => {
  handlers.activity(ActivityType, { runs: 'event' });

  handlers.on(pb.GetMultiStageGiftPackInfoReq, (_, { player }) => ({
    MultiStagePackInfo: runningPacks(player).map(({ ActivityID, EndTime, reached }) => ({
      ActivityID,
      EndTime,
      ItemInfos: { index: reached.index, PaymentTimes: reached.times },
    })),
  }));
  handlers.on(pb.GetMultiStageGiftPackFreeRewardReq, ({ ActivityID, Index }, { player }) => {
    const stage = row('MultiStageGiftPack', { ActivityID, Index });
    ensure(stage.PackPayType === pb.PACK_PAY_TYPE.PACK_PAY_TYPE_FREE, ERR_CODE.ERR_NOT_CONDITION);
    return { Rewards: prepareClaim(player, stage)() };
  });
  handlers.sell((player, id) => {
    // A stage without a PurchaseID is never for sale, whatever id is asked for.
    const stage = rows('MultiStageGiftPack').find(({ PurchaseID }) => PurchaseID && PurchaseID === id);
    if (!stage) return undefined;
    const take = prepareClaim(player, stage);
    return () => ({ Reward: take() });
  });
};
