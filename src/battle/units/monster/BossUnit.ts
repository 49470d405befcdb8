import { nodeToScreen } from '#engine/input/touch';
import type { Point } from '#engine/node';
import { screen } from '#engine/screen';
import { EventManager } from '#framework/bus/EventManager';
import { EventEnum } from '#framework/lists/EventEnum';
import { pb } from '#protocol/pb';
import { areaOf, emptyArea } from '#ui/helpers/areaOf';
import { MapCover } from '#ui/helpers/MapCover';
import { MonsterAttribute } from './MonsterAttribute';
import { MonsterController } from './MonsterController';
import { EverPresentMonsterUnit } from './MonsterUnit';

export class BossUnit extends EverPresentMonsterUnit {
  protected override _unitType: number = pb.MONSTER_UNIT_TYPE.MONSTER_UNIT_TYPE_BOSS;
}

export class BossAttribute extends MonsterAttribute {}

/** Pixels between the middle of the life bar and the interface at the top of the screen. */
const TOP_MARGIN = 16;
/** Pixels between the life bar and the screen's left and right edges. */
const SIDE_MARGIN = 12;
/** Horizontal pixels between the middle of the life bar and the anchor of the charge icon. */
const TIP_ASIDE = 120;
/** Vertical pixels between the life bar and the anchor of the charge icon. */
const TIP_RISE = 40;
/** Length of the life bar, as a multiple of the boss's width. */
const BAR_LENGTH_RATIO = 2.2;
const MIN_BAR_LENGTH = 110;
const MAX_BAR_LENGTH = 300;
const BAR_HEIGHT = 20;
/** Scratch values, reused since they are needed at every hit. */
const feet = { x: 0, y: 0 };
const onScreen = emptyArea();

/** Controller of bosses. The warning of a charge pauses with the map. */
export class BossController extends MonsterController {
  override onLoad(): void {
    super.onLoad();
    this.fitBar();
    EventManager.Instance.on(EventEnum.MAP_PAUSE, this._onMapPause, this);
    EventManager.Instance.on(EventEnum.MAP_RESUME, this._onMapResume, this);
  }
  override onReleaseBegin(): void {
    super.onReleaseBegin();
    EventManager.Instance.off(EventEnum.MAP_PAUSE, this._onMapPause, this);
    EventManager.Instance.off(EventEnum.MAP_RESUME, this._onMapResume, this);
  }
  private fitBar(): void {
    const length = BAR_LENGTH_RATIO * (this.CollisionNode?.width ?? MAX_BAR_LENGTH);
    this.lifeBar?.resize(Math.max(MIN_BAR_LENGTH, Math.min(MAX_BAR_LENGTH, length)), BAR_HEIGHT);
  }
  override getHpFixPos(): readonly [x: number, y: number] {
    return [0, 30];
  }
  /** Shows the life bar. If the boss is partly off-screen, the bar is moved onto the screen. */
  override onShowHpProgress(hp: number, maxHp: number, shield?: number): void {
    this.setHpPosition();
    super.onShowHpProgress(hp, maxHp, shield);
    const { lifeBar } = this;
    if (!lifeBar) return;
    const { width, height } = lifeBar.node;
    let { x, y } = lifeBar.place.home;
    const foot = nodeToScreen(this.node, 0, 0, feet).y;
    const own = { left: x - width / 2, right: x + width / 2, bottom: y - height / 2, top: y + height / 2 };
    const { left, right, bottom, top } = areaOf(this.node, own, onScreen);
    const rise = (bottom + top) / 2 - foot;
    const room = screen.height - screen.safeInsets.top - MapCover.heightAboveMiddle - TOP_MARGIN - foot;
    if (rise > room && room > 0) y *= room / rise;
    const shift = Math.max(0, SIDE_MARGIN - left) - Math.max(0, right - (screen.width - SIDE_MARGIN));
    // Moves the bar by half its length at most. If that isn't enough, the boss isn't visible either.
    x += Math.max(-width / 2, Math.min(width / 2, (shift * width) / (right - left)));
    lifeBar.place.setHome(x, y);
  }
  /** Returns a place beside the life bar, since that is on the screen. */
  protected override chargeTipPlace(): Readonly<Point> | undefined {
    const bar = this.lifeBar?.node;
    return bar && { x: bar.x - TIP_ASIDE, y: bar.y - TIP_RISE };
  }
  private _onMapPause(): void {
    this._curChargeSkillAnimation?.pause();
  }
  private _onMapResume(): void {
    this._curChargeSkillAnimation?.resume();
  }
}
