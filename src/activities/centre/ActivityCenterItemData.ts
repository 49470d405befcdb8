import type { pb } from '#protocol/pb';

/** An entry of the activity centre. */
export interface ActivityCenterItemData {
  readonly activityType: pb.ACTIVITY_TYPE;
  readonly scheduleID: number;
  readonly viewPath: string;
  readonly namePath: string;
  readonly iconPath: string;
  readonly posIndex: number;
  /** The badge's id; 0 for none. */
  readonly redDot: number;
  /** Whether to light the entry's badge because the server reports an unclaimed reward. */
  forceShowRedDot: boolean;
}
