/*
 * Defines the four parts of a guild hero and bundles them as one kind of unit. When the hero
 * becomes idle, the AI starts a chain of timers. A timer asks the unit to stroll, the unit adds
 * the guild's range and its own start point, and the controller picks a goal and moves him there.
 * At the end of the walk he returns to his idle animation.
 */
import { strollGoal, strollPause } from '#battle/units/core/strolls';
import type { UnitState } from '#battle/units/core/UnitConst';
import type { UnitKind } from '#battle/units/core/unitKinds';
import { HeroAI } from '#battle/units/hero/HeroAI';
import { HeroAttribute } from '#battle/units/hero/HeroAttribute';
import { HeroController } from '#battle/units/hero/HeroController';
import { HeroUnit } from '#battle/units/hero/HeroUnit';
import type { MoveDone } from '#battle/units/view/Walk';
import type { Point } from '#engine/node';
import { Label } from '#engine/widgets/label';
import type { HeroData } from '#heroes/team/HeroData';
import { pb } from '#protocol/pb';
import { GuildModule } from '../GuildModule';

/** Pixels from the head up to the name. */
const NAME_OFFSET = 20;

/** The hero of another member in the guild's town. He doesn't belong to the team, and never fights. */
export class GuildHeroUnit extends HeroUnit {
  PlayerName = '';
  declare protected _controller: GuildHeroController;

  /**
   * The name has to be set before the controller's onLoad, which copies it into the label once.
   * The position is copied too, so StartPos doesn't share the caller's object.
   */
  initUnitWithData(hero: HeroData, playerName: string, indexID: number, pointID: number, { x, y }: Readonly<Point>): void {
    this.PlayerName = playerName;
    this._areaPointID = pointID;
    this.StartPos = { x, y };
    this.initUnitData(hero, indexID);
    this.setPosition(x, y);
  }
  override isHero(): this is HeroUnit {
    // False in spite of the base class, so code that selects units by isHero leaves him out.
    return false;
  }
  /**
   * Without a centre he strolls around StartPos, which stays fixed while he walks, so the centre
   * doesn't drift along with him. Returns false if no walk was started.
   */
  onPlayStrollAnimation(centre = this.StartPos, done?: MoveDone): boolean {
    return !!centre && this._controller.onPlayStrollAnimation(GuildModule.Instance.StrollRange, centre, done);
  }
}

class GuildHeroAI extends HeroAI {
  declare protected readonly _unit: GuildHeroUnit;
  private strollTimer: ReturnType<typeof setTimeout> | undefined;

  protected override onStartIdleUnitState(former: UnitState): void {
    super.onStartIdleUnitState(former);
    // The timer's handle isn't cleared when it fires. It therefore stays set after the first idle
    // state, and the idle state after each walk doesn't start a second chain.
    if (!this.strollTimer) this.awaitStroll();
  }
  override onRelease(): void {
    super.onRelease();
    // Without this the chain would go on scheduling itself and call a unit that has been released.
    clearTimeout(this.strollTimer);
  }
  private awaitStroll(): void {
    this.strollTimer = setTimeout(() => {
      this._unit.onPlayStrollAnimation(undefined, () => this._unit.onPlayIdleAnimation());
      // The next pause counts from the start of the walk, not from its end. The chain also goes on
      // if no goal was found.
      this.awaitStroll();
    }, strollPause());
  }
}

class GuildHeroAttribute extends HeroAttribute {
  /** Sets only the attributes for walking, since the player may not own this hero. */
  override initAttributeData(hero: HeroData): void {
    this._heroData = hero;
    this._resID = hero.ResID;
    this._activeRange = hero.HeroConfig?.ActiveRange ?? 0;
    // A hero without a config gets speed 0 here, and range 0 above.
    this.setAttrItemValue(pb.ATTR_TYPE.ATTR_TYPE_MSPD_VALUE, hero.HeroConfig?.Mspd ?? 0);
  }
}

class GuildHeroController extends HeroController {
  declare protected readonly _unit: GuildHeroUnit;

  override onLoad(): void {
    super.onLoad();
    const name = this.node.child('NameText');
    const top = this.getSubNodeConfig('Top');
    // With Top at y = 150 the name is put at 170. Without that config it keeps its position from
    // the node.
    if (top) name?.setPosition(top.x, top.y + NAME_OFFSET);
    if (name) name.need(Label).string = this._unit.PlayerName;
  }
  /** Does nothing: the hero has been put at his point already. */
  protected override _initNodePosition(): void {}

  onPlayStrollAnimation(range: number, centre: Readonly<Point>, done?: MoveDone): boolean {
    const goal = strollGoal(centre, range);
    if (goal) this.moveToPos(goal.x, goal.y, 0, done);
    // False means that there was no goal; in that case done isn't called either.
    return !!goal;
  }
}

export const guildHeroKind: UnitKind<GuildHeroUnit> = {
  Unit: GuildHeroUnit,
  AI: GuildHeroAI,
  Attribute: GuildHeroAttribute,
  Controller: GuildHeroController,
};
