import { pb } from '#protocol/pb';

const { ATTR_TYPE: A, PROP_ID, PROP_TYPE } = pb;

export interface Daemon {
  /** The kind is also the number of the daemon's picture and texts. */
  kind: number;
  name: string;
  desc: string;
  quality: 3 | 4 | 5 | 6;
  /** Attributes besides attack and HP: the first from the start, the second from three stars. */
  extraAttributes: readonly [pb.ATTR_TYPE, pb.ATTR_TYPE];
}

const daemon = (
  kind: number,
  quality: Daemon['quality'],
  name: string,
  desc: string,
  ...extraAttributes: Daemon['extraAttributes']
): Daemon => ({
  kind,
  quality,
  name,
  desc,
  extraAttributes,
});

export const daemons = {
  dewdrop: daemon(1, 3, '露团', '清晨第一滴露水化成的小家伙。', A.ATTR_TYPE_BE_HEALING_EXTRA_RATE, A.ATTR_TYPE_HP_PERCENT),
  cloudLamb: daemon(2, 3, '云绒羊', '再重的拳头也会陷进它的绒毛里。', A.ATTR_TYPE_ANTI_CRIT_RATE, A.ATTR_TYPE_DMG_REDU_RATE),
  duskBat: daemon(3, 4, '暮翼蝠', '总在黄昏醒来，替主人盯着猎物。', A.ATTR_TYPE_HIT_RATE, A.ATTR_TYPE_CRIT_RATE),
  blossom: daemon(4, 4, '桃枝童子', '走到哪里，就把春天带到哪里。', A.ATTR_TYPE_HP_PERCENT, A.ATTR_TYPE_HEALING_EXTRA_RATE),
  emberFox: daemon(5, 5, '流火狐', '尾巴扫过的地方会留下火星。', A.ATTR_TYPE_CRIT_RATE, A.ATTR_TYPE_CRIT_DMG_RATE),
  lampSpirit: daemon(6, 5, '守夜灵', '为迷路的旅人点了一千年的灯。', A.ATTR_TYPE_EVA_RATE, A.ATTR_TYPE_DMG_REDU_RATE),
  jadeSerpent: daemon(7, 6, '沧澜蛟', '翻个身就能掀起一场潮汐。', A.ATTR_TYPE_DMG_REDU_RATE, A.ATTR_TYPE_HP_PERCENT),
  sunDrake: daemon(8, 6, '曜金幼龙', '还没长大，脾气已经像太阳一样烈。', A.ATTR_TYPE_DMG_INCR_RATE, A.ATTR_TYPE_ATK_PERCENT),
} as const;
export const everyDaemon: readonly Daemon[] = Object.values(daemons);

export const TOP_STAR = 5;
/** The item id of a daemon. Each star has its own item. */
export const daemonID = ({ kind }: Daemon, star = 1): number => 510_000 + 100 * kind + star;
export const daemonLoot = (one: Daemon, Value = 1) => ({ PropType: PROP_TYPE.PROP_TYPE_ATTRIBUTE_DAEMON, PropID: daemonID(one), Value });

export interface SummonLevel {
  name: string;
  ticket: pb.PROP_ID;
  /** The price of an egg without a ticket. */
  gems: number;
  /** Points that an egg gives. */
  points: number;
  /** The share of eggs of each quality, in percent. */
  odds: Readonly<Record<Daemon['quality'], number>>;
  /** The share of eggs that raise the summoning to the next level, in percent. */
  rise: number;
}
/** The levels of the summoning, from 1. */
export const summonLevels: readonly SummonLevel[] = [
  {
    name: '普通召唤',
    ticket: PROP_ID.PROP_ID_DAEMON_SUMMON_TICKET_BLUE,
    gems: 100,
    points: 10,
    odds: { 3: 75, 4: 22, 5: 3, 6: 0 },
    rise: 6,
  },
  {
    name: '高级召唤',
    ticket: PROP_ID.PROP_ID_DAEMON_SUMMON_TICKET_PURPLE,
    gems: 300,
    points: 30,
    odds: { 3: 20, 4: 62, 5: 16, 6: 2 },
    rise: 6,
  },
  {
    name: '超级召唤',
    ticket: PROP_ID.PROP_ID_DAEMON_SUMMON_TICKET_ORANGE,
    gems: 800,
    points: 80,
    odds: { 3: 0, 4: 30, 5: 58, 6: 12 },
    rise: 0,
  },
];
/** Seconds until a raised summoning level ends. */
export const LIMITED_LEVEL_TIME = 1800;
/** The price of an orange daemon, in points. */
export const EXCHANGE_POINTS = 1000;
