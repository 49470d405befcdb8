/*
 * Prepares a game for tests of two modes that differ here just in view name prefix, icon and map
 * type. Before a run begins, the peer's answer is wrapped to record requests, and spies are set on
 * the event bus and the map's loop timers, so that what the run registers is seen. Starting a run
 * keeps hold of its own map manager and view and rebuilds the list of leftovers. The check for the
 * lobby then demands that this list is empty, so a run has to be started before that check tells
 * anything.
 */
import { expect, vi } from 'vitest';
import type { MessageClass } from '#protocol/message';
import { pb } from '#protocol/pb';
import { tapIcon } from '#tests/cards/play';
import type { EnterOptions } from '../play/Game';
import { enterForModes } from './play';

export const temple = { name: 'HavocTemple', icon: '神殿', map: pb.MAP_TYPE.MAP_TYPE_HAVOC_TEMPLE } as const;
export const field = { name: 'ThreeKingDoms', icon: '三国', map: pb.MAP_TYPE.MAP_TYPE_THREE_KING_DOMS } as const;

/** A game in the village, with what the tests of the two timed modes need. */
export async function enterFor({ name, icon, map }: typeof temple | typeof field, options?: EnterOptions) {
  const play = await enterForModes(options);
  const { game, maps } = play;
  // Waits for the activities and their icons, which come one after the other.
  await game.run(4);
  const heard: { name: string; bytes: Uint8Array }[] = [];
  const { answer } = game.peer;
  // Records the request before the original answers it, so it counts even if the answer fails. The
  // original was taken off the peer, hence the explicit receiver in the call.
  game.peer.answer = (type, bytes, ...rest) => {
    heard.push({ name: type.typeName, bytes });
    return answer.call(game.peer, type, bytes, ...rest);
  };
  /** All requests of a kind that have reached the peer. */
  const requests = <T extends object>(type: MessageClass<T>): T[] =>
    heard.filter(one => one.name === type.typeName).map(({ bytes }) => type.decode(bytes));

  const { EventManager } = await import('#framework/bus/EventManager');
  const { TimerQueue } = await import('#framework/clock/TimerQueue');
  const { MapGameTime } = await import('#map/MapGameTime');
  const bus = EventManager.Instance;
  const listens = vi.spyOn(bus, 'on');
  const loops = vi.spyOn(MapGameTime, 'mapLoopCall');
  /** Lists what is left of the run that `start` began. */
  let remains = (): string[] => [];

  async function closeTip(): Promise<void> {
    await game.run(1);
    await game.finish(play.services.GameViewCtrl.closeCommonTipView());
  }
  async function openLobby(): Promise<void> {
    await tapIcon(game, icon);
    await closeTip();
  }
  async function start(): Promise<void> {
    await openLobby();
    await game.tap('fightBtn');
    await play.playing(map);
    // Both are held from here on, because the current map is another one once the run is over, and
    // the leftovers of this one are wanted.
    const manager = maps.CurMapManager!;
    const view = maps.CurMapView!;
    let timers: number[] = [];
    // Refreshes the timers while the run's view exists and then leaves the list as it was. Loops
    // that the next map starts are thus not taken for leftovers.
    game.onFrame.push(() => {
      if (manager.MapView) timers = loops.mock.results.map(({ value }) => value);
    });
    remains = () => [
      ...(view.node.isValid ? ['the map'] : []),
      ...timers.filter(timer => TimerQueue.isRunning(timer)).map(() => 'a timer'),
      ...[...view.getUnitList(), ...manager.getAllHeroUnitList()].map(({ UnitID }) => `unit ${UnitID}`),
      ...listens.mock.calls
        .filter(([type, callback, target]) => target === manager && bus.getEventTarget().hears(type, callback, target))
        .map(([type]) => `a listener to ${String(type)}`),
    ];
  }
  /** Lets the team fall: the heroes can't hurt anybody, and fall at the first blow. */
  async function fall(): Promise<void> {
    // Runs on each frame, so healing on either side is undone. Dead heroes are left out, as
    // setting their health would interfere with the defeat.
    game.onFrame.push(() => {
      for (const hero of heroes()) if (!hero.isDeathState()) hero.Attribute.setHp(1);
      for (const foe of play.foes()) if (foe.isLoad()) foe.Attribute.setHp(1e9);
    });
    await play.fightUntil(() => game.isOpen(`${name}BattleRespawnView`) || game.isOpen(`${name}BattleLoseView`));
    // Takes off the last callback, which is the one pushed above as long as nothing else is pushed
    // during the fight. The callback from the start of the run stays.
    game.onFrame.pop();
    for (const foe of play.foes()) if (foe.isLoad()) foe.Attribute.setFullHp();
    await game.run(1);
  }
  async function result(kind: 'Win' | 'Lose', seconds = 20): Promise<void> {
    await game.until(() => game.isOpen(`${name}Battle${kind}View`), `the ${kind} view`, seconds);
    // Gives a second, contradictory result two seconds to show up before its absence is checked.
    await game.run(2);
    expect(game.isOpen(`${name}Battle${kind === 'Win' ? 'Lose' : 'Win'}View`)).toBe(false);
  }
  /** Expects to be back in the lobby, with nothing of the run left. */
  async function expectLobby(): Promise<void> {
    await play.playing(pb.MAP_TYPE.MAP_TYPE_WORLD);
    await game.run(4);
    const { GameUIManager } = await import('#ui/views/GameUIManager');
    const { ViewForms } = await import('#ui/lists/ViewForms');
    // Looks through all known forms, so a forgotten result, respawn or confirmation view fails the
    // test as well as a missing lobby.
    const open = Object.values(ViewForms)
      .filter(form => GameUIManager.Instance.isViewShowing(form))
      .map(form => form.name);
    expect(open.filter(form => form.startsWith(name) || form.includes('Confirm'))).toEqual([`${name}PlayMainView`]);
    expect(remains()).toEqual([]);
  }
  const heroes = () => maps.CurMapManager?.getAllHeroUnitList() ?? [];
  return { ...play, requests, closeTip, openLobby, start, fall, result, expectLobby, heroes };
}
export type TimedGame = Awaited<ReturnType<typeof enterFor>>;
