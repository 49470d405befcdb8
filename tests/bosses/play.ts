import { expect } from 'vitest';
import { titanLevels } from '#content/guildBoss/levels';
import type { BattleUnit } from '#map/contracts';
import { huntOf, levelOf, type TitanHunt } from '#peer/bosses/TitanHunt';
import type { Player } from '#peer/Player';
import { ModeLineUps } from '#peer/rules/Team';
import type { MessageClass } from '#protocol/message';
import { pb } from '#protocol/pb';
import { guildOfPlayer } from '../guild/seats';
import { enterForModes } from '../modes/play';
import type { EnterOptions, Game } from '../play/Game';

export const huntOfPlayer = (player: Player): TitanHunt => huntOf(player.server, guildOfPlayer(player));

/** Puts the titan at the second stage of the second difficulty with this health, however far the invented members have come. */
export function leaveTitanWith(player: Player, health = 500_000): void {
  const hunt = huntOfPlayer(player);
  hunt.kills.splice(0, Infinity, ...Array.from({ length: 4 }, () => ({ time: player.now - 60, members: [player.roleID] })));
  hunt.wounds = titanLevels[levelOf(hunt)].hp - health;
}

export function lineUp(player: Player, mapType: pb.MAP_TYPE, ...lineUps: { id: number }[][]): void {
  const LineUpType = pb.LINE_UP_HERO_TYPE.LINE_UP_HERO_TYPE_ATTACK;
  player.part(ModeLineUps, mapType).items = lineUps.map((heroes, LineupIndex) => ({
    LineUpType,
    LineupIndex,
    UnitIDs: heroes.map(({ id }) => id),
  }));
}

export const hasBuff = (unit: BattleUnit, id: number): boolean => unit.getBuffAry().some(buff => buff.getBuffID() === id);

/** Collects the requests of a class that the peer answers from now on. */
export function heard<Q extends object>({ peer }: Game, wanted: MessageClass<Q>): Q[] {
  const requests: Q[] = [];
  const { answer } = peer;
  peer.answer = (type, body, ...rest) => {
    if (type.typeName === wanted.typeName) requests.push(wanted.decode(body));
    return answer.call(peer, type, body, ...rest);
  };
  return requests;
}

/** A game in town, with what the fights against a boss need. */
export async function enterForBosses(options?: EnterOptions) {
  const world = await enterForModes(options);
  const { game, maps, foes } = world;
  const { currentBossMap } = await import('#modes/boss/BossMapManager');
  const { BossHealthBars } = await import('#modes/boss/BossHealthBars');
  const { BattleSettlement } = await import('#battle/skills/settlement/BattleSettlement');
  const map = () => currentBossMap()!;
  const fielded = () => maps.CurMapView?.getHeroUnitList() ?? [];
  const text = (part: string): string => game.texts(part)[0];

  /** The share of the boss's health that the bars show. */
  function shareInBars(): number {
    const [{ fastProgressBar, hpBarCountText }] = game.shown(BossHealthBars);
    const { HpList, TotalHp } = map().battleData;
    const [front, ...behind] = HpList.slice(-Number(hpBarCountText.string.slice(1)));
    return behind.reduce((sum, bar) => sum + bar, front * fastProgressBar.progress) / TotalHp;
  }

  /** Kills at once, as one more plain blow would. */
  function slay(source: BattleUnit, target: BattleUnit): void {
    const skill = source.Attribute.AtkSkillAry.find(({ firstEffect }) => firstEffect?.isHittingSkill())!;
    for (let blows = 0; blows < 100 && !target.isDeathState(); blows++) {
      target.Attribute.setHp(1);
      BattleSettlement.Instance.onSettleUnitSkill(source, [target], skill, skill.firstEffect!);
    }
  }
  const fellTeam = (): void => {
    const [boss] = foes();
    for (const hero of [...fielded()]) slay(boss, hero);
  };

  /** Expects to be back in the world, with nothing of the fight going on. */
  async function expectLeft(left: ReturnType<typeof map>): Promise<void> {
    await world.playing(pb.MAP_TYPE.MAP_TYPE_WORLD);
    await game.run(1);
    expect([left.MapView, left.getAllHeroUnitList(), left.isFighting, game.shown(BossHealthBars)]).toEqual([null, [], false, []]);
  }
  return { ...world, map, fielded, text, shareInBars, slay, fellTeam, expectLeft };
}
export type BossGame = Awaited<ReturnType<typeof enterForBosses>>;
