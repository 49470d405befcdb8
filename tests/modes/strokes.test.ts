/*
 * Checks that a player whose thumb is busy steering doesn't press a button of a window that opens
 * under it. `strokeUntil` hooks into the frames of the game and strokes across a target as soon as
 * it shows, while the test brings about the defeat or the offer. When its promise resolves, the
 * window must be open and unanswered, with nothing paid. A deliberate tap then has to work. The
 * last tests guard the other side: pages that the player opens himself answer quickly, and some
 * windows let him steer on.
 */
import { afterEach, expect, test, vi } from 'vitest';
import type { KillerInfo } from '#battle/skills/settlement/Killers';
import { buildings, monsters } from '#content/world';
import { FieldVisit } from '#peer/modes/battlefield';
import { pb } from '#protocol/pb';
import type { ViewFormName } from '#ui/lists/ViewForms';
import { enterWorld } from '../map/world';
import { endGame, type Game } from '../play/Game';
import { amongMonsters, defeat } from '../tour/steps';
import { enterForModes, type ModesGame } from './play';
import { enterFor, field, temple } from './timed';

afterEach(endGame);

const { PROP_ID_GEM: GEM } = pb.PROP_ID;
/**
 * Marks the touch as one and the same finger: begin, move and end of a stroke have to carry the
 * same id.
 */
const thumb = 7;
/** A stroke to the right, in frames and pixels, and the frames until the next. */
const stroke = { frames: 4, length: 60, pause: 4 };
/** Seconds that the player needs to notice a window. */
const NOTICING = 0.9;

/**
 * Steers in short strokes, as in a fight. Once the target is on screen, the strokes fall on it, until the player notices. The promise resolves
 * then.
 */
function strokeUntil(game: Game, target: string): Promise<void> {
  const { touchInput, nodeToScreen, screen } = game.client;
  const at = { x: 0, y: 0 };
  let frames = 0;
  // Infinity stands for "not seen yet". The time since then comes out as minus infinity, so the
  // strokes can't stop before the target has appeared.
  let appearedAt = Infinity;
  return new Promise(resolve => {
    const move = (): void => {
      const [node] = game.all(target);
      // The minimum keeps the first sighting, so later frames don't restart the time that the
      // player needs to notice.
      if (node) appearedAt = Math.min(appearedAt, Date.now());
      // A cycle has 4 + 4 = 8 frames: the touch begins at 0, moves at 1 to 3, ends at 4 and rests
      // at 5 to 7.
      const turn = frames++ % (stroke.frames + stroke.pause);
      // Runs from 30 pixels left of the middle at turn 0, through the middle at turn 2, to 30
      // pixels right of it at turn 4.
      const x = at.x + stroke.length * (turn / stroke.frames - 0.5);
      if (turn === 0) {
        // Asked only where a stroke would begin. At that point the last one has ended, so no
        // finger is left on the screen when the hook removes itself.
        if (Date.now() - appearedAt > NOTICING * 1000) {
          game.onFrame.splice(game.onFrame.indexOf(move), 1);
          resolve();
          return;
        }
        // Aims anew for each stroke, at the middle of the target. `at` then stays put until the
        // stroke has ended, so a stroke doesn't bend when a window opens halfway.
        if (node) nodeToScreen(node, node.left + node.width / 2, node.bottom + node.height / 2, at);
        else Object.assign(at, { x: screen.width / 2, y: screen.height * 0.17 });
        touchInput.begin(thumb, at.x - stroke.length / 2, at.y);
      } else if (turn < stroke.frames) touchInput.move(thumb, x, at.y);
      else if (turn === stroke.frames) touchInput.end(thumb, x, at.y);
    };
    game.onFrame.push(move);
  });
}

async function inWorld(): Promise<ModesGame> {
  const play = await enterForModes();
  await amongMonsters(play.game);
  return play;
}
async function inDungeon(): Promise<ModesGame> {
  const play = await enterForModes();
  await play.game.open('DungeonCenterView');
  await play.game.tap('进入副本');
  await play.playing(pb.MAP_TYPE.MAP_TYPE_SUMMON_DUNGEON);
  return play;
}
async function inRun(mode: typeof temple | typeof field): Promise<ModesGame> {
  const play = await enterFor(mode);
  await play.start();
  return play;
}

