import { GameTime } from '#framework/clock/GameTime';
import { ConfigModule } from '#framework/config/ConfigModule';
import { services } from '#framework/services';
import type { SubscriptionInfo } from './SubscriptionConst';

declare module '#framework/services' {
  interface Services {}
}

/** Seconds: a `PushTime` is when a push is due after midnight, an `Interval` the least time between two questions. */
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

/** One kind of message, and all in which it differs from the others. */
export interface Message {
  readonly template: keyof SubscriptionInfo;
  /** Ends the key under which the time of its push is kept. */
  readonly number: number;
  /** The key under which the moment of the last question is kept. */
  readonly askedKey: string;
  readonly interval: keyof SubscriptionTimes;
  /** Seconds until its push is due; null when there is nothing to tell of. */
  delay(times: SubscriptionTimes): number | null;
}

const longestRecruitDelay = 1800;

export const recruitHall: Message = {
  template: 'recruitHallHeroRefreshSubscriptionTemplateID',
  number: 0,
  askedKey: 'SubscriptionOnPubEnterView',
  interval: 'SubscribePubTipsInterval',
  delay() {
    const left = services.PubModule.Data.getLeftTime();
    return left <= 0 ? longestRecruitDelay : Math.min(left, longestRecruitDelay);
  },
};
export const dailySign: Message = {
  template: 'dailySignRewardRefreshSubscriptionTemplateID',
  number: 1,
  askedKey: 'SubscriptionOnDailySignEnterView',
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
  askedKey: 'SubscriptionOnTrialTowerEnterMainView',
  interval: 'SubscribeTrialTowerTipsInterval',
  delay: ({ SubscribeTrialTowerPushTime: time }) => secondsUntil(time, isPast(time) ? 1 : 0),
};
export const messages: readonly Message[] = [recruitHall, dailySign, trialTower];

/** Seconds from now until `time`, which is in seconds after midnight of today, or of a later day. */
function secondsUntil(time: number, daysLater = 0): number {
  const midnight = new Date(GameTime.getGameTimeMS());
  midnight.setHours(0, 0, 0, 0);
  midnight.setDate(midnight.getDate() + daysLater);
  return midnight.getTime() / 1000 + time - GameTime.getGameTime();
}
export const isPast = (time: number): boolean => secondsUntil(time) < 0;
