/*
 * Draws one plate: its lattice cells, its bonus button, and the effects for a newly worn rune or a
 * raised bonus. The page and plate ids are taken from the lattices passed in, so at least one
 * lattice has to be set before refreshActiveState asks RuneModule for the bonus. That method also
 * stores the attributes and the quality that a later tap on the button shows.
 */
import type { Node } from '#engine/node';
import type { Part } from '#engine/parts';
import { AudioManager } from '#framework/audio/AudioManager';
import { BaseComponent } from '#framework/base/BaseComponent';
import { AudioNames } from '#framework/lists/AudioNames';
import { languages } from '#framework/text/languages';
import { getRuneAppearEffectPath } from '#framework/util/propKinds';
import { pb } from '#protocol/pb';
import { playOnce } from '#ui/helpers/animationWaits';
import { tell } from '#ui/helpers/tell';
import type { BaseButton } from '#ui/views/BaseButton';
import { GameViewCtrl } from '#ui/views/GameViewCtrl';
import type { RuneLatticeItem } from './RuneLatticeItem';
import { RuneModule } from './RuneModule';
import type { RuneLatticeData } from './RunePageData';

const PLATE_EFFECT = 'Common/Prefabs/Effect/runePlateActiveEffect';
const { PROP_QUALITY_INIT } = pb.PROP_QUALITY;

/** A plate with three lattices, and the bonus for filling them. */
export class RunePlateItem extends BaseComponent {
  runeLatticeItems!: Part<readonly RuneLatticeItem[]>;
  plateAttrBtn!: Part<BaseButton>;
  /** Visible if the plate has no bonus. */
  lockedNode!: Part<Node>;
  /** Visible if the plate has a bonus. */
  activedNode!: Part<Node>;
  /** Visible if a lattice requires a higher team level. */
  lockTipNode!: Part<Node>;

  private pageId = 0;
  private plateId = 0;
  private activeAttrs: readonly pb.AttrInfo[] | undefined;
  private currentActivityQuality: pb.PROP_QUALITY = PROP_QUALITY_INIT;

  override onLoad(): void {
    this.plateAttrBtn.addClick(() => {
      if (this.activeAttrs)
        void GameViewCtrl.Instance.showRunePlateAttrTipView(this.activeAttrs, this.plateAttrBtn.node, this.currentActivityQuality);
      else tell(languages.rune_plate_not_enough_tip);
    });
  }

  initLatticeItem(lattice: RuneLatticeData): void {
    this.pageId = lattice.getPageId();
    this.plateId = lattice.getPlateId();
    this.itemOf(lattice).updateItem(lattice);
  }

  /** Shows a lattice. Plays an effect if its rune is new. */
  updateLatticeItem(lattice: RuneLatticeData): void {
    const item = this.itemOf(lattice);
    const rune = lattice.getRunePropData();
    // Compared before initLatticeItem redraws the cell, while lastWearedPID can still be that of
    // the previous rune. An emptied lattice plays nothing.
    if (rune && rune.getPID() !== item.lastWearedPID) this.playWearEffect(item.effectParent, lattice.getRuneType());
    this.initLatticeItem(lattice);
  }

  refreshActiveState(isInitial = true): void {
    // Without a result, attrs is undefined and the quality is PROP_QUALITY_INIT, so the plate
    // counts as having no bonus.
    const [attrs, quality = PROP_QUALITY_INIT] = RuneModule.Instance.getRunePlateAttrInfos(this.pageId, this.plateId) ?? [];
    const isOpen = RuneModule.Instance.isRunePlateLatticeUnlocked(this.pageId, this.plateId);
    const isActive = isOpen && !!attrs;
    this.activedNode.active = isActive;
    this.lockedNode.active = !isActive;
    this.lockTipNode.active = !isOpen;
    // Has to run before the stored quality is overwritten below. A rise from 2 to 3 plays the
    // effect; staying at 3 or falling to 2 doesn't.
    if (isActive && !isInitial && quality > this.currentActivityQuality) void playOnce(this, this.plateAttrBtn.node, PLATE_EFFECT);
    this.activeAttrs = attrs;
    this.currentActivityQuality = quality;
  }

  private itemOf(lattice: RuneLatticeData): RuneLatticeItem {
    // Lattice indexes start at 1 and continue from plate to plate. With three cells, index 5 gives
    // (5 - 1) % 3 = 1, the second cell.
    return this.runeLatticeItems[(lattice.getLatticeIndex() - 1) % this.runeLatticeItems.length];
  }

  private playWearEffect(place: Node, type: pb.RUNE_TYPE): void {
    const path = getRuneAppearEffectPath(type);
    const isSquare = type === pb.RUNE_TYPE.RUNE_TYPE_SPECIAL_DMG;
    // Both cases set scale and angle, because the node is kept and would otherwise stay turned by
    // 45 degrees.
    place.scale = isSquare ? 1.02 : 1;
    place.angle = isSquare ? 45 : 0;
    if (path) void playOnce(this, place, path);
    AudioManager.Instance.playSoundWithPath(AudioNames.GODDESS_RUNE_USE);
  }
}
