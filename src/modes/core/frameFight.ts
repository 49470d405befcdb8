import { screen } from '#engine/screen';
import type { BaseMapManager } from '#map/BaseMapManager';
import { FOLLOW_RATE, HERO_MARGIN, rangeOfUnits, showRange } from '#map/keepHeroesInSight';
import { MapCover } from '#ui/helpers/MapCover';
import { FitsScreen } from '#ui/views/FitsScreen';

/** Map pixels above the team that must stay visible, up to the numbers over its enemies. */
const REACH = 450;
/** Map pixels above the team that must stay visible in front of a boss, who may rear up. */
const BOSS_REACH = 480;
/** Map pixels to either side of a fighter's middle that must stay visible. */
const FIGHTER_MARGIN = 88;
/** Additional map pixels beside the fight for wings and weapons, if there is room. */
const SIDE_MARGIN = 70;
/** The smallest scale of the map, for fights that don't fit on a narrow screen. */
const MIN_SCALE = 0.8;
/** The team's place, from the top as a share of the screen's height. The stick lies below it. */
const TEAM_HEIGHT = 0.6;
/**
 * The map is enlarged again if the fight then takes less than this share of the screen's width. A larger share would let the scale
 * oscillate.
 */
const ENLARGE_BELOW = 0.75;
/** The scale that the map gains per second while it is enlarged again. */
const ENLARGE_SPEED = 0.1;

/** Map pixels from the team up to the camera. They keep everything up to `seen` pixels above the team below the mode's display. */
const cameraRise = (scale: number, seen = REACH): number =>
  (Math.max(screen.height * TEAM_HEIGHT, MapCover.topHeight + seen * scale) - screen.height / 2) / scale;

/**
 * Keeps the fight on the screen while the map's view exists. The camera follows the team, and moves sideways when a fighter would leave the
 * screen.
 */
class FightFrame extends FitsScreen {
  map!: BaseMapManager;
  /** Pixels of the map from the team to the middle of the fight, sideways. */
  aside = 0;
  /** Pixels of the map from the middle of the fight to the outermost fighter. */
  halfWidth = 0;
  /** Map pixels above the team that must stay visible. */
  rise = REACH;
  /** The scale of the map if the fight fits on the screen. */
  private fittingScale = 1;

  protected fit(): void {
    const team = this.map.getTeamUnit()?.getRealPosition();
    if (!team) return;
    const scale = Math.max(1, Math.min(screen.width > screen.height ? 4 / 3 : 1.2, screen.width / 2 / this.halfWidth));
    const { GameMapCamera: camera } = this.map;
    this.fittingScale = scale;
    camera.enlarge(scale);
    camera.moveToPos(team.x + this.aside, team.y + cameraRise(scale, this.rise));
  }

  override lateUpdate(dt: number): void {
    const { GameMapCamera: camera } = this.map;
    const { ratioToUI: scale } = camera;
    let reach = rangeOfUnits(this.map, false, FIGHTER_MARGIN);
    const share = (reach.right - reach.left) / screen.width;
    if (share > 1) {
      if (scale > MIN_SCALE) camera.enlarge(Math.max(MIN_SCALE, scale * (1 - Math.min(1, FOLLOW_RATE * dt) * (1 - 1 / share))));
      // Heroes and enemies are too far apart for one screen, so only the heroes and their attackers are framed.
      else reach = rangeOfUnits(this.map, true, HERO_MARGIN);
    } else if (scale < this.fittingScale && (share * this.fittingScale) / scale < ENLARGE_BELOW)
      camera.enlarge(Math.min(this.fittingScale, scale + ENLARGE_SPEED * dt));
    const margin = Math.max(0, Math.min(SIDE_MARGIN * scale, (screen.width - reach.right + reach.left) / 2));
    reach.left -= margin;
    reach.right += margin;
    showRange(this.map, reach, dt);
  }
}

/**
 * Enlarges a map that has only one fight, and keeps the fight between the display at the top and the stick. The next map has the usual
 * camera again.
 */
export function frameFight(map: BaseMapManager): void {
  const view = map.MapView;
  const team = map.getTeamUnit()?.getRealPosition();
  if (!view || !team) return;
  const units = view.getUnitList().filter(unit => unit.isBattleUnit());
  // Against a boss, the view is centred between him and the team.
  const boss = units.find(unit => unit.isBoss());
  const aside = boss ? (boss.getRealPosition().x - team.x) / 2 : 0;
  const halfWidth = Math.max(...units.map(unit => Math.abs(unit.getRealPosition().x - team.x - aside) + FIGHTER_MARGIN));
  view.node.getComponent(FightFrame)?.destroy();
  view.node.addComponent(FightFrame, { map, aside, halfWidth, rise: boss ? BOSS_REACH : REACH });
}
