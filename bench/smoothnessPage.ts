/** Runs in the page. Walks, fights and opens views like a player, each for the first time and again, and marks every frame. */
import type { Photographer } from '#scripts/picture/Photographer';
import { putAt } from '#tests/map/putAt';
import type { ViewFormName } from '#ui/lists/ViewForms';
import { bareSprites } from './bareSpritesPage';

/** `field`: walks on new ground, and first fights. `opening`: first openings of views. `again`: second openings. */
export type Phase = 'field' | 'opening' | 'again';

const views: readonly ViewFormName[] = [
  'HeroManagementView',
  'PubMainView',
  'BagMainView',
  'TasksBoardView',
  'ShopView',
  'BlackMarketView',
  'MailView',
  'UserCenterView',
  'ChallengeMainView',
  'GoddessMainView',
  'RankMainView',
];
const yardstickFrames = 200;

export default async function play(game: Photographer): Promise<void> {
  const { backend, client } = game;
  const { director, services } = client;
  const { renderer } = backend;
  // Filling pixels is the graphics device's work.
  renderer.gl.enable(renderer.gl.RASTERIZER_DISCARD);
  // The studio draws only when it takes pictures. This frame ends the launch screen.
  game.draw();
  let phase = 'field:start';
  function measured(work: () => void): void {
    performance.mark('begin');
    work();
    performance.mark(`end ${phase}`);
  }
  const tick = director.tick.bind(director);
  director.tick = (...args) => measured(() => tick(...args));
  Reflect.deleteProperty(backend, 'render');

  await game.run(3);
  phase = 'field:village';
  for (const [x, y] of [
    [1, 0.3],
    [0, 1],
    [-1, 0],
    [0, -1],
  ])
    await game.walk(x, y, 6);
  const monsters = services.GameMapManager.WorldMapManager!.MapView!.getUnitList().filter(unit => unit.isMonster());
  const spots = [0, 0.2, 0.4, 0.6, 0.8].map(share => monsters[Math.floor(share * monsters.length)].getRealPosition());
  for (const [i, spot] of spots.entries()) {
    phase = 'field:arrival';
    await putAt(game, spot);
    phase = 'field:fight';
    await game.run(10);
    phase = 'field:walk';
    await game.walk(i % 2 ? 1 : -1, 0.5, 5);
  }
  for (const round of ['opening', 'again'])
    for (const form of views) {
      phase = `${round}:${form}`;
      await game.open(form);
      await game.run(1);
      await game.close();
      await game.run(0.5);
    }

  phase = 'yardstick';
  const sprites = bareSprites(renderer, 5000);
  for (let frame = 0; frame < yardstickFrames; frame++) measured(() => sprites.step(frame));
}
