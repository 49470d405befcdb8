/*
 * Builds a base class that gives rankings the pictures for their rows. Subclasses supply the data
 * and the ranking's type; the pictures depend on the rank and on whether the row is the player's
 * own.
 */
import type { pb } from '#protocol/pb';
import { BaseActivityModule } from '../BaseActivityModule';
import type { BaseActivityRankData } from './BaseActivityRankData';

export const RANK_TEXTURES = 'Activity/RankCommon/Textures/';

const isOnPodium = (rank: number): boolean => rank >= 1 && rank <= 3;

/** Creates the common base class for events' rankings and rush ranks. */
export function RankBoardModule<T>() {
  abstract class RankBoardModule extends BaseActivityModule<T>() {
    abstract override get Data(): BaseActivityRankData;
    abstract getRankType(): pb.USER_RANK_TYPE;

    getRankIconPath(rank: number): string | undefined {
      return isOnPodium(rank) ? `${RANK_TEXTURES}newserver_icon_0${rank}` : undefined;
    }
    /**
     * The podium is checked first, so the player's own row at rank 2 gets `newserver_panel_02`
     * like anyone else's. Outside it, which includes rank 0, an own row takes the overridable
     * default.
     */
    getRankBgPath(rank: number, isOwn = false): string {
      if (isOnPodium(rank)) return `${RANK_TEXTURES}newserver_panel_0${rank}`;
      return isOwn ? this.getDefaultSelfRankBgPath() : `${RANK_TEXTURES}newserver_panel_04`;
    }
    getDefaultSelfRankBgPath(): string {
      return `${RANK_TEXTURES}newserver_panel_05`;
    }
  }
  return RankBoardModule;
}

export type RankBoard = InstanceType<ReturnType<typeof RankBoardModule<unknown>>>;
