/*
 * Lists the attributes of a hero's skill track, an element's track or both, with one row per line
 * of the track. Opening the window loads the tracks into two fields and only then selects a tab,
 * because the tab handler fills the list from those fields. Each row passes its nodes on to its
 * entries, which colour the text by whether the node is lit.
 */
import type { Node } from '#engine/node';
import type { Part } from '#engine/parts';
import type { Label } from '#engine/widgets/label';
import type { RichText } from '#engine/widgets/richText';
import { PNComponent } from '#framework/base/PNComponent';
import { languages } from '#framework/text/languages';
import type { pb } from '#protocol/pb';
import { BaseUIComponent } from '#ui/views/BaseUIComponent';
import type { VirtualListView } from '#ui/widgets/lists/VirtualListView';
import { COLOR_FAE02A, WHITE_COLOR } from '#ui/widgets/looks/ColorConst';
import type { TabGroup } from '#ui/widgets/tabs/TabGroup';
import { AttrMode } from '../AttrMode';
import type { BaseAwakeLineItemData } from '../BaseAwakeLineItemData';
import type { BaseAwakeSingleLineData } from '../BaseAwakeSingleLineData';
import type { ElementFeatureAwakeSingleFeatureData } from '../ElementFeatureAwakeData';
import { ElementFeatureAwakeModule } from '../ElementFeatureAwakeModule';
import type { ElementSkillAwakeSingleData } from '../ElementSkillAwakeData';
import { ElementSkillAwakeModule } from '../ElementSkillAwakeModule';

declare module '#ui/lists/ViewFacade' {
  interface Views {
    ElementAwakeAttrView: ElementAwakeAttrView;
  }
}

/** Lists the attributes of a track's nodes, lit or not. */
export class ElementAwakeAttrView extends BaseUIComponent {
  listView!: Part<VirtualListView<BaseAwakeSingleLineData>>;
  tittleText!: Part<Label>;
  tabGroup!: Part<TabGroup>;
  /** Names the conditions that unlock the element's track. */
  lockedText!: Part<Label>;
  private featureTrack: ElementFeatureAwakeSingleFeatureData | undefined;
  private skillTrack: ElementSkillAwakeSingleData | undefined;

  override onLoad(): void {
    // Prefab 0 serves lines with one node and prefab 1 lines with more. The choice matters beyond
    // looks, since a row fills each entry of its prefab with a node.
    this.listView.setGetPrefabIndex(line => Number(line.getItemDatas().length > 1));
    this.tabGroup.onChanged = tab => this.onTabGroupChanged(tab);
  }
  override async onShow(mode: number, unitID = 0, feature?: pb.HERO_FEATURE): Promise<void> {
    this.tabGroup.node.active = mode === AttrMode.Both;
    this.skillTrack = await ElementSkillAwakeModule.Instance.getElementSkillAwakeData(unitID);
    // Without a feature no element track is requested, as when the skill page opens this window.
    if (feature && this.isValid) this.featureTrack = await ElementFeatureAwakeModule.Instance.getElementFeatureAwakeData(feature);
    // `Both` is a mode and not a tab, so it starts on the skill tab. The other modes double as the
    // index of their tab.
    if (this.isValid) this.tabGroup.SelectedIndex = mode === AttrMode.Both ? AttrMode.Skill : mode;
  }

  private onTabGroupChanged(tab: number): void {
    const isSkill = tab === AttrMode.Skill;
    this.tittleText.string = isSkill ? languages.element_awake_skill_tittle : languages.element_awake_feature_tittle;
    this.listView.setDataSource((isSkill ? this.skillTrack : this.featureTrack)?.getTotalShowLineDatas());
    // The comparison with false matters: without an element track the result is undefined, and the
    // text about locks stays hidden.
    this.lockedText.node.active = !isSkill && this.featureTrack?.getIsUnLock() === false;
    this.lockedText.string = this.featureTrack?.getLockItemData()?.getUnLockConditionStr() ?? '';
  }
}

export class ElementAwakeAttrListItem extends PNComponent {
  levelText!: Part<Label>;
  /** The entries for the nodes of the line. */
  entries!: Part<readonly ElementAwakeAttrItem[]>;

  onBindItem(_index: number, line: BaseAwakeSingleLineData): void {
    const items = line.getItemDatas();
    this.levelText.string = line.getLevelText();
    // One lit node is enough to highlight the level, even if the other node of the line is still
    // unlit.
    this.levelText.colour = items.some(item => item.isLit) ? COLOR_FAE02A : WHITE_COLOR;
    // The loop runs over the entries and not over the nodes, so the prefab must not have more
    // entries than the line has nodes.
    for (const [i, entry] of this.entries.entries()) entry.updateView(items[i]);
  }
}

export class ElementAwakeAttrItem extends PNComponent {
  descText!: Part<RichText>;
  lockedNode!: Part<Node>;
  greenRightNode!: Part<Node>;

  updateView(item: BaseAwakeLineItemData): void {
    const tip = item.getEffectConditionTip();
    this.lockedNode.active = !item.isLit;
    this.greenRightNode.active = item.isLit;
    // An empty tip adds nothing, which avoids a pair of empty brackets. With the description "A"
    // and the tip "B" the text reads "A(B)".
    this.descText.string = `<b><color=${item.isLit ? '#349147' : '#5B6C77'}>${item.getAttrDesc()}${tip && `(${tip})`}</color></b>`;
  }
}
