/*
 * Shows every level of one skill and marks which of them the piece has reached. The view stores
 * the current level, loads the list of levels and scrolls near the current one. Each row asks its
 * parent view for that level while it is bound, so the level and the parent link must be set
 * before the list gets its data.
 */
import type { PassiveSkillData } from '#battle/skills/passive/PassiveSkillData';
import type { Node } from '#engine/node';
import type { Part } from '#engine/parts';
import type { Label } from '#engine/widgets/label';
import type { ListView } from '#engine/widgets/listView';
import type { RichText } from '#engine/widgets/richText';
import { BaseComponent } from '#framework/base/BaseComponent';
import { BaseUIComponent } from '#ui/views/BaseUIComponent';
import type { BaseExclusiveEquipmentPropItemView } from './BaseExclusiveEquipmentPropItemView';
import { ExclusiveEquipmentModule } from './ExclusiveEquipmentModule';
import type { ExclusiveEquipmentPropData } from './ExclusiveEquipmentPropData';

declare module '#ui/lists/ViewFacade' {
  interface Views {
    ExclusiveEquipSkillView: ExclusiveEquipSkillView;
  }
}

/** Lists all levels of one of the piece's skills. */
export class ExclusiveEquipSkillView extends BaseUIComponent {
  skillNameText!: Part<Label>;
  propItem!: Part<BaseExclusiveEquipmentPropItemView>;
  listView!: Part<ListView<PassiveSkillData>>;

  private currentSkillLevel = 0;

  override async onShow(skillID: number, skillLevel: number, piece: ExclusiveEquipmentPropData): Promise<void> {
    this.currentSkillLevel = skillLevel;
    this.listView.setParentView(this);
    this.skillNameText.string = piece.getSkillName();
    this.propItem.updateItemView(piece.getPropQualityPath(), piece.getTexturePath());

    const levels = (await ExclusiveEquipmentModule.Instance.getExclusiveEquipmentSkillDatas(piece.getUnitID(), skillID)) ?? [];
    // The view may have been closed during the request, and its nodes must not be touched then.
    if (!this.isValid) return;
    const current = Math.max(
      0,
      levels.findIndex(level => level.getSkillLevel() === skillLevel),
    );
    this.listView.setDataSource(levels);
    // If the current level is at index 2, this scrolls to 3. If no level matches, `current` is 0
    // and the target is 1.
    this.scheduleOnce(() => this.listView.scrollTo(current + 1));
  }

  getCurrentSkillLevel(): number {
    return this.currentSkillLevel;
  }
}

export class ExclusiveEquipSkillItem extends BaseComponent {
  descText!: Part<RichText>;
  levelText!: Part<Label>;
  lockedNode!: Part<Node>;
  greenRightNode!: Part<Node>;
  list?: ListView<PassiveSkillData>;

  /**
   * Exactly one of the two marker nodes is visible. At skill level 3, rows 1 to 3 show
   * `greenRightNode` and row 4 shows `lockedNode`. Without a list, the reached level counts as 0.
   */
  onBindItem(_index: number, level: PassiveSkillData): void {
    const reached = this.list?.getParentView<ExclusiveEquipSkillView>().getCurrentSkillLevel() ?? 0;
    this.descText.string = level.getSkillDesc();
    this.levelText.string = level.getSkillLevelText();
    this.lockedNode.active = reached < level.getSkillLevel();
    this.greenRightNode.active = !this.lockedNode.active;
  }
}
