/*
 * Ties each event mode to its activity types, red dots, report pages and config tables. The fund,
 * task and pack modules and the views take their settings from here, so a mode's differences are
 * mostly data instead of code.
 */
import { pb } from '#protocol/pb';
import { RedDotEnum } from '#ui/lists/RedDotEnum';

/**
 * Five of the six red dots come from `pb`. The `havocTemple` fund takes its own from `RedDotEnum`.
 */
const { ACTIVITY_TYPE: A, RED_DOT_TYPE: Dot } = pb;

/** The fund, tasks and packs of the two event modes. The client, the tables and the peer use this list. */
export const modeEvents = {
  havocTemple: {
    members: { fund: A.ACTIVITY_TYPE_HAVOC_TEMPLE_FUND, task: A.ACTIVITY_TYPE_HAVOC_TEMPLE_TASK, pack: A.ACTIVITY_TYPE_HAVOC_TEMPLE_PACK },
    dots: {
      fund: RedDotEnum.RED_DOT_TYPE_ACTIVITY_HAVOC_TEMPLE_FUND,
      task: Dot.RED_DOT_TYPE_ACTIVITY_HAVOC_TEMPLE_TASK,
      pack: Dot.RED_DOT_TYPE_ACTIVITY_HAVOC_TEMPLE_GIFT,
    },
    reportPages: { hub: 24, fund: 25, task: 26, pack: 27 },
    fundTable: 'HavocTempleActivtyFundList',
    fundPurchaseTable: 'HavocTempleActivtyFundPurchase',
    taskTable: 'HavocTempleActivityTask',
    packTable: 'HavocTempleActivityPack',
  },
  threeKingdoms: {
    members: {
      fund: A.ACTIVITY_TYPE_THREE_KINGDOMS_FUND,
      task: A.ACTIVITY_TYPE_THREE_KINGDOMS_TASK,
      pack: A.ACTIVITY_TYPE_THREE_KINGDOMS_PACK,
    },
    dots: {
      fund: Dot.RED_DOT_TYPE_THREE_KINGDOMS_FUND,
      task: Dot.RED_DOT_TYPE_THREE_KINGDOMS_TASK,
      pack: Dot.RED_DOT_TYPE_THREE_KINGDOMS_PACK,
    },
    reportPages: { hub: 33, fund: 33, task: 33, pack: 33 },
    fundTable: 'ThreeKingdomsFundList',
    fundPurchaseTable: 'ThreeKingdomsFundPurchase',
    taskTable: 'ThreeKingdomsTask',
    packTable: 'ThreeKingdomsPack',
  },
} as const;
/**
 * The union of both entries. `as const` keeps the table names as literal types, so a misspelt
 * property or table can be caught by type checking.
 */
export type ModeEvent = (typeof modeEvents)[keyof typeof modeEvents];