interface Fall {
  where: string;
  enter: () => Promise<ModesGame>;
  form: ViewFormName;
  /** What the strokes hit. */
  answer: string;
  /**
   * The button that brings the team back, if it isn't `respawnBtn`. It can differ from `answer`,
   * which may be the button that gives up.
   */
  revive?: string;
  /** Milliseconds that the window takes to load. */
  loads?: number;
}
test.each<Fall>([
  { where: 'in the world', enter: inWorld, form: 'TeamDefeatView', answer: 'revive', revive: 'revive' },
  { where: 'in the world', enter: inWorld, form: 'TeamDefeatView', answer: 'returnBtn', revive: 'revive', loads: 1500 },
  { where: 'in a dungeon', enter: inDungeon, form: 'DungeonRespawnView', answer: 'respawnBtn' },
  { where: 'in the temple', enter: () => inRun(temple), form: 'HavocTempleBattleRespawnView', answer: 'respawnBtn' },
  { where: 'on the battlefield', enter: () => inRun(field), form: 'ThreeKingDomsBattleRespawnView', answer: 'cancelBtn' },
])(
  "who steers in strokes while his team falls $where doesn't press $answer unread",
  async ({ enter, form, answer, revive = 'respawnBtn', loads }) => {
    const play = await enter();
    const { game, maps } = play;
    const gems = game.player.count(GEM);
    const { CurMapManager: map } = maps;
    if (loads) {
      const { GameUIManager } = game.client.services;
      // Taken before the spy replaces it, since the slow version still has to load the real asset.
      // It is called on its manager to keep `this`.
      const { loadAssetByPath } = GameUIManager;
      vi.spyOn(GameUIManager, 'loadAssetByPath').mockImplementation(async path => {
        await new Promise(resolve => setTimeout(resolve, loads));
        return loadAssetByPath.call(GameUIManager, path);
      });
    }
    // The steering starts a second before the defeat, so that the window opens into strokes that
    // are already under way.
    const noticed = strokeUntil(game, answer);
    await game.run(1);
    await defeat('heroes', form)(game);
    await game.finish(noticed);
    // For 0.9 s strokes have crossed the button, and yet the window is open, the map is paused and
    // no gem is gone.
    expect([game.isOpen(form), maps.isMapPaused(), game.player.count(GEM)]).toEqual([true, true, gems]);
    await game.tap(revive);
    await game.until(() => !maps.isMapPaused(), 'the revival', 5);
    // The same map manager shows that the fight went on instead of starting anew. The intended tap
    // cost 20 gems, once.
    expect([maps.CurMapManager === map, game.player.count(GEM)]).toEqual([true, gems - 20]);
  },
);

test.each([1, 250])('no stroke buys the pack that is offered over the defeat, on a line with a latency of %i ms', async latency => {
  const play = await inWorld();
  const { game, services } = play;
  game.peer.controls.latency = latency;
  // Names the chief as the killer, which brings up the pack over the defeat. Only the UnitID is
  // given, hence the cast.
  vi.spyOn(services.BattleSettlement, 'getStartingHeroBossKiller').mockReturnValue({ UnitID: monsters.chief.id } as KillerInfo);
  const noticed = strokeUntil(game, 'LimitPackagePopup/buyBtn');
  await game.run(1);
  await defeat('heroes', 'TeamDefeatView')(game);
  await game.finish(noticed);
  // The offer is open, but no payment has begun. The tap that follows shows that the button does
  // work when it is meant.
  expect([game.isOpen('LimitPackagePopup'), game.sees('模拟支付')]).toEqual([true, false]);
  await game.tap('LimitPackagePopup/buyBtn');
  await game.read('模拟支付', 2);
});

test("no stroke chooses a buff or pays for others, also at the battlefield's later offers", async () => {
  const wave = (second: number) => ({ second, count: 1, monster: monsters.slime, gate: 1 });
  // Three rounds with an offer each, at seconds 2, 4 and 6, so the guard is tested again on
  // windows that open later in the same run.
  const plan = [2, 4, 6].map(second => ({ waves: [wave(second)], hasOffer: true }));
  const { game, start, requests } = await enterFor(field, { before: player => void (player.part(FieldVisit).plan = plan) });
  await start();
  for (const [i, answer] of ['cards', 'refreshBtn', 'cards'].entries()) {
    await game.finish(strokeUntil(game, answer));
    // Before the player's own tap in turn `i` there have been exactly `i` choices: 0, 1 and 2. A
    // stroke that chose a card would make it one more, and a refresh would show in the second
    // list.
    expect([requests(pb.ChooseThreeKingdomsBuffReq).length, requests(pb.RefreshThreeKingdomsBuffReq)]).toEqual([i, []]);
    await game.tap('cards', 0);
  }
});

test('a page that the player opens himself answers at once, also while his other thumb steers', async () => {
  const { game, view } = await enterWorld();
  const { CloseView, player, nodeToScreen } = game.client;
  const { ActivitesPageView } = await import('#activities/carousel/ActivitesPageView');
  const crosses = () => game.shown(CloseView);
  const tapPub = () => {
    // A building is tapped by the thumb that has steered.
    game.lift();
    const { node, spriteConfig } = view()
      .getUnitList()
      .find(({ UnitID }) => UnitID === buildings.pub.id)!;
    // A quarter of the sprite's height below its own position, so that the tap falls on the
    // building.
    const { x, y } = nodeToScreen(node, spriteConfig!.x, spriteConfig!.y - spriteConfig!.h / 4);
    player.tapAt(x, y);
  };
  await game.tap('回城');
  await game.run(6);
  for (const open of [tapPub, () => game.press('英雄'), () => game.press(game.shown(ActivitesPageView)[0])]) {
    // Keeps the thumb down while the page opens. Only the pub is tapped after lifting it.
    await game.steer(1, 0);
    await game.run(0.5);
    await open();
    await game.until(() => crosses().length, 'the page', 5);
    // The page must take a tap within 0.2 s. That is far less than the 0.9 s of `NOTICING`, so a
    // delay meant for unexpected windows would fail here.
    await game.until(() => crosses().some(({ node }) => player.reaches(node)), 'its answer', 0.2);
    game.lift();
    await game.close();
  }
});

test('the player steers on while a new feature is announced', async () => {
  const { game, team } = await enterWorld();
  await game.walk(1, 0, 0.5);
  await game.open('FeatureUnlockView', { FeatureType: pb.FEATURE_UNLOCK_TYPE.FEATURE_UNLOCK_TYPE_BLACK_MARKET });
  const { x } = team();
  await game.walk(1, 0, 0.5);
  // The announcement is still open, and the team has covered more than 50 units during half a
  // second of steering.
  expect([game.isOpen('FeatureUnlockView'), team().x > x + 50]).toEqual([true, true]);
});
