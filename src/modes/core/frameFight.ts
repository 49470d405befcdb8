import { screen } from '#engine/screen';
import type { BaseMapManager } from '#map/BaseMapManager';
import { ARM, HASTE, lookAside, reachOf } from '#map/keepHeroesInSight';
import { MapCover } from '#ui/helpers/MapCover';
import { FitsScreen } from '#ui/views/FitsScreen';

/** Pixels of the map from the team up to its enemies' numbers. */
const REACH = 450;
/** Pixels of the map from the team up to the crown of a boss who rears. */
const BOSS_REACH = 480;
/** Pixels of the map from a fighter's middle past the edge of his ring, so that nobody fights at the very edge of the screen. */
const BODY = 88;
/** Pixels of the map that are shown beside the fight where there is room, for wings and blades that reach beyond a ring. */
const AIR = 70;
/** The smallest scale of the map. On a narrow screen, a fight that spreads is shown a little smaller than the world. */
const SMALLEST = 0.8;
/** The team's place, from the top as a share of the screen's height. The stick lies below it. */
const FOOT = 0.6;
/** A fight is enlarged again if it then takes less than this share of the screen's width. With a larger one the view would breathe. */
const ROOMY = 0.75;
/** The scale that a fight gains in a second while it is enlarged again. */
const GROWTH = 0.1;

/** Pixels of the map from the team up to the camera. Whatever stands up to `seen` pixels above the team is then below the display. */
const riseOf = (times: number, seen = REACH): number =>
  (Math.max(screen.height * FOOT, MapCover.topHeight + seen * times) - screen.height / 2) / times;

/**
 * Frames the fight while the map's view exists. The camera follows the team, and goes aside or back when a fighter would leave the screen.
 */
class FightFrame extends FitsScreen {
  map!: BaseMapManager;
  /** Pixels of the map from the team to the middle of the fight, sideways. */
  aside = 0;
  /** Pixels of the map from the middle of the fight to the outermost fighter. */
  halfWidth = 0;
  /** Pixels of the map from the team up to what has to be seen of its enemies. */
  rise = REACH;
  /** The scale at which the fight is shown where there is room. */
  private largest = 1;

  protected fit(): void {
    const team = this.map.getTeamUnit()?.getRealPosition();
    if (!team) return;
    const times = Math.max(1, Math.min(screen.width > screen.height ? 4 / 3 : 1.2, screen.width / 2 / this.halfWidth));
    const { GameMapCamera: camera } = this.map;
    this.largest = times;
    camera.enlarge(times);
    camera.moveToPos(team.x + this.aside, team.y + riseOf(times, this.rise));
  }

  override lateUpdate(dt: number): void {
    const { GameMapCamera: camera } = this.map;
    const { ratioToUI: times } = camera;
    let reach = reachOf(this.map, false, BODY);
    const share = (reach.right - reach.left) / screen.width;
    if (share > 1) {
      if (times > SMALLEST) camera.enlarge(Math.max(SMALLEST, times * (1 - Math.min(1, HASTE * dt) * (1 - 1 / share))));
      // Heroes and enemies are too far apart for one screen: it shows the heroes, and those who strike at them.
      else reach = reachOf(this.map, true, ARM);
    } else if (times < this.largest && (share * this.largest) / times < ROOMY) camera.enlarge(Math.min(this.largest, times + GROWTH * dt));
    const air = Math.max(0, Math.min(AIR * times, (screen.width - reach.right + reach.left) / 2));
    reach.left -= air;
    reach.right += air;
    lookAside(this.map, reach, dt);
  }
}

/**
 * Shows the only fight of a map larger, and between the display at the top and the stick, on a screen of any shape. The camera is as usual
 * again on the next map.
 */
export function frameFight(map: BaseMapManager): void {
  const view = map.MapView;
  const team = map.getTeamUnit()?.getRealPosition();
  if (!view || !team) return;
  const units = view.getUnitList().filter(unit => unit.isBattleUnit());
  // A boss never leaves his place, and is broad: the middle lies between him and the team.
  const boss = units.find(unit => unit.isBoss());
  const aside = boss ? (boss.getRealPosition().x - team.x) / 2 : 0;
  const halfWidth = Math.max(...units.map(unit => Math.abs(unit.getRealPosition().x - team.x - aside) + BODY));
  view.node.getComponent(FightFrame)?.destroy();
  view.node.addComponent(FightFrame, { map, aside, halfWidth, rise: boss ? BOSS_REACH : REACH });
}
