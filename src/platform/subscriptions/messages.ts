import { GameTime } from '#framework/clock/GameTime';
import { ConfigModule } from '#framework/config/ConfigModule';
import { services } from '#framework/services';
import type { SubscriptionInfo } from './SubscriptionConst';

declare module '#framework/services' {
  interface Services {}
}

/** All values are seconds. A `PushTime` counts from midnight; an `Interval` is the least time between two requests. */
export type SubscriptionTimes = typeof defaultTimes;
export const defaultTimes = {
  SubscribeDailySignPushTime: 36000,
  SubscribeTrialTowerPushTime: 79200,
  SubscribePubTipsInterval: 60,
  SubscribeDailySignTipsInterval: 60,
  SubscribeTrialTowerTipsInterval: 60,
};
export function readTimes(): SubscriptionTimes {
  const row = ConfigModule.getConfigObj('ClientConstConfig');
  const times = { ...defaultTimes };
  for (const key of Object.keys(times) as (keyof SubscriptionTimes)[]) times[key] = row?.[key] || times[key];
  return times;
}

/** The properties of one kind of message. */
export interface Message {
  readonly template: keyof SubscriptionInfo;
  /** Suffix of the storage key for the time of its push. */
  readonly number: number;
  /** Storage key for the time at which the player was last asked. */
  readonly promptKey: string;
  readonly interval: keyof SubscriptionTimes;
  /** Returns the seconds until its push is due; null if none is. */
  delay(times: SubscriptionTimes): number | null;
}

const longestRecruitDelay = 1800;

export const recruitHall: Message = {
  template: 'recruitHallHeroRefreshSubscriptionTemplateID',
  number: 0,
  promptKey: 'SubscriptionOnPubEnterView',
  interval: 'SubscribePubTipsInterval',
  delay() {
    const left = services.PubModule.Data.getLeftTime();
    return left <= 0 ? longestRecruitDelay : Math.min(left, longestRecruitDelay);
  },
};
export const dailySign: Message = {
  template: 'dailySignRewardRefreshSubscriptionTemplateID',
  number: 1,
  promptKey: 'SubscriptionOnDailySignEnterView',
  interval: 'SubscribeDailySignTipsInterval',
  delay({ SubscribeDailySignPushTime: time }) {
    const data = services.DailySignModule.Data;
    if (!data) return null;
    if (!isPast(time) && data.getCurrentDayIsAble()) return secondsUntil(time);
    return data.getNextDay() ? secondsUntil(time, 1) : null;
  },
};
export const trialTower: Message = {
  template: 'trialTowerRewardSettlementSubscriptionTemplateID',
  number: 2,
  promptKey: 'SubscriptionOnTrialTowerEnterMainView',
  interval: 'SubscribeTrialTowerTipsInterval',
  delay: ({ SubscribeTrialTowerPushTime: time }) => secondsUntil(time, isPast(time) ? 1 : 0),
};
export const messages: readonly Message[] = [recruitHall, dailySign, trialTower];

/** Returns the seconds from now until `time`, in seconds after today's midnight or a later one. */
function secondsUntil(time: number, daysLater = 0): number {
  const midnight = new Date(GameTime.getGameTimeMS());
  midnight.setHours(0, 0, 0, 0);
  midnight.setDate(midnight.getDate() + daysLater);
  return midnight.getTime() / 1000 + time - GameTime.getGameTime();
}
export const isPast = (time: number): boolean => secondsUntil(time) < 0;
