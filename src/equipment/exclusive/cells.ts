/** The grid's cell, and the row for a skill. Both main views use them. */

import type { Node } from '#engine/node';
import type { Part } from '#engine/parts';
import type { Label } from '#engine/widgets/label';
import type { Sprite } from '#engine/widgets/sprite';
import { BaseComponent } from '#framework/base/BaseComponent';
import { EventManager } from '#framework/bus/EventManager';
import { EventEnum } from '#framework/lists/EventEnum';
import { Formatter } from '#framework/text/Formatter';
import { languages } from '#framework/text/languages';
import type { pb } from '#protocol/pb';
import type { BaseButton } from '#ui/views/BaseButton';
import { GameViewCtrl } from '#ui/views/GameViewCtrl';
import { GREEN_UP_COLOR } from '#ui/widgets/looks/ColorConst';
import { BaseExclusiveEquipmentPropItemView } from './BaseExclusiveEquipmentPropItemView';
import type { Cell } from './ExclusiveEquipmentData';
import { ExclusiveEquipmentModule } from './ExclusiveEquipmentModule';
import type { ExclusiveEquipmentPropData } from './ExclusiveEquipmentPropData';

/**
 * Gives the two events typed payloads. A clicked cell may be empty, so listeners have to expect
 * null as its piece.
 */
declare module '#framework/bus/Events' {
  interface Events {
    [EventEnum.EXCLUSIVE_EQUIPMENT_PROP_ITEM_CLICKED]: [piece: Cell];
    /** The piece's wearer may have changed. */
    [EventEnum.EXCLUSIVE_EQUIPMENT_UPDATE_ITEM]: [unitID: number];
  }
}

/**
 * Stage 0 gives an empty text instead of a label with a zero, while stage 3 puts 3 into the
 * language's template.
 */
export const stageText = (stage: number): string => (stage ? Formatter.formatText(languages.skill_level_txt, stage) : '');

/**
 * A grid cell that can be bound to one piece after another. It reports clicks as an event and
 * leaves the reaction to the listeners.
 */
export class ExclusiveEquipmentPropItemView extends BaseExclusiveEquipmentPropItemView {
  /** The cell's content. Hidden if the cell is empty. */
  content!: Part<Node>;
  levelText!: Part<Label>;
  stageLevelText!: Part<Label>;
  equipedHeroNode!: Part<Node>;
  equipedHeroIcon!: Part<Sprite>;
  selectedNode!: Part<Node>;
  /** Visible if the hero of `getFlagHeroData` wears the piece. */
  equipedNode!: Part<Node>;
  /** Visible if that hero can't wear the piece. */
  forbiddenNode!: Part<Node>;

  /**
   * The piece bound last, or null for an empty cell. Clicks and update events refer to it.
   */
  private currentPropData: Cell = null;

  override onLoad(): void {
    super.onLoad();
    this.addEvent(EventEnum.EXCLUSIVE_EQUIPMENT_UPDATE_ITEM, unitID => {
      const piece = this.currentPropData;
      // The event reaches every loaded cell, so each compares the ID with its own piece. Only the
      // wearer's icon is redrawn here; the marks for worn and forbidden change at the next
      // binding.
      if (piece && piece.getUnitID() === unitID) this.showWearer(piece);
    });
  }

  onBindItem(_index: number, piece: Cell): void {
    // Stored before the check for an empty cell. Otherwise a cell that became empty would still
    // report its former piece when clicked.
    this.currentPropData = piece;
    this.content.active = !!piece;
    if (!piece) return;
    const hero = ExclusiveEquipmentModule.Instance.Data.getFlagHeroData();
    this.updateItemView(piece.getPropQualityPath(), piece.getTexturePath());
    this.levelText.string = String(piece.getLevel());
    this.stageLevelText.string = stageText(piece.getStage());
    this.selectedNode.active = piece.getIsSelected();
    this.forbiddenNode.active = !piece.checkCanEquiped(hero);
    // Without a flagged hero the right side is undefined, which equals no number, so the mark
    // stays hidden even for a piece that nobody wears.
    this.equipedNode.active = piece.getEquipedHeroUnitID() === hero?.UnitID;
    this.showWearer(piece);
  }

  override onBtnClick(): void {
    EventManager.Instance.emit(EventEnum.EXCLUSIVE_EQUIPMENT_PROP_ITEM_CLICKED, this.currentPropData);
  }

  private showWearer(piece: ExclusiveEquipmentPropData): void {
    // An ID of 0 means that nobody wears the piece. The icon's path is then not requested.
    this.equipedHeroNode.active = piece.getEquipedHeroUnitID() > 0;
    if (this.equipedHeroNode.active) void this.setSpriteFrame(this.equipedHeroIcon, piece.getEquipedHeroIconPath());
  }
}

/** One of the piece's skills, with its level at the next stage. */
export class ExclusiveSkillItem extends BaseComponent {
  highLightBg!: Part<Node>;
  skillNameText!: Part<Label>;
  skillDescText!: Part<Label>;
  skillRightDescImg!: Part<Sprite>;
  skillRightDescText!: Part<Label>;
  detailBtn!: Part<BaseButton>;

  /**
   * Replaced by each init, while the click listener is added once in onLoad. A reused row
   * therefore opens the skill it shows now, and opens it once per click.
   */
  private showDetail: (() => unknown) | undefined;

  override onLoad(): void {
    this.detailBtn.addClick(() => this.showDetail?.());
  }

  /**
   * Without `next`, the image and the text on the right are hidden, and only the present level is
   * shown.
   */
  init(index: number, piece: ExclusiveEquipmentPropData, { SkillID, SkillLevel }: pb.PassiveSkillInfo, next?: pb.PassiveSkillInfo): void {
    // Shades every second row: indexes 0, 1, 2 and 3 give off, on, off and on.
    this.highLightBg.active = index % 2 === 1;
    this.skillNameText.string = piece.getSkillName();
    this.skillDescText.string = Formatter.formatText(languages.exclusive_equip_skill_level_desc, SkillLevel);
    this.skillRightDescImg.node.active = this.skillRightDescText.node.active = !!next;
    this.skillRightDescText.string = next ? Formatter.formatText(languages.exclusive_equip_skill_stage, next.SkillLevel) : '';
    this.skillRightDescText.colour = GREEN_UP_COLOR;
    // With a SkillID of 0 the click does nothing.
    this.showDetail = () => SkillID && GameViewCtrl.Instance.showExclusiveEquipSkillView(SkillID, SkillLevel, piece);
  }
}
