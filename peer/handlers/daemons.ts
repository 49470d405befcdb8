/*
 * Manages daemons: wearing them, raising their stars, and drawing new ones at an altar. A worn
 * daemon is held in WornDaemons and not in the bag, so changes of wear must move the item between
 * the two. The altar keeps its level, the level's end time, exchange points and a draw count.
 * Handlers reach it through altarOf, which first ends an expired level.
 */
import { pick } from '#art/brush/chance';
import { daemonLoot, EXCHANGE_POINTS, everyDaemon, LIMITED_LEVEL_TIME, type SummonLevel, summonLevels } from '#content/growth/daemons';
import { pb } from '#protocol/pb';
import { luckOf } from '../equipment/Armoury';
import type { Random } from '../equipment/pieces';
import type { Handlers } from '../Handlers';
import type { Player } from '../Player';
import { ensure } from '../refuse';
import { Altar, WornDaemons } from '../rules/Daemons';
import { changeHeroInfo } from '../rules/heroInfos';
import { Team } from '../rules/Team';
import { row, rows } from '../tables';
import { privilegesOf } from './privileges';
import { ensureFeature } from './tasks';

const { PROP_TYPE, PROP_QUALITY, TASK_TYPE, ERR_CODE } = pb;

const oneItem = (PropID: number) => ({ PropID, Value: 1 });

function altarOf(player: Player): Altar {
  const altar = player.part(Altar);
  // Nothing lowers the level when its time runs out, so it is reset on the next access. Level 1
  // has no time limit, and its end time of 0 isn't compared.
  if (altar.level > 1 && player.now >= altar.endTime) Object.assign(altar, { level: 1, endTime: 0 });
  return altar;
}
const summonInfo = ({ level, endTime, points }: Altar) => ({
  SummonLevel: level,
  EndTime: endTime,
  Score: points,
  LimitScore: EXCHANGE_POINTS,
});

const drawDaemon = (quality: number, random: Random) =>
  daemonLoot(
    pick(
      everyDaemon.filter(daemon => daemon.quality === quality),
      random,
    ),
  );

/**
 * Picks a quality by percentage, then a daemon of that quality. With odds of 70, 25 and 5 and a
 * random value of 0.8, rest starts at 80, falls to 10 and then to -15, so the second quality is
 * drawn. The percentages must add up to 100: with less, a high roll would find no entry and the
 * destructuring would throw.
 */
function drawAtLevel({ odds }: SummonLevel, random: Random) {
  let rest = Math.floor(random() * 100);
  const [quality] = Object.entries(odds).find(([, percent]) => (rest -= percent) < 0)!;
  return drawDaemon(Number(quality), random);
}

function priceOf(player: Player, costs: readonly pb.Cost[], count: number) {
  const privilege = privilegesOf(player).find(item => item.PrivilegeType === pb.PRIVILEGE_TYPE.PRIVILEGE_TYPE_DEAMON_BATCH_RECRUIT_REDUCE);
  // Rates are in ten-thousandths. The privilege applies to batches of exactly ten; other counts,
  // or a missing or zero Value, pay in full. With a rate of 8,000, ten draws at 150 cost 1,200
  // instead of 1,500.
  const rate = (count === 10 && privilege?.Value) || 10_000;
  return costs.map(({ PropID, Value }) => ({ PropID, Value: Math.floor((Value * count * rate) / 10_000) }));
}

function ensureCollection(player: Player, { Num, Quality, Star }: pb.DaemonPropCondition): void {
  const worn = [...player.part(WornDaemons).byHero.values()];
  // Worn daemons are added to those in the bag, since wearing takes them out of it. Two in the bag
  // and one on a hero meet a condition of 3. The daemons are only counted here, not spent.
  const counts = rows('DaemonConfig')
    .filter(config => config.Quality >= Quality && config.Star >= Star)
    .map(({ DaemonID }) => player.count(DaemonID) + worn.filter(id => id === DaemonID).length);
  ensure(counts.reduce((sum, count) => sum + count, 0) >= Num);
}

