/*
 * Keeps the classes of the game's modules in one table and derives from it the lists of instances
 * that receive the launch's callbacks. `GameModule` sets what an instance may offer, and
 * `satisfies` checks the entries of `gameModules` against it without widening the table's type, so
 * the compiler still knows the exact keys. `ModuleMap` relies on that when it takes single names
 * out of the table. The table holds classes, not instances: `Instance` is read when one of the two
 * list functions is called. `NoviceModule` stands in `AsyncModuleList` alone, so a caller that
 * wants all modules has to ask for both lists.
 */
import { ActivityCenterModule } from '#activities/centre/ActivityCenterModule';
import { WelfareCenterModule } from '#activities/centre/WelfareCenterModule';
import { ActivityModule } from '#activities/live/ActivityModule';
import { HotSalePackageActivityModule } from '#activities/packs/offers/HotSalePackageActivityModule';
import { AutoPopupModule } from '#activities/popups/AutoPopupModule';
import { NewServerActivitesModule } from '#activities/signin/hub/NewServerActivitesModule';
import { InviteRewardsModule } from '#activities/signin/invite/InviteRewardsModule';
import { BountyTaskModule } from '#activities/signin/tasks/BountyTaskModule';
import { ActivityDragonBoatEntranceModule } from '#activities/themed/dragonBoat/ActivityDragonBoatEntranceModule';
import { ActivityEnergyForestEntranceModule } from '#activities/themed/energyForest/ActivityEnergyForestEntranceModule';
import { EquipEnchantModule } from '#equipment/enchant/EquipEnchantModule';
import { ExclusiveEquipmentModule } from '#equipment/exclusive/ExclusiveEquipmentModule';
import { EquipmentModule } from '#equipment/gear/EquipmentModule';
import { RefineModule } from '#equipment/refine/RefineModule';
import { RuneModule } from '#equipment/runes/RuneModule';
import { DaemonDrawModule } from '#heroes/growth/daemons/DaemonDrawModule';
import { ElementFeatureAwakeModule } from '#heroes/growth/elementAwake/ElementFeatureAwakeModule';
import { ElementSkillAwakeModule } from '#heroes/growth/elementAwake/ElementSkillAwakeModule';
import { GoddessModule } from '#heroes/growth/goddess/GoddessModule';
import { IllustratedModule } from '#heroes/growth/handbook/IllustratedModule';
import { PubModule } from '#heroes/recruit/PubModule';
import { TeamModule } from '#heroes/team/TeamModule';
import { TrainingModule } from '#heroes/training/TrainingModule';
import { BagModule } from '#items/bag/BagModule';
import { ChestModule } from '#items/chests/ChestModule';
import { CommonGetWayModule } from '#items/getWays/CommonGetWayModule';
import { BuffPropModule } from '#items/potions/BuffPropModule';
import { PropModule } from '#items/props/PropModule';
import { ServerListModule } from '#launch/servers/ServerListModule';
import { DragonNestModule } from '#modes/dragonNest/DragonNestModule';
import { DungeonCenterModule } from '#modes/dungeons/DungeonCenterModule';
import { GuildBossModule } from '#modes/guild/boss/GuildBossModule';
import { GuildModule } from '#modes/guild/GuildModule';
import { ElementTowerModule } from '#modes/towers/ElementTowerModule';
import { TrialTowerModule } from '#modes/towers/TrialTowerModule';
import { AnalyticsService } from '#platform/analytics/AnalyticsService';
import { BindTelephoneModule } from '#platform/phone/BindTelephoneModule';
import { EvaluationModule } from '#platform/rating/EvaluationModule';
import { SubscriptionModule } from '#platform/subscriptions/SubscriptionModule';
import { PlayerModule } from '#player/PlayerModule';
import type { pb } from '#protocol/pb';
import { BlackMarketModule } from '#shop/blackMarket/BlackMarketModule';
import { PayModule } from '#shop/purchase/PayModule';
import { ShopModule } from '#shop/store/ShopModule';
import { ChatModule } from '#social/chat/ChatModule';
import { CommunityModule } from '#social/community/CommunityModule';
import { FansGroupTaskModule } from '#social/fansGroup/FansGroupTaskModule';
import { GameClubModule } from '#social/gameClub/GameClubModule';
import { MailModule } from '#social/mail/MailModule';
import { MarkModule } from '#social/marks/MarkModule';
import { NoticeInGameModule } from '#social/notices/NoticeInGameModule';
import { PrivilegeModule } from '#social/privilege/PrivilegeModule';
import { RankModule } from '#social/rank/RankModule';
import { SettingPanelModule } from '#social/settings/SettingPanelModule';
import { UserTitleModule } from '#social/titles/UserTitleModule';
import { TasksBoardModule } from '#tasks/board/TasksBoardModule';
import { MainTaskModule } from '#tasks/story/MainTaskModule';
import { NoviceModule } from '#tasks/tutorial/NoviceModule';
import { FeatureUnlockModule } from '#tasks/unlock/FeatureUnlockModule';
import { MenuModule } from '#ui/menu/MenuModule';
import { RedDotModule } from '#ui/redDot/RedDotModule';
import { FunctionChestModule } from '#world/functionChests/FunctionChestModule';
import { ResourceBuildingModule } from '#world/resources/ResourceBuildingModule';
import { TeleportModule } from '#world/teleport/TeleportModule';

