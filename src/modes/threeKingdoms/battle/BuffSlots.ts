/*
 * Shows the buffs chosen during a run and animates each new choice. `flyIn` finds or creates the
 * item for the buff's group, then moves a separate flying copy from the place of the choice to
 * that item's slot. When the copy lands, it is hidden and the item takes over the new level.
 * Tapping an item lists its attributes.
 */
import { AttributeUtility } from '#battle/units/attributes/AttributeUtility';
import type { SkeletonPlayer } from '#engine/animation/skeletonPlayer';
import { tween } from '#engine/animation/tween';
import type { Node, Point } from '#engine/node';
import type { Part } from '#engine/parts';
import type { Label } from '#engine/widgets/label';
import { makeRow, type RowTemplate } from '#engine/widgets/listRow';
import { BaseComponent } from '#framework/base/BaseComponent';
import { Formatter } from '#framework/text/Formatter';
import { languages } from '#framework/text/languages';
import { flash } from '#heroes/team/widgets/motions';
import { AttrBadge } from '#modes/lobby/EnemyAttrs';
import type { BaseButton } from '#ui/views/BaseButton';
import { GameViewCtrl } from '#ui/views/GameViewCtrl';
import type { ThreeKingdomsBuffItemData } from '../run/buffs';

const FLIGHT_SECONDS = 0.4;

/** A chosen buff. A tap shows its effects. */
export class ThreeKingDomsBattleBuffItem extends AttrBadge {
  clickBtn!: Part<BaseButton>;
  levelText!: Part<Label>;
  effect!: Part<SkeletonPlayer>;
  /**
   * Undefined until the first `updateAttr`; until then a tap does nothing.
   */
  private currentItemData: ThreeKingdomsBuffItemData | undefined;

  override onLoad(): void {
    this.clickBtn.addClick(() => this.showTip());
  }

  updateAttr(buff: ThreeKingdomsBuffItemData): void {
    this.currentItemData = buff;
    // The first attribute decides the picture. A buff without attributes leaves the picture as it
    // was, but still updates the level.
    const [first] = buff.getBuffAttrInfos();
    if (first) this.showType(first.AttrType);
    this.levelText.string = languages.level_txt + buff.buffLevel;
  }

  private showTip(): void {
    const buff = this.currentItemData;
    if (!buff) return;
    const lines = buff
      .getBuffAttrInfos()
      .map(({ AttrType, Value }) =>
        Formatter.formatText(
          languages.three_kingdoms_team_attr_tip,
          AttributeUtility.getAttrLabel(AttrType),
          AttributeUtility.getAttrValueText(AttrType, Value),
        ),
      );
    // The name depends on the group alone, not on the level: group 3 uses the key
    // `three_kingdoms_buff_addition_name_3`.
    const tittle = Formatter.formatText(languages[`three_kingdoms_buff_addition_name_${buff.groupID}`]);
    void GameViewCtrl.Instance.showCommonTipView({ tittle, desc: lines.join('<b><color=#5B6C77>、</color></b>'), clickNode: this.node });
  }
}

/** One slot for each group of buffs, in the order in which the groups were first chosen. */
export class BuffSlots extends BaseComponent {
  buffParents!: Part<Node[]>;
  selfBuffPrefab!: Part<RowTemplate>;

  /**
   * Keyed by group ID. Its size doubles as the index of the next free slot, so entries must not be
   * removed singly.
   */
  private readonly items = new Map<number, ThreeKingDomsBattleBuffItem>();
  /**
   * Made at the first flight and used again for later ones.
   */
  private flyer: ThreeKingDomsBattleBuffItem | undefined;

  /** Lets a chosen buff fly to its slot. `from` is a world position. */
  flyIn(buff: ThreeKingdomsBuffItemData, from: Readonly<Point>): void {
    // A known group keeps its item. A new one takes the next slot: with two groups held, index 2.
    // Once the slots are used up, further groups share the last one instead of reading past the
    // end.
    const item = this.items.get(buff.groupID) ?? this.makeItem(this.buffParents[Math.min(this.items.size, this.buffParents.length - 1)]);
    // Entered before the flight ends, so that another buff arriving meanwhile already sees the
    // slot as taken.
    this.items.set(buff.groupID, item);
    // The last slot is drawn on top, so a buff that flies in it passes over the others.
    const topSlot = this.buffParents[this.buffParents.length - 1];
    const flyer = (this.flyer ??= this.makeItem(topSlot));
    const slot = item.node.worldPosition;
    // The copy is a child of the top slot, so both ends of the flight must be converted from world
    // positions to that slot's coordinates.
    const { x, y } = topSlot.toLocal(slot.x, slot.y);
    const start = topSlot.toLocal(from.x, from.y);
    flyer.node.setPosition(start.x, start.y);
    flyer.node.active = true;
    flyer.updateAttr(buff);
    // The item changes at landing, not before: a buff that rises from level 1 to 2 shows 1 while
    // the copy is in the air.
    const land = (): void => {
      flyer.node.active = false;
      item.node.active = true;
      item.updateAttr(buff);
      flash(item.effect);
    };
    tween(flyer.node).to(FLIGHT_SECONDS, { x, y }, 'sineIn').call(land).start();
  }

  private makeItem(slot: Node): ThreeKingDomsBattleBuffItem {
    const made = makeRow(this.selfBuffPrefab);
    // Hidden at first, since a new item must not appear in its slot before the copy lands.
    made.active = false;
    return slot.add(made).need(ThreeKingDomsBattleBuffItem);
  }
}
