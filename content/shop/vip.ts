import { pb } from '#protocol/pb';
import { gathering } from '../formulas';

const { PRIVILEGE_TYPE: P, PROP_ID } = pb;

/** The total points that each level needs. One yuan gives ten points. */
export const vipExp = [60, 300, 1000, 2000, 5000, 10_000, 20_000, 30_000, 50_000, 80_000, 120_000, 180_000, 260_000, 360_000, 500_000];

const line = (what: string, value: string): string => `<color=#A1491B>${what}</color> <color=#D6115C>${value}</color>`;

/** The privileges of a level, for the peer and in words. Rates are of 10000. */
export function vipPrivileges(level: number) {
  // The bonus is rounded down for each tree or vein, so it grows by whole pieces.
  const percent = (100 * Math.ceil(level / 3)) / gathering.pieces;
  const drops = (PropID: number, name: string) => ({
    text: line(`野外${name}产出`, `+${percent}%`),
    item: { PrivilegeType: P.PRIVILEGE_TYPE_WORLD_DROP_BONUS, Value: 100 * percent, ExtraParam: [PropID] },
  });
  const one = (PrivilegeType: pb.PRIVILEGE_TYPE, Value: number, what: string, value: string) => ({
    text: line(what, value),
    item: { PrivilegeType, Value },
  });
  const byFirstLevel = [
    [1, drops(PROP_ID.PROP_ID_MEAT, '肉类')],
    [1, drops(PROP_ID.PROP_ID_WOOD, '木材')],
    [2, drops(PROP_ID.PROP_ID_MINE, '蓝晶矿')],
    [3, one(P.PRIVILEGE_TYPE_PUB_AUTO_RECRUIT, level * 10, '每日自动招募', `${level * 10}次`)],
    [5, one(P.PRIVILEGE_TYPE_HERO_RECRUIT_COIN_REDUCE, 9000, '金币招募英雄', '9折')],
    [6, one(P.PRIVILEGE_TYPE_NO_AD, 1, '广告奖励', '免看直接领取')],
    [8, one(P.PRIVILEGE_TYPE_DEAMON_BATCH_RECRUIT_REDUCE, 9000, '守护灵十连召唤', '9折')],
  ] as const;
  return byFirstLevel.filter(([from]) => from <= level).map(([, privilege]) => privilege);
}
