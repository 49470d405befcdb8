/*
 * Defines the task modules of the two event modes. Their classes are empty: the behaviour comes
 * from `EventTaskModule`, which gets the mode's red dot, table, pictures and request builders as
 * options. Importing this module enters both in `taskModules`.
 */
import { EventTaskModule, taskModules } from '#activities/business/tasks/EventTaskModule';
import { ConfigModule } from '#framework/config/ConfigModule';
import { EventEnum } from '#framework/lists/EventEnum';
import { pb } from '#protocol/pb';
import { type ModeEvent, modeEvents } from './modeEvents';

const { havocTemple, threeKingdoms } = modeEvents;

const shared = ({ dots, taskTable }: ModeEvent) => ({
  redDot: dots.task,
  newDay: EventEnum.HAVOC_TMEPLE_CROSS_DAY_REFRESH,
  itemBgPath: 'Common/Textures/UI/panel_bg_04_08_gr2',
  // A function, so the table is read when the rows are asked for and not during import.
  rows: () => ConfigModule.getConfigAry(taskTable),
});

export class HavocTempleTaskModule extends EventTaskModule<HavocTempleTaskModule>({
  ...shared(havocTemple),
  tittleBgPath: 'Common/Textures/UI/chengjiu_bg_03',
  // Builds a new message for each call, so requests never share one object.
  infoRequest: () => new pb.GetHavocTempleTaskInfoReq(),
  claimRequest: () => new pb.GetHavocTempleTaskRewardReq(),
}) {}
taskModules.enter(havocTemple.members.task, HavocTempleTaskModule);

export class ThreeKingDomsTaskModule extends EventTaskModule<ThreeKingDomsTaskModule>({
  ...shared(threeKingdoms),
  tittleBgPath: 'Activity/ThreeKingDoms/Textures/Task/shop_tab_title_06',
  infoRequest: () => new pb.GetThreeKingdomsTaskInfoReq(),
  claimRequest: () => new pb.GetThreeKingdomsTaskRewardReq(),
}) {}
taskModules.enter(threeKingdoms.members.task, ThreeKingDomsTaskModule);
