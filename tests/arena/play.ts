import { expect } from 'vitest';
import { peakSeason, peakStatusEnd } from '#peer/arena/seasons';
import { pb } from '#protocol/pb';
import { enterForModes } from '../modes/play';
import type { EnterOptions, Game } from '../play/Game';

export const ARENA_MAP = pb.MAP_TYPE.MAP_TYPE_ARENA;

/** Opens the normal arena's page, past the last season's result. */
export async function enterArena(options?: EnterOptions) {
  const play = await enterForModes(options);
  const { game, maps: world } = play;

  async function closeSeasonResult(form: 'ArenaSeasonRewardView' | 'PeakArenaSeasonRewardView'): Promise<void> {
    await game.run(2);
    if (game.isOpen(form)) await game.tapBeside();
    await game.run(0.5);
  }
  async function openPeak(): Promise<void> {
    await game.tap('巅峰竞技场');
    await closeSeasonResult('PeakArenaSeasonRewardView');
  }
  /** Waits through the versus show, until the fight begins. */
  async function fightBegins(): Promise<void> {
    await game.until(() => game.isOpen('ArenaBattleStartView'));
    await game.until(() => !game.isOpen('ArenaBattleStartView'));
    expect(world.GameMapCamera.ratioToUI).toBeGreaterThan(1);
  }
  /** Waits for the result, and expects the crest and the figures of this outcome. */
  async function resultShows(outcome: 'win' | 'lose'): Promise<void> {
    await game.until(() => game.isOpen('ArenaBattleResultView'), undefined, 80);
    await game.run(1.5);
    const { RunResult } = await import('#modes/core/RunResult');
    const { HeroFigure } = await import('#battle/display/HeroFigure');
    const [{ crest, team }] = game.shown(RunResult);
    expect(crest.getCurrent(0)?.name).toBe(`${outcome}_idle`);
    const fighters = world.CurMapManager!.getAllHeroUnitList().map(hero => hero.getResID());
    const shown = game.shown(HeroFigure).filter(({ node }) => node.parent === team.node);
    expect(shown.map(({ resID }) => resID)).toEqual(fighters);
    // Winners cheer, and the fallen lie still.
    expect(shown.every(({ animation }) => animation.currName?.includes('Cheer') === true)).toBe(outcome === 'win');
  }
  async function quit(): Promise<void> {
    await game.tap('quitBattleBtn');
    await game.tap('确认');
  }
  /** Closes the result, and expects to be back on the arena's page. */
  async function backToHub(): Promise<void> {
    await game.tapBeside();
    await play.playing(pb.MAP_TYPE.MAP_TYPE_WORLD);
    expect(world.GameMapCamera.ratioToUI).toBe(1);
    await game.run(1);
    expect([game.isOpen('ArenaMainView'), game.isOpen('ArenaBattleDetailView')]).toEqual([true, false]);
    const bar = await play.topBar();
    expect([bar.expNode.active, bar.userBtn.enabled]).toEqual([false, false]);
  }
  const leaveHub = (): Promise<void> => game.tap('ArenaMainView/closeBtn');

  await game.tap('jingjichangbtn');
  await closeSeasonResult('ArenaSeasonRewardView');
  return { ...play, openPeak, fightBegins, resultShows, quit, backToHub, leaveHub };
}

/** Moves the peer's clock to so many seconds before the end of a status of the peak arena's season, and syncs the client's. */
export async function shortlyBeforeEndOf(game: Game, status: pb.PEAK_ARENA_STATUS_TYPE, seconds: number, seasonsAhead = 0): Promise<void> {
  const { server } = game.player;
  const time = peakStatusEnd(server, peakSeason(server).id + seasonsAhead, status) - seconds;
  game.peer.controls.clockOffset += (time - server.now) * 1000;
  await game.finish(game.client.services.GameNetService.sendMsg(new (await import('#protocol/pb')).pb.HeartBeatReq()));
}
