/*
 * Pairs activity types with the module objects that handle them, and hands the pairs out as a map
 * to look up or walk through. The list is built inside the function, so the modules' `Instance`
 * getters are read on a call and not while this code is being imported. Each call makes a new map,
 * so changing a returned one doesn't affect later callers.
 */
import { HavocTempleModule } from '#modes/havocTemple/HavocTempleModule';
import { ThreeKingDomsModule } from '#modes/threeKingdoms/ThreeKingDomsModule';
import { AddToDesktopModule } from '#platform/entries/AddToDesktopModule';
import { AddToMyMiniGameModule } from '#platform/entries/AddToMyMiniGameModule';
import { pb } from '#protocol/pb';
import { isOverseas } from '#settings/runtime';
import { CommunityModule } from '#social/community/CommunityModule';
import { VipModule } from '#social/vip/VipModule';
import type { ActivityModuleBase } from '../core/BaseActivityModule';
import { FirstPayActivityModule } from '../packs/firstPay/FirstPayActivityModule';
import { HotSalePackageActivityModule } from '../packs/hotSale/HotSalePackageActivityModule';
import { MultiPackageModule } from '../packs/multiPackage/MultiPackageModule';
import { Server100Module } from '../server100/Server100Module';
import { InviteRewardsModule } from '../signin/invite/InviteRewardsModule';
import { BountyTaskModule } from '../signin/newServer/BountyTaskModule';
import { NoviceSignActivityModule } from '../signin/noviceSign/NoviceSignActivityModule';

const T = pb.ACTIVITY_TYPE;

/** The module of each type of activity; a type without one never becomes live. They log in in this order. */
export function activityModules(): ReadonlyMap<pb.ACTIVITY_TYPE, ActivityModuleBase> {
  // The position of a pair matters as well as its content, because a Map iterates in insertion
  // order.
  const modules: [pb.ACTIVITY_TYPE, ActivityModuleBase][] = [
    [T.ACTIVITY_TYPE_STARTER_PACK, FirstPayActivityModule.Instance],
    [T.ACTIVITY_TYPE_NOVICE_SIGN, NoviceSignActivityModule.Instance],
    [T.ACTIVITY_TYPE_VIP, VipModule.Instance],
    [T.ACTIVITY_TYPE_INVITE_FRIENDS, InviteRewardsModule.Instance],
    [T.ACTIVITY_TYPE_COMMUNITY, CommunityModule.Instance],
    [T.ACTIVITY_TYPE_HAVOC_TEMPLE, HavocTempleModule.Instance],
    [T.ACTIVITY_TYPE_NEW_SERVER_TASK, BountyTaskModule.Instance],
    [T.ACTIVITY_TYPE_MULTI_STAGE_GIFT_PACK, MultiPackageModule.Instance],
    [T.ACTIVITY_TYPE_THREE_KINGDOMS, ThreeKingDomsModule.Instance],
    [T.ACTIVITY_TYPE_ADD_TO_GAMELIST, AddToMyMiniGameModule.Instance],
    [T.ACTIVITY_TYPE_ADD_TO_DESKTOP, AddToDesktopModule.Instance],
    [T.ACTIVITY_TYPE_HOT_SALE, HotSalePackageActivityModule.Instance],
  ];
  // Checked on each call, so a map that was made earlier keeps its choice. Where the pair is
  // added, it comes thirteenth, after the twelve fixed ones.
  if (isOverseas()) modules.push([T.ACTIVITY_TYPE_SERVER_100, Server100Module.Instance]);
  // If a type were listed twice, the later module would replace the earlier one but keep its place
  // in the order.
  return new Map(modules);
}
