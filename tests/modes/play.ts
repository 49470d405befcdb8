import { expect } from 'vitest';
import { pb } from '#protocol/pb';
import { enterTown } from '#tests/world/tour';
import { enterWorld } from '../map/world';
import type { EnterOptions } from '../play/Game';

/** A game on the world map, with what the tests of battle modes need. */
export async function enterForModes(options?: EnterOptions) {
  const world = await enterWorld(options);
  const { game, maps } = world;
  const units = () => maps.CurMapView?.getUnitList() ?? [];
  const foes = () =>
    units()
      .filter(unit => unit.isMonster())
      .filter(unit => !unit.isDeathState());
  const playing = (type: pb.MAP_TYPE) =>
    game.until(
      () => maps.checkCurrentMapType(type) && maps.CurMapView && !maps.isMapPaused() && !game.isOpen('MapTransitionView'),
      `a map of type ${type}`,
    );

  /** Leads the team from one foe to the next, in real fights, until something is true. */
  async function fightUntil(isOver: () => unknown): Promise<void> {
    for (let rounds = 0; rounds < 700 && !isOver(); rounds++) {
      const view = maps.CurMapView;
      const next = foes()[0]?.getRealPosition();
      const team = view?.getTeamUnitPos();
      if (view && next && team && !view.isPaused() && Math.hypot(next.x - team.x, next.y - team.y) > 260)
        await game.walk(next.x - team.x, next.y - team.y, 0.5);
      else await game.run(0.5);
    }
    await game.until(isOver, undefined, 1);
  }

  /** Leaves one point of health to every loaded unit of a side. */
  function weaken(side: 'heroes' | 'foes'): void {
    const sides = side === 'foes' ? foes() : (maps.CurMapView?.getHeroUnitList() ?? []);
    for (const unit of sides) if (unit.isLoad()) unit.Attribute.setHp(1);
  }

  const topBar = async () => game.shown((await import('#ui/topBar/TopView')).TopView)[0];

  await enterTown(game);
  const home = world.team();
  /** Expects the team where it stood at first, with the whole main screen. */
  async function expectHome(): Promise<void> {
    await playing(pb.MAP_TYPE.MAP_TYPE_WORLD);
    await game.run(1);
    expect(Math.hypot(world.team().x - home.x, world.team().y - home.y)).toBeLessThan(5);
    for (const text of ['英雄', '任务', '40级']) expect(game.texts()).toContain(text);
    expect((await topBar()).expNode.active).toBe(true);
  }
  return { ...world, foes, playing, fightUntil, weaken, topBar, expectHome };
}

export type ModesGame = Awaited<ReturnType<typeof enterForModes>>;
