/*
 * Sends a visit to analytics, translating readable words for action and trigger into enum values.
 */
import { AnalyticsService } from '#platform/analytics/AnalyticsService';
import { TRIGGER_TIME_TYPE, USER_ACTION_TYPE } from '#platform/analytics/AnalyticsServiceEnum';

const actions = { tapped: USER_ACTION_TYPE.USER_ACTION_TYPE_2, shown: USER_ACTION_TYPE.USER_ACTION_TYPE_5 };
const triggers = { byPlayer: TRIGGER_TIME_TYPE.TRIGGER_TIME_TYPE_1, byItself: TRIGGER_TIME_TYPE.TRIGGER_TIME_TYPE_2 };

/**
 * The accepted words are the keys of the two tables above, so a new entry there extends the
 * parameter types too.
 */
export function reportVisit(scene: number, page: number, action: keyof typeof actions, trigger: keyof typeof triggers, gear = 0): void {
  AnalyticsService.Instance.onUserBehaviorReport(scene, page, actions[action], triggers[trigger], gear);
}
