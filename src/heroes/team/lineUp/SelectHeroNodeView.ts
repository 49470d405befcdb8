import type { HeroFigure } from '#battle/display/HeroFigure';
import type { Node } from '#engine/node';
import type { Part } from '#engine/parts';
import type { Point } from '#engine/transform';
import { BaseComponent } from '#framework/base/BaseComponent';
import { Utility } from '#framework/util/Utility';
import type { HeroData } from '#heroes/team/HeroData';
import type { BaseButton } from '#ui/views/BaseButton';

/** Offsets by unit id, for figures that aren't drawn around their middle. */
export const HeroUnitVelocity: ReadonlyMap<number, Readonly<Point>> = new Map([
  [81002, { x: 18, y: -2 }],
  [83001, { x: 15, y: 5 }],
  [84011, { x: 3, y: -3 }],
  [84023, { x: 6, y: 0 }],
  [85019, { x: 25, y: 3 }],
]);

export interface FigureOwner {
  onClickHero(hero: HeroData): unknown;
  onClickLeader?(hero: HeroData): void;
}

/** A hero who stands on a place of the line-up. */
export class BaseSelectHeroNodeView extends BaseComponent {
  hero!: Part<HeroFigure>;
  clickHero!: Part<BaseButton>;
  data!: HeroData;
  posIndex = 0;

  initUI(owner: FigureOwner, hero: HeroData, position: number): void {
    this.data = hero;
    this.posIndex = position;
    this.clickHero.addClick(() => owner.onClickHero(hero));
    const offset = HeroUnitVelocity.get(hero.UnitID);
    if (offset) this.hero.node.setPosition(offset.x, offset.y);
    void this.hero.show(hero.UnitID);
  }
  onRemove(): void {
    this.node.destroy();
  }
}

/** A hero on a place of the world's line-up, who can be made the leader. */
export class SelectHeroNodeView extends BaseSelectHeroNodeView {
  clickLeader!: Part<BaseButton>;
  leaderNode!: Part<Node>;

  override initUI(owner: FigureOwner, hero: HeroData, position: number): void {
    super.initUI(owner, hero, position);
    this.clickLeader.addClick(() => owner.onClickLeader?.(hero));
  }
  /** Shows the leader's crown. With `isOffered`, the other heroes show a grey crown that makes them the leader. */
  showCrown(isOffered: boolean): void {
    this.clickLeader.node.active = this.data.IsLeader || isOffered;
    Utility.setNodeGray(this.leaderNode, !this.data.IsLeader);
  }
}
