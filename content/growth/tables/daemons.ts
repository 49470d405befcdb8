/*
 * Writes one row for each star of each daemon, and one row for each level of the summoning. The
 * star rows form a chain: each names the id of the next star and its cost, until the top star ends
 * it.
 */
import { upTo } from '#content/heroes/growth';
import { item } from '#content/items/loots';
import { table } from '#content/table';
import { pb } from '#protocol/pb';
import { type Daemon, daemonID, daemonLoot, everyDaemon, summonLevels, TOP_STAR } from '../daemons';

const { ATTR_TYPE: A, PROP_ID, PROP_TYPE } = pb;

/**
 * Quality 3 counts as grade 1. A daemon of quality 5 at three stars has grade 3, so it gets 6 * 3
 * * 4 = 72 attack, 720 HP and 50 * 4 * 3 = 600 of both extra attributes; below three stars only
 * the first extra counts.
 */
function attributesOf({ quality, extraAttributes }: Daemon, star: number) {
  const grade = quality - 2;
  return [
    { AttrType: A.ATTR_TYPE_ATK_VALUE, Value: 6 * grade * (star + 1) },
    { AttrType: A.ATTR_TYPE_HP_VALUE, Value: 60 * grade * (star + 1) },
    ...extraAttributes.slice(0, star < 3 ? 1 : 2).map(AttrType => ({ AttrType, Value: 50 * (grade + 1) * star })),
  ];
}

/** The row that raises a daemon by a star. It costs fresh daemons of the same kind, and nothing else: no page could name a condition. */
const starUp = (one: Daemon, star: number) => ({ UpgradeStarID: daemonID(one, star + 1), UpgradeCost: [daemonLoot(one, star)] });

/**
 * At the top star the condition is false, and spreading false adds no upgrade fields. The preview
 * leaves out qualities with odds of 0 and is reversed to put the highest quality first.
 */
export default [
  table(
    'DaemonConfig',
    everyDaemon.flatMap(one =>
      upTo(TOP_STAR).map(Star => ({
        DaemonID: daemonID(one, Star),
        ResID: one.kind,
        NameKey: one.kind,
        DescKey: one.kind,
        Star,
        Quality: one.quality,
        AttrInfos: attributesOf(one, Star),
        ...(Star < TOP_STAR && starUp(one, Star)),
      })),
    ),
    { unique: 'DaemonID', texts: { NameKey: 'daemon_name_', DescKey: 'daemon_desc_' }, refs: { UpgradeStarID: 'DaemonConfig.DaemonID' } },
  ),
  table(
    'DaemonSummonLevel',
    summonLevels.map(({ ticket, gems, odds }, i) => ({
      DaemonSummonLevel: i + 1,
      OpenSummonCount: [1, 10],
      SummonCost: [{ PropType: PROP_TYPE.PROP_TYPE_CONSUME_DAEMON_SUMMON_TICKET, PropID: ticket, Value: 1 }],
      SummonInsteadCost: [item(PROP_ID.PROP_ID_GEM, gems)],
      PreviewLoots: everyDaemon.flatMap(one => (odds[one.quality] ? daemonLoot(one) : [])).reverse(),
    })),
    { unique: 'DaemonSummonLevel', texts: { DaemonSummonLevel: 'daemon_draw_summon_level_' } },
  ),
];