/** The callbacks that the launch calls on a module. Both are optional; `object` allows classes that have neither. */
export type GameModule = object & {
  /** Called when the player has logged in and the tables have loaded. A returned promise isn't awaited. */
  onLoginSuccess?(info: pb.UserGameInfo): unknown;
  /** Called when the main screen is ready. Only the modules of `AsyncModuleList` are awaited. */
  onGameStart?(): unknown;
};

/** The modules, in the order in which they are called. If one needs another at login, it comes after that one. */
export const gameModules = {
  AnalyticsService,
  RedDotModule,
  PayModule,
  PlayerModule,
  PropModule,
  ChestModule,
  EquipmentModule,
  RuneModule,
  BagModule,
  TeamModule,
  FeatureUnlockModule,
  MenuModule,
  NoticeInGameModule,
  SubscriptionModule,
  PrivilegeModule,
  PubModule,
  TrainingModule,
  MainTaskModule,
  ShopModule,
  SettingPanelModule,
  TasksBoardModule,
  InviteRewardsModule,
  ActivityModule,
  AutoPopupModule,
  ServerListModule,
  MailModule,
  ChatModule,
  WelfareCenterModule,
  ActivityCenterModule,
  RankModule,
  FunctionChestModule,
  ResourceBuildingModule,
  GoddessModule,
  BlackMarketModule,
  DaemonDrawModule,
  DungeonCenterModule,
  IllustratedModule,
  TeleportModule,
  TrialTowerModule,
  ElementTowerModule,
  BuffPropModule,
  ExclusiveEquipmentModule,
  MarkModule,
  CommonGetWayModule,
  BountyTaskModule,
  GameClubModule,
  CommunityModule,
  NewServerActivitesModule,
  UserTitleModule,
  RefineModule,
  EquipEnchantModule,
  ActivityDragonBoatEntranceModule,
  HotSalePackageActivityModule,
  GuildModule,
  GuildBossModule,
  ElementFeatureAwakeModule,
  ElementSkillAwakeModule,
  FansGroupTaskModule,
  ActivityEnergyForestEntranceModule,
  BindTelephoneModule,
  EvaluationModule,
  DragonNestModule,
} satisfies Record<string, { readonly Instance: GameModule }>;

/**
 * `Object.values` returns keys that aren't whole numbers in the order in which they were written,
 * so the order of the lines in `gameModules` is the order of this array:
 * `AnalyticsService.Instance` comes first, `RedDotModule.Instance` second. Sorting the table by
 * name would therefore change the order of the calls. Each call reads `Instance` of the classes
 * from first to last and builds a new array, so a caller may change its copy without effect on
 * others. A class that is added to the table appears here and, unless it is taken out there, also
 * in `ModuleMap` under its key.
 */
export const ModuleList = (): GameModule[] => Object.values(gameModules).map(type => type.Instance);
/** Modules whose `onGameStart` is awaited. They are called after all others. */
export const AsyncModuleList = (): GameModule[] => [NoviceModule.Instance];
