import { languages } from '#framework/text/languages';
import { Utility } from '#framework/util/Utility';
import { BagModule } from '#items/bag/BagModule';
import { GameNetService } from '#net/GameNetService';
import { pb } from '#protocol/pb';
import { tell } from '#ui/helpers/tell';
import type { HeroPubInfoData } from './model/HeroPubInfoData';

const SECONDS_TO_RECONNECT = 5;

/** After a request that came to nothing: says so, gives the line time to come back, and asks what the player owns now. */
export async function recoverFromFailure(board: HeroPubInfoData): Promise<void> {
  board.setAutoRecruitTag(false);
  tell(languages.common_net_error);
  const net = GameNetService.Instance;
  for (let pass = 0; pass < SECONDS_TO_RECONNECT && !net.isOpen(); pass++) {
    if (pass === 0) void net.connect();
    await Utility.waitSeconds(1);
  }
  BagModule.Instance.clearDataMap(pb.BAG_PAGE_TYPE.BAG_PAGE_TYPE_PROP);
  await BagModule.Instance.getDataByType(pb.BAG_PAGE_TYPE.BAG_PAGE_TYPE_PROP);
}
