/*
 * Answers questions about funds that need more than one source: the fixed settings, the state of
 * the running modules and the `UniversalFundInfo` table. Views use it to list funds and to find
 * their badges and table rows.
 */
import { ConfigModule, type ConfigRow } from '#framework/config/ConfigModule';
import { Logger } from '#framework/log/Logger';
import { provide } from '#framework/services';
import { pb } from '#protocol/pb';
import { type FundInfo, FundInstance } from './FundInstance';
import { funds } from './FundModules';

declare module '#framework/services' {
  interface Services {
    FundHelpTool: typeof FundHelpTool;
  }
}

const logger = new Logger('FundHelpTool');

export const FUND_TEXTURES = 'Activity/Fund/Textures';

export const FundHelpTool = {
  /** The running funds that belong to the fund centre. */
  GetAvaliableFund(): FundInfo[] {
    return FundInstance.Instance.fundList.filter(info => !info.ignore && FundHelpTool.CheckAvaliableFund(info.activityType));
  },
  /** Whether the fund is running. The growth fund also disappears once it is completed. */
  CheckAvaliableFund(type: pb.ACTIVITY_TYPE): boolean {
    const fund = funds.of(type);
    // `isComplete` is asked for the growth fund alone; other funds stay available after the last
    // claim for as long as they run.
    return fund.isRunning && !(type === pb.ACTIVITY_TYPE.ACTIVITY_TYPE_GROWTH_FUND && fund.Data.isComplete());
  },
  GetFundCurRoundImage(type: pb.ACTIVITY_TYPE, round: number, isRound: boolean): string | undefined {
    if (!isRound || !round) return undefined;
    // With `index_type` 2, round 3 gives the picture "greece_2_03". Funds without rounds, and
    // round 0, have returned before.
    return `${FUND_TEXTURES}/Common/greece_${FundInstance.Instance.fundInfo[type].index_type ?? 1}_0${round}`;
  },
  GetCurConfig(type: pb.ACTIVITY_TYPE): ConfigRow<'UniversalFundInfo'> | undefined {
    const row = ConfigModule.getConfigAry('UniversalFundInfo')?.find(one => one.ActivityType === type);
    // A missing row is logged but not thrown, so callers must handle undefined.
    if (!row) logger.error(`UniversalFundInfo has no row for the activity type ${type}`);
    return row;
  },
};
provide('FundHelpTool', () => FundHelpTool);
