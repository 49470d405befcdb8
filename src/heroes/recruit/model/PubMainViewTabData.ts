import type { BaseActivityData } from '#activities/core/BaseActivityData';
import { ResourceConst } from '#framework/lists/ResourceConst';
import { EPubRecruitType, PUB_PERMANENT_SCHEDULE_ID } from '../PubEnum';

const { PUB_TEXTURE_PATH: TEXTURES } = ResourceConst;

/** A pool with its tab in the hall. Its page comes either from the hall's own templates (`NodePath`) or from a prefab (`PrefabPath`). */
export interface PubMainViewTabData {
  readonly type: EPubRecruitType;
  readonly ScheduleID: number;
  readonly IconUrl: string;
  readonly NameUrl: string;
  readonly NodePath?: string;
  readonly PrefabPath?: string;
}

export const PubMainViewTabData = {
  createPermanent: (): PubMainViewTabData => ({
    type: EPubRecruitType.PERMANENT,
    ScheduleID: PUB_PERMANENT_SCHEDULE_ID,
    IconUrl: `${TEXTURES}Tab/bottom_signqianchou_01`,
    NameUrl: `${TEXTURES}Tab/bottom_changguizhangmu_01_2`,
    NodePath: 'Content/Panel/PubView',
  }),
  createUP: ({ scheduleID, activityResID }: BaseActivityData): PubMainViewTabData => ({
    type: EPubRecruitType.UP,
    ScheduleID: scheduleID,
    IconUrl: `${TEXTURES}${activityResID}/tabIcon`,
    NameUrl: `${TEXTURES}${activityResID}/tabName`,
    PrefabPath: 'System/Pub/Prefabs/Up/PubUpView',
  }),
};
