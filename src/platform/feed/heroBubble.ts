import type { HeroController } from '#battle/units/hero/HeroController';
import { Logger } from '#framework/log/Logger';
import { services } from '#framework/services';
import { languages } from '#framework/text/languages';
import { Utility } from '#framework/util/Utility';
import type { pb } from '#protocol/pb';
import { AnalyticsService } from '../analytics/AnalyticsService';

const logger = new Logger('FeedGameSubscribeUtils');
/** Duration of a bubble that stays until `hideHeroBubble` is called. */
const untilHidden = Number.MAX_SAFE_INTEGER;
const randomOf = <T>(list: readonly T[]): T | undefined => list[Utility.rand(0, list.length - 1)];

/** The hero whose bubble was shown last. */
let heroController: HeroController | null = null;

/** Shows a random line for the scene, in a bubble over a random hero on the map. */
export function showHeroBubble(scene: pb.HERO_BUBBLE_SCENE): void {
  const entry = services.HeroBubbleManager.SceneMap.get(scene);
  if (!entry) {
    logger.info('scene not exist:', scene);
    return;
  }
  const hero = randomOf(services.GameMapManager.CurMapView?.getHeroUnitList() ?? []);
  const item = randomOf(entry.Items);
  if (!hero || !item) return;
  const textId = item.getRandomTextID();
  const text = languages[`hero_bubble_${textId}`];
  if (!text) {
    logger.error('Hero Bubble, text ID not exist:', textId);
    return;
  }
  heroController = hero.getUnitController();
  if (heroController.isBubbleActive()) return;
  heroController.showBubble(text, item.SkinID, untilHidden, 1);
  AnalyticsService.Instance.onHeroBubble(hero.UnitID, item.ID, textId);
}
export function hideHeroBubble(): void {
  heroController?.hideBubble();
}