export default (handlers: Handlers): void => {
  handlers.onGive([PROP_TYPE.PROP_TYPE_ATTRIBUTE_DAEMON], loot => [loot]);
  handlers.strengthen((player, hero) => {
    const DaemonID = player.part(WornDaemons).of(hero.id);
    return DaemonID ? { attributes: row('DaemonConfig', { DaemonID }).AttrInfos, brief: { DaemonID } } : undefined;
  });

  handlers.on(pb.GetDaemonInfoReq, (_, { player }) => {
    const stacks = rows('DaemonConfig').map(({ DaemonID }) => ({ PropID: DaemonID, Count: player.count(DaemonID) }));
    return { DaemonInfo: { DaemonProps: stacks.filter(stack => stack.Count > 0) } };
  });
  handlers.on(pb.EquipDaemonReq, ({ DaemonID, HeroUnitID, PreHeroUnitID }, { player }) => {
    // The result isn't needed; the lookup is there to check the requested ID before anything
    // changes hands.
    row('DaemonConfig', { DaemonID });
    player.part(Team).hero(HeroUnitID);
    const worn = player.part(WornDaemons);
    const former = worn.of(HeroUnitID);
    const Rewards = [];
    // With PreHeroUnitID, the daemon moves from one hero to another and the two swap: the previous
    // hero gets whatever the target wore. The bag isn't touched. Without it, one daemon is paid
    // from the bag and the one it replaces goes back there.
    if (PreHeroUnitID) {
      ensure(worn.of(PreHeroUnitID) === DaemonID, ERR_CODE.ERR_CODE_DATA_NOT_FOUND);
      worn.wear(PreHeroUnitID, former);
    } else {
      Rewards.push(player.pay(oneItem(DaemonID)));
      if (former) Rewards.push(player.give(oneItem(former)));
    }
    worn.wear(HeroUnitID, DaemonID);
    player.did(TASK_TYPE.TASK_TYPE_EQUIP_DAEMON_COUNT);
    return { Rewards, ChangeHeroInfo: changeHeroInfo(player) };
  });
  handlers.on(pb.UnEquipDaemonReq, ({ DaemonID, HeroUnitID }, { player }) => {
    const worn = player.part(WornDaemons);
    // The test for a nonzero ID matters because 0 stands for no daemon. Otherwise a request with 0
    // would match a bare hero and give out an item with ID 0.
    ensure(DaemonID && worn.of(HeroUnitID) === DaemonID, ERR_CODE.ERR_CODE_DATA_NOT_FOUND);
    worn.wear(HeroUnitID, 0);
    return { Rewards: [player.give(oneItem(DaemonID))], ChangeHeroInfo: changeHeroInfo(player) };
  });
  handlers.on(pb.DaemonUpgradeStarReq, ({ DaemonID, HeroUnitID }, { player }) => {
    const config = row('DaemonConfig', { DaemonID });
    ensure(config.UpgradeStarID, ERR_CODE.ERR_CODE_LIMIT_REACHED);
    ensure(player.part(Team).level >= config.UpgradeStarTeamLevel);
    for (const condition of config.UpgradeStarDaemonPropConditions) ensureCollection(player, condition);
    // Without a hero, the daemon in the bag is paid along with the upgrade cost and its successor
    // is given as an item. For a worn daemon only the cost is paid, and the hero's daemon ID is
    // replaced in place.
    if (!HeroUnitID)
      return { Rewards: [player.pay([oneItem(DaemonID), ...config.UpgradeCost]), player.give(oneItem(config.UpgradeStarID))] };
    const worn = player.part(WornDaemons);
    ensure(worn.of(HeroUnitID) === DaemonID, ERR_CODE.ERR_CODE_DATA_NOT_FOUND);
    worn.wear(HeroUnitID, config.UpgradeStarID);
    return { Rewards: [player.pay(config.UpgradeCost)], ChangeHeroInfo: changeHeroInfo(player) };
  });

  handlers.on(pb.GetDaemonSummonInfoReq, (_, { player }) => ({ DaemonSummonInfo: summonInfo(altarOf(player)) }));
  handlers.on(pb.DaemonSummonReq, ({ SummonLevel, DrawCount, IsTicket }, { player }) => {
    ensureFeature(player, pb.FEATURE_UNLOCK_TYPE.FEATURE_UNLOCK_TYPE_DAEMON_DRAW);
    const altar = altarOf(player);
    const config = row('DaemonSummonLevel', { DaemonSummonLevel: altar.level });
    // The client must name the level it expects. If a limited level has expired since it last
    // asked, the request is refused before any payment.
    ensure(SummonLevel === altar.level && config.OpenSummonCount.includes(DrawCount), ERR_CODE.ERR_CODE_SERVER_BAD_PARAM);
    const paid = player.pay(priceOf(player, IsTicket ? config.SummonCost : config.SummonInsteadCost, DrawCount));
    // The list starts at level 1, hence the offset. It is read before the level can rise, so the
    // draws and points of this request belong to the level that was paid for.
    const level = summonLevels[altar.level - 1];
    const random = luckOf(player, 'daemon', ++altar.draws);
    const drawn = Array.from({ length: DrawCount }, () => drawAtLevel(level, random));
    altar.points += level.points * DrawCount;
    // Each draw has its own chance to raise the altar, but the level goes up by at most one per
    // request. With a rise of 5, ten draws succeed about 40% of the time. The end time is set anew
    // on each rise.
    if (drawn.some(() => random() * 100 < level.rise))
      Object.assign(altar, { level: altar.level + 1, endTime: player.now + LIMITED_LEVEL_TIME });
    player.did(TASK_TYPE.TASK_TYPE_DAEMON_DRAW_TIMES, { amount: DrawCount });
    return { DaemonSummonInfo: summonInfo(altar), Rewards: [paid, player.give(drawn)] };
  });
  handlers.on(pb.DaemonSummonScoreExchangeReq, (_, { player }) => {
    const altar = altarOf(player);
    ensure(altar.points >= EXCHANGE_POINTS);
    // Subtracts the price instead of clearing the points, so a surplus is kept: at a price of 200,
    // 230 points leave 30.
    altar.points -= EXCHANGE_POINTS;
    // Uses the same draw count as summoning, so an exchange also moves on to a new number for
    // luckOf.
    const prize = drawDaemon(PROP_QUALITY.PROP_QUALITY_GOLD, luckOf(player, 'daemon', ++altar.draws));
    return { DaemonSummonInfo: summonInfo(altar), Rewards: [player.give(prize)] };
  });
};
