import type { pb } from '#protocol/pb';

/** One entry of the activity centre. */
export interface ActivityCenterItemData {
  readonly activityType: pb.ACTIVITY_TYPE;
  readonly scheduleID: number;
  readonly viewPath: string;
  readonly namePath: string;
  readonly iconPath: string;
  readonly posIndex: number;
  /** 0: none. */
  readonly redDot: number;
  /** The server says that a reward waits. */
  forceShowRedDot: boolean;
}
