/*
 * Holds the fixed settings of the funds and makes them available as a sorted list and as a lookup
 * by activity type. Two helpers fill in the defaults: `fund` for general funds, and `ofFestival`
 * for those whose type, red dot and score item come from a festival. The entries are built when
 * `FundInstance` is created, and the rest of the fund code reads them from there.
 */
import { type Festival, festivals } from '#activities/collection/festivals';
import { Singleton } from '#framework/base/Singleton';
import { Formatter } from '#framework/text/Formatter';
import { languages } from '#framework/text/languages';
import { pb } from '#protocol/pb';
import { HelpID } from '#ui/lists/HelpID';

const { ACTIVITY_TYPE: T, RED_DOT_TYPE: Dot, REPORT_SCENE_TYPE: Scene } = pb;
const { dragonBoat, energyForest, magicLottery, crazyLottery, luckyTurntable, qiXi } = festivals;

type Values = readonly number[];

/** The settings of a type of fund. */
export interface FundInfo {
  readonly activityType: pb.ACTIVITY_TYPE;
  readonly redDotType: pb.RED_DOT_TYPE;
  readonly name: string;
  readonly infoColor: number;
  readonly scene_id: pb.REPORT_SCENE_TYPE;
  readonly helpId: HelpID;
  /**
   * Sent with the analytics report when the fund's view opens.
   */
  readonly page_id: number;
  /** Whether to leave the fund out of the fund centre. Set for funds that belong to an event. */
  readonly ignore?: boolean;
  /** The item that an event's fund counts as progress. */
  readonly param?: pb.PROP_ID;
  /** Whether pictures and texts are named after the activity type instead of the table's `ShortCut`. */
  readonly useActivityTypeAsKey?: boolean;
  /** The set of pictures for the round's badge; 1 by default. */
  readonly index_type?: number;
  /**
   * Replaces the usual "current/maximum" text on the fund's card.
   */
  curProgressDesc?(current: Values, maximum: Values): string;
  /**
   * Words the threshold of a level. `text` is the fund's general text, or undefined if the
   * language has none.
   */
  progressDesc?(threshold: Values, text: string | undefined): string;
}

/**
 * `name` is part of a text key here, while the resulting `name` is the text itself: 'hero' reads
 * `fund_hero_name`. `more` is spread last, so its values replace the defaults for colour and help.
 */
const fund = (
  activityType: pb.ACTIVITY_TYPE,
  redDotType: pb.RED_DOT_TYPE,
  name: string,
  scene_id: pb.REPORT_SCENE_TYPE,
  page_id: number,
  more: Partial<FundInfo>,
): FundInfo => ({
  activityType,
  redDotType,
  name: languages[`fund_${name}_name`],
  infoColor: 0xfff4ac,
  scene_id,
  helpId: HelpID.INIT,
  page_id,
  ...more,
});
/**
 * Sets `ignore`, which keeps the fund out of the fund centre, and takes the score item as `param`.
 * Values in `more` take precedence over both.
 */
const ofFestival = (
  { members, dots, score }: Festival,
  name: string,
  scene_id: pb.REPORT_SCENE_TYPE,
  page_id: number,
  more: Partial<FundInfo>,
): FundInfo => fund(members.fund, dots.fund, name, scene_id, page_id, { ignore: true, param: score, ...more });

/**
 * A function rather than a constant, so the names are read from `languages` when it is called and
 * not while the module loads. It also returns a new array each time, which the caller may sort in
 * place.
 */
