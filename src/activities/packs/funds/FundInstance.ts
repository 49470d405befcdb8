import { Singleton } from '#framework/base/Singleton';
import { Formatter } from '#framework/text/Formatter';
import { languages } from '#framework/text/languages';
import { pb } from '#protocol/pb';
import { HelpID } from '#ui/lists/HelpID';

const { ACTIVITY_TYPE: T, RED_DOT_TYPE: Dot, REPORT_SCENE_TYPE: Scene, PROP_ID } = pb;

type Values = readonly number[];

/** How one type of fund differs from the others. */
export interface FundInfo {
  readonly activityType: pb.ACTIVITY_TYPE;
  readonly redDotType: pb.RED_DOT_TYPE;
  readonly name: string;
  readonly infoColor: number;
  readonly scene_id: pb.REPORT_SCENE_TYPE;
  readonly helpId: HelpID;
  readonly page_id: number;
  /** An event's fund: its event shows it, not the fund centre. */
  readonly ignore?: boolean;
  /** The event's score item. */
  readonly param?: pb.PROP_ID;
  /** Pictures and texts bear the type's number, not the row's `ShortCut`. */
  readonly useActivityTypeAsKey?: boolean;
  /** The family of round badges. */
  readonly index_type?: number;
  curProgressDesc?(current: Values, maximum: Values): string;
  progressDesc?(threshold: Values, text: string | undefined): string;
}

type After<Names, Prefix extends string> = Names extends `${Prefix}${infer Name}` ? Name : never;

const fund = (
  type: After<keyof typeof T, 'ACTIVITY_TYPE_'>,
  dot: After<keyof typeof Dot, 'RED_DOT_TYPE_'>,
  name: string,
  scene: After<keyof typeof Scene, 'REPORT_SCENE_TYPE_'>,
  page_id: number,
  more: Partial<FundInfo>,
): FundInfo => ({
  activityType: T[`ACTIVITY_TYPE_${type}`],
  redDotType: Dot[`RED_DOT_TYPE_${dot}`],
  name: languages[`fund_${name}_name`],
  infoColor: 0xfff4ac,
  scene_id: Scene[`REPORT_SCENE_TYPE_${scene}`],
  helpId: HelpID.INIT,
  page_id,
  ...more,
});
const ofEvent = (param: pb.PROP_ID) => ({ ignore: true, param, helpId: HelpID.REFINE_FUND });
const ofLottery = (param: pb.PROP_ID) => ({ ignore: true, param, useActivityTypeAsKey: true });

const allFunds = (): FundInfo[] => [
  fund('FUND_HERO_PUB', 'UNIVERSAL_FUND_HERO_PUB', 'hero', 'HERO_RECRUIT_FUND', 0, {
    infoColor: 0xffe089,
    helpId: HelpID.HERO_PUB_FUND,
    curProgressDesc: ([current = 0], maximum) => `${current}/${maximum}`,
  }),
  fund('FUND_CHAPTER', 'UNIVERSAL_FUND_CHAPTER', 'chapter', 'CHAPTER_FUND', 0, {
    infoColor: 0xf8c9e1,
    helpId: HelpID.CHAPTER_PUB_FUND,
    index_type: 2,
    curProgressDesc: ([chapter = 0, stage = 0]) => `${chapter}-${stage}`,
    progressDesc: ([chapter, stage], text) => (text ? Formatter.formatText(text, chapter, stage) : ''),
  }),
  fund('GROWTH_FUND', 'UNIVERSAL_FUND_GROWTH', 'grow_up', 'GROWTH_FUND', 9, { infoColor: 0xffe089, helpId: HelpID.GROWNTH_FUND }),
  fund('FUND_TOWER', 'UNIVERSAL_FUND_TOWER', 'tower', 'TOWER_FUND', 0, { helpId: HelpID.TOWER_FUND }),
  fund('FUND_ARENA', 'UNIVERSAL_FUND_ARENA', 'arena', 'ARENA_FUND', 34, { helpId: HelpID.ARENA_FUND }),
  fund('FUND_REFINE', 'UNIVERSAL_FUND_REFINE', 'refine', 'REFINE_FUND', 35, { helpId: HelpID.REFINE_FUND }),
  fund('FUND_PUBUP', 'UNIVERSAL_FUND_PUBUP', 'up_pub', 'HERO_RECRUIT_FUND', 36, { helpId: HelpID.UPPUB_FUND, useActivityTypeAsKey: true }),
  fund('FUND_DRAGON_BOAT', 'ACTIVITY_DRAGON_BOAT_FUND', 'dragon', 'DRAGON_BOAT_FUND', 45, ofEvent(PROP_ID.PROP_ID_SUMMER_MELON_SCORE)),
  fund('FUND_ENERGY_FOREST', 'ENERGY_FOREST_FUND', 'forest', 'ENERGY_FOREST_FUND', 49, ofEvent(PROP_ID.PROP_ID_ENERGY_FOREST_SCORE)),
  fund('FUND_MAGIC_LOTTERY', 'MAGIC_LOTTERY_FUND', 'magic', 'MAGIC_LOTTERY_FUND', 50, ofLottery(PROP_ID.PROP_ID_MAGIC_LOTTERY_SCORE)),
  fund('FUND_CRAZY_LOTTERY', 'CRAZY_LOTTERY_FUND', 'crazy', 'CRAZY_LOTTERY_FUND', 52, ofLottery(PROP_ID.PROP_ID_CRAZY_LOTTERY_SCORE)),
  fund(
    'FUND_LUCKY_TURNTABLE',
    'LUCKY_TURNTABLE_FUND',
    '3092',
    'LUCKY_TURNTABLE_FUND',
    54,
    ofLottery(PROP_ID.PROP_ID_LUCKY_TURNTABLE_SCORE),
  ),
  fund('FUND_QIXI', 'QIXI_FUND', '3102', 'QIXI_FUND', 54, ofLottery(PROP_ID.PROP_ID_QIXI_SCORE)),
];

export class FundInstance extends Singleton<FundInstance>() {
  /** By rising type. */
  readonly fundList: readonly FundInfo[] = allFunds().sort((a, b) => a.activityType - b.activityType);
  readonly fundInfo: Readonly<Record<number, FundInfo>> = Object.fromEntries(this.fundList.map(info => [info.activityType, info]));
}
