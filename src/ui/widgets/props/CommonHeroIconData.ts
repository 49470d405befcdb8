/*
 * Holds the values of one reported hero and derives the picture paths and level text that
 * `CommonHeroIcon` asks for. `init` replaces all values at once, so an object can be reused for
 * another hero.
 */
import { ResourceConst } from '#framework/lists/ResourceConst';
import { services } from '#framework/services';
import { pb } from '#protocol/pb';

/** A hero in a battle report. */
export interface ReportedHero {
  readonly UnitID: number;
  readonly Power: number;
  readonly Level: number;
  readonly Star: number;
  readonly ExclusiveEquipmentBaseInfo?: pb.ExclusiveEquipmentBaseInfo | null;
}

/** Data of a `CommonHeroIcon`. */
export class CommonHeroIconData {
  private unitId = 0;
  private power = 0;
  private level = 0;
  private star = 0;
  private quality: number = pb.HERO_QUALITY.HERO_QUALITY_GRAY;
  private exclusive: pb.ExclusiveEquipmentBaseInfo | null = null;

  constructor(hero?: ReportedHero | null) {
    this.init(hero);
  }
  /** Copies a hero's values. Without a hero, all values are reset. */
  init(hero?: ReportedHero | null): void {
    this.unitId = hero?.UnitID ?? 0;
    this.power = hero?.Power ?? 0;
    this.level = hero?.Level ?? 0;
    this.star = hero?.Star ?? 0;
    // Kept by reference, unlike the numbers: later changes to the report's equipment object are
    // visible here.
    this.exclusive = hero?.ExclusiveEquipmentBaseInfo ?? null;
    // The report has no quality, so it is looked up by unit id. If no row is found, the current
    // quality stays, which is gray in a new object.
    if (hero) this.quality = services.UnitConfigManager.getHeroConfig(hero.UnitID)?.QualityType ?? this.quality;
    else this.quality = pb.HERO_QUALITY.HERO_QUALITY_GRAY;
  }

  getUnitId(): number {
    return this.unitId;
  }
  getPower(): number {
    return this.power;
  }
  getLevel(): number {
    return this.level;
  }
  getLevelLabel(): string {
    return String(this.level);
  }
  getStar(): number {
    return this.star;
  }
  getHeroIconPath(): string | undefined {
    // Unit id 0 stands for "no hero" and has no path; `CommonHeroIcon` passes an empty string on
    // instead.
    return this.unitId ? ResourceConst.HERO_ICON_TEXTURE_PATH + this.unitId : undefined;
  }
  /** Path of the frame for the hero's quality. */
  getHeroStarPath(): string {
    return ResourceConst.QUALITY_TEXTURE_PATH + this.quality;
  }
  getBaseExclusiveEquipmentDaata(): pb.ExclusiveEquipmentBaseInfo | null {
    return this.exclusive;
  }
}
