/*
 * Shows one position of a wearer and reacts to taps on it. The init method stores the position,
 * the wearer and the lock state, and updateView draws from them, so init has to come first. A tap
 * looks the piece up again through wornBy and, if the slot is unlocked, reports the position on
 * the event bus, where the wardrobe picks it up and switches its tab. Goddess and heroes share the
 * class; comparing the stored wearer with GODDESS decides on size, aura and red dot.
 */
import type { Node } from '#engine/node';
import type { Part } from '#engine/parts';
import type { Label } from '#engine/widgets/label';
import type { Sprite } from '#engine/widgets/sprite';
import { BaseComponent } from '#framework/base/BaseComponent';
import { EventManager } from '#framework/bus/EventManager';
import { EventEnum } from '#framework/lists/EventEnum';
import { languages } from '#framework/text/languages';
import { GoddessModule } from '#heroes/growth/goddess/GoddessModule';
import type { PropItemView } from '#items/widget/PropItemView';
import { pb } from '#protocol/pb';
import { tell } from '#ui/helpers/tell';
import type { BaseButton } from '#ui/views/BaseButton';
import { GameViewCtrl } from '#ui/views/GameViewCtrl';
import type { RedDotItemView } from '#ui/widgets/redDots/RedDotItemView';
import { EquipmentModule } from '../gear/EquipmentModule';
import type { EquipPropData } from '../gear/EquipPropData';
import { teamLevel } from '../gear/order';
import { GODDESS } from '../gear/positions';
import { showPiece } from '../gear/showPiece';
import type { RefineItemData } from '../refine/RefineData';
import { showRefineFrame } from '../refine/refineFrame';

declare module '#framework/bus/Events' {
  interface Events {
    [EventEnum.EQUIPMENT_PICK_ITEM_CLICK]: [position: pb.EQUIPMENT_POS];
  }
}

/** The required level of slots that aren't available in the game yet. */
const UNAVAILABLE_LEVEL = 999;

/**
 * The wardrobe also calls this with ANY_HERO, to learn for which positions there is a spare piece.
 */
export const wornBy = (heroID: number): ReadonlyMap<pb.EQUIPMENT_POS, EquipPropData> =>
  heroID === GODDESS ? GoddessModule.Instance.EquipData.getEquipWearedData() : EquipmentModule.Instance.getHeroEquipWearedData(heroID);

/** An equipment slot of the goddess or of a hero. */
export class EquipPickView extends BaseComponent {
  icon!: Part<PropItemView>;
  /** A light behind the goddess's pieces, which have no frame. */
  aura!: Part<Sprite>;
  /** The position's name and outline. Visible while the slot is unlocked and empty. */
  pickUp!: Part<Node>;
  lock!: Part<Node>;
  clickBtn!: Part<BaseButton>;
  redPointView!: Part<RedDotItemView>;
  qualitySprite!: Part<Sprite>;
  levelTxt!: Part<Label>;
  effectParent!: Part<Node>;

  private currentPos: pb.EQUIPMENT_POS = pb.EQUIPMENT_POS.EQUIPMENT_POS_INIT;
  private currentHeroId = GODDESS;
  private unlockTeamLevel = 0;
  private currentIsLock = false;
  private HaveExcessEquipment = false;

  override onLoad(): void {
    this.clickBtn.addClick(this.onClickBtnCall, this);
  }
  getCurrentPos(): pb.EQUIPMENT_POS {
    return this.currentPos;
  }

  init(position: pb.EQUIPMENT_POS, piece: EquipPropData | undefined, heroID = GODDESS, haveExcess = false): void {
    this.currentPos = position;
    this.currentHeroId = heroID;
    this.HaveExcessEquipment = haveExcess;
    // A position without a limit counts as level 0 and is open. With a limit of 30, a team at
    // level 29 finds the slot locked, and at level 30 open.
    this.unlockTeamLevel = GoddessModule.Instance.EquipData.getEquipLimitLevel(position) ?? 0;
    this.currentIsLock = teamLevel() < this.unlockTeamLevel;
    this.updateView(piece);
  }
  updateView(piece: EquipPropData | undefined): void {
    const isGoddess = this.currentHeroId === GODDESS;
    // A piece takes precedence over the lock: if there is one, both the outline and the lock are
    // hidden, even below the required level.
    this.pickUp.active = !piece && !this.currentIsLock;
    this.lock.active = !piece && this.currentIsLock;
    showPiece(this.icon, piece, { disableBtn: true, disableQuailtBg: isGoddess, nodeScale: isGoddess ? 1.2 : 1 }, isGoddess);
    this.aura.node.active = isGoddess && !!piece;
    if (isGoddess && piece) void this.setSpriteFrame(this.aura, `System/Equipment/Textures/aura/${piece.getQuailty()}`);
    // The goddess's slots leave their red dot alone here. A hero's slot lights it if there is no
    // piece in it but a spare one exists.
    if (!isGoddess) this.redPointView.showRedDot(!piece && this.HaveExcessEquipment);
  }
  updateRefineGridView({ CurRefineData }: RefineItemData): void {
    showRefineFrame(this, CurRefineData);
  }

  onClickBtnCall(): void {
    const { currentPos, unlockTeamLevel } = this;
    const piece = wornBy(this.currentHeroId).get(currentPos);
    // An unlocked slot with a piece does two things: it opens the tip and reports its position. A
    // locked slot names the required level, such as 40, unless that is 999 or more, which gives
    // the coming-soon text.
    if (piece) void GameViewCtrl.Instance.showEquipTipView(piece, this.node);
    if (!this.currentIsLock) EventManager.Instance.emit(EventEnum.EQUIPMENT_PICK_ITEM_CLICK, currentPos);
    else if (unlockTeamLevel < UNAVAILABLE_LEVEL) tell(languages.common_level_open_tip, unlockTeamLevel);
    else tell(languages.common_tip_coming_soon);
  }
}