const allFunds = (): FundInfo[] => [
  fund(T.ACTIVITY_TYPE_FUND_HERO_PUB, Dot.RED_DOT_TYPE_UNIVERSAL_FUND_HERO_PUB, 'hero', Scene.REPORT_SCENE_TYPE_HERO_RECRUIT_FUND, 0, {
    infoColor: 0xffe089,
    helpId: HelpID.HERO_PUB_FUND,
    // Uses just the first value of the progress, and 0 if there is none: [5] of [30] gives "5/30",
    // and [] gives "0/30".
    curProgressDesc: ([current = 0], maximum) => `${current}/${maximum}`,
  }),
  fund(T.ACTIVITY_TYPE_FUND_CHAPTER, Dot.RED_DOT_TYPE_UNIVERSAL_FUND_CHAPTER, 'chapter', Scene.REPORT_SCENE_TYPE_CHAPTER_FUND, 0, {
    infoColor: 0xf8c9e1,
    helpId: HelpID.CHAPTER_PUB_FUND,
    index_type: 2,
    // The two values are chapter and stage, not an amount out of a maximum: [3, 12] gives "3-12",
    // and empty progress gives "0-0".
    curProgressDesc: ([chapter = 0, stage = 0]) => `${chapter}-${stage}`,
    // Passes chapter and stage as separate arguments, whereas the default caption joins the values
    // into one. Without a text the caption is empty.
    progressDesc: ([chapter, stage], text) => (text ? Formatter.formatText(text, chapter, stage) : ''),
  }),
  fund(T.ACTIVITY_TYPE_GROWTH_FUND, Dot.RED_DOT_TYPE_UNIVERSAL_FUND_GROWTH, 'grow_up', Scene.REPORT_SCENE_TYPE_GROWTH_FUND, 9, {
    infoColor: 0xffe089,
    helpId: HelpID.GROWNTH_FUND,
  }),
  fund(T.ACTIVITY_TYPE_FUND_TOWER, Dot.RED_DOT_TYPE_UNIVERSAL_FUND_TOWER, 'tower', Scene.REPORT_SCENE_TYPE_TOWER_FUND, 0, {
    helpId: HelpID.TOWER_FUND,
  }),
  fund(T.ACTIVITY_TYPE_FUND_ARENA, Dot.RED_DOT_TYPE_UNIVERSAL_FUND_ARENA, 'arena', Scene.REPORT_SCENE_TYPE_ARENA_FUND, 34, {
    helpId: HelpID.ARENA_FUND,
  }),
  fund(T.ACTIVITY_TYPE_FUND_REFINE, Dot.RED_DOT_TYPE_UNIVERSAL_FUND_REFINE, 'refine', Scene.REPORT_SCENE_TYPE_REFINE_FUND, 35, {
    helpId: HelpID.REFINE_FUND,
  }),
  fund(T.ACTIVITY_TYPE_FUND_PUBUP, Dot.RED_DOT_TYPE_UNIVERSAL_FUND_PUBUP, 'up_pub', Scene.REPORT_SCENE_TYPE_HERO_RECRUIT_FUND, 36, {
    helpId: HelpID.UPPUB_FUND,
    useActivityTypeAsKey: true,
  }),
  ofFestival(dragonBoat, 'dragon', Scene.REPORT_SCENE_TYPE_DRAGON_BOAT_FUND, 45, { helpId: HelpID.REFINE_FUND }),
  ofFestival(energyForest, 'forest', Scene.REPORT_SCENE_TYPE_ENERGY_FOREST_FUND, 49, { helpId: HelpID.REFINE_FUND }),
  ofFestival(magicLottery, 'magic', Scene.REPORT_SCENE_TYPE_MAGIC_LOTTERY_FUND, 50, { useActivityTypeAsKey: true }),
  ofFestival(crazyLottery, 'crazy', Scene.REPORT_SCENE_TYPE_CRAZY_LOTTERY_FUND, 52, { useActivityTypeAsKey: true }),
  ofFestival(luckyTurntable, '3092', Scene.REPORT_SCENE_TYPE_LUCKY_TURNTABLE_FUND, 54, { useActivityTypeAsKey: true }),
  ofFestival(qiXi, '3102', Scene.REPORT_SCENE_TYPE_QIXI_FUND, 54, { useActivityTypeAsKey: true }),
];

export class FundInstance extends Singleton<FundInstance>() {
  /** All funds, sorted by activity type. */
  readonly fundList: readonly FundInfo[] = allFunds().sort((a, b) => a.activityType - b.activityType);
  /**
   * Built from `fundList`, so it must stay below it: fields are initialised in the order in which
   * they are written. The activity types have to be unique, since a later entry would replace an
   * earlier one with the same type.
   */
  readonly fundInfo: Readonly<Record<number, FundInfo>> = Object.fromEntries(this.fundList.map(info => [info.activityType, info]));
}
