/*
 * Parts of an item widget that draw its count bar, level, blessing and rune, and play appear
 * animations. The update methods can be called again for another item, and null hides the blessing
 * and rune parts. Pictures load through `showPicture`, and the returned promises wait for them.
 * The rune part must be updated before its effect is played, since the last rune's type chooses
 * the effect.
 */
import { SkeletonPlayer } from '#engine/animation/skeletonPlayer';
import type { Prefab } from '#engine/assets/prefab';
import { Component } from '#engine/component';
import type { Node } from '#engine/node';
import type { Part } from '#engine/parts';
import type { Label } from '#engine/widgets/label';
import type { Sprite } from '#engine/widgets/sprite';
import { BaseComponent } from '#framework/base/BaseComponent';
import { languages } from '#framework/text/languages';
import { getRuneAppearEffectPath } from '#framework/util/propKinds';
import { pb } from '#protocol/pb';
import type { RuneRecord } from '../contracts';
import type { GoddessBlessClipPropData } from '../records/GoddessBlessClipPropData';
import { showPicture } from './showPicture';
import { isCostOrLoot } from './tipRoad';

abstract class WidgetPart extends BaseComponent {
  active(show: boolean): void {
    this.node.active = show;
  }
}

function playAppear(player: SkeletonPlayer, done?: () => void): void {
  player.onComplete = () => {
    // Cleared before `done` runs, so that a `done` which plays again keeps its own handler.
    player.onComplete = null;
    done?.();
  };
  player.setAnimation(0, 'appear');
}

export class PropItemAppearEffectView extends Component {
  effect!: Part<SkeletonPlayer>;

  playAppearEffect(done?: () => void): void {
    playAppear(this.effect, done);
  }
}

const TEN_THOUSAND = 10_000;
/**
 * The owned and the needed number, like "3/5". To fit the narrow cell, both are shortened to ten thousands as soon as one has six digits.
 * Large numbers lose their decimals, and so do both if the player has ten times enough. Rounding doesn't hide whether the player has
 * enough.
 */
export function ownedAndNeeded(have: number, need: number): string {
  // The larger number decides for both: 95000 of 195000 reads 9.5 and 19.5.
  if (Math.max(have, need) < 10 * TEN_THOUSAND) return `${have}/${need}`;
  const short = (count: number, round: (steps: number) => number): string => {
    // Steps of 1000 keep one decimal. With 189000 of 8000 the player has over ten times enough, so
    // 189000 takes steps of 10000 and reads 18.
    const isExact = count < 100 * TEN_THOUSAND && have < 10 * need;
    const step = isExact ? TEN_THOUSAND / 10 : TEN_THOUSAND;
    // A count below 10000 stays whole, even next to a shortened one.
    return count < TEN_THOUSAND ? String(count) : (round(count / step) * step) / TEN_THOUSAND + languages.common_num_w;
  };
  // If the player has too little, the need is rounded up: 195300 of 195400 gives 19.5 and 19.6,
  // where rounding down would give 19.5 twice.
  return `${short(have, Math.floor)}/${short(need, have < need ? Math.ceil : Math.floor)}`;
}

/** A bar with the owned and the needed number. */
export class PropItemCountProgressView extends WidgetPart {
  enoughImg!: Part<Sprite>;
  notEnoughImg!: Part<Sprite>;
  num!: Part<Label>;

  updateView(have: number, need: number): void {
    const isEnough = have >= need;
    this.enoughImg.node.active = isEnough;
    this.notEnoughImg.node.active = !isEnough;
    // Having 0 of 0 counts as enough, so it fills the bar without reaching the division.
    (isEnough ? this.enoughImg : this.notEnoughImg).fillRange = isEnough ? 1 : Math.max(0, have / need);
    this.num.string = ownedAndNeeded(have, need);
  }
  setNumScale(scale: number): void {
    this.num.node.scale = scale;
  }
}

export class PropItemLevelView extends WidgetPart {
  tittle!: Part<Label>;
  level!: Part<Label>;

  updateView(show: boolean, level: number | string): void {
    // Level 0 hides the part even if `show` is true.
    this.active(show && !!level);
    this.level.string = String(level);
  }
}

export class PropItemBlessView extends WidgetPart {
  blessQualitySprite!: Part<Sprite>;
  blessIconSprite!: Part<Sprite>;

  async updateView(clip: GoddessBlessClipPropData | null): Promise<void> {
    this.active(!!clip);
    // Without a clip the paths are undefined, which clears the old pictures.
    await Promise.all([
      showPicture(this, this.blessQualitySprite, clip?.getBlessQualityPath()),
      showPicture(this, this.blessIconSprite, clip?.getBlessIconPath()),
    ]);
  }
}

export class PropItemRuneView extends WidgetPart {
  runeTypeSprite!: Part<Sprite>;
  runeIconSprite!: Part<Sprite>;
  private runeType: pb.RUNE_TYPE = pb.RUNE_TYPE.RUNE_TYPE_INIT;
  /** The effects by path, since the widget is reused for runes of other shapes. */
  private readonly effects = new Map<string, Node>();

  async updateView(rune: RuneRecord | null): Promise<void> {
    this.active(!!rune);
    if (!rune) return;
    // Set before the pictures load, so that `playRuneAppearSpineEffect` need not wait for them.
    this.runeType = rune.getRuneType();
    const isKnown = !isCostOrLoot(rune);
    const place = isKnown ? rune.getRuneIconPosition() : null;
    this.runeIconSprite.node.active = isKnown;
    this.runeIconSprite.node.setPosition(place?.x ?? 0, place?.y ?? 0);
    await Promise.all([
      showPicture(this, this.runeTypeSprite, isKnown ? rune.getRuneTypePath() : rune.getRuneDefaultPath()),
      showPicture(this, this.runeIconSprite, isKnown ? rune.getRuneIconPath() : null),
    ]);
  }

  async playRuneAppearSpineEffect(): Promise<void> {
    // Read before the load, so that path, scale and angle belong to one rune even if the widget is
    // refilled meanwhile.
    const isSquare = this.runeType === pb.RUNE_TYPE.RUNE_TYPE_SPECIAL_DMG;
    const path = getRuneAppearEffectPath(this.runeType);
    if (!path) return;
    const prefab = await this.loadAssetByPath<Prefab>(path);
    if (!this.isValid) return;
    // Looked up after the load, so that overlapping calls for one path share a node.
    const effect = this.effects.get(path) ?? this.node.add(prefab.instantiate());
    this.effects.set(path, effect);
    effect.scale = isSquare ? 1.02 : 1;
    effect.angle = isSquare ? 45 : 0;
    effect.active = true;
    playAppear(effect.getComponentsInChildren(SkeletonPlayer)[0], () => (effect.active = false));
  }
}
