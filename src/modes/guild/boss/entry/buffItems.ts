/*
 * Draws a buff in two forms: a badge for one that the player has, which lists its effects on a
 * tap, and a row that sells or raises one. Both build on a base that shows the icon and level and
 * turns the attributes into texts for later use. The row remembers the offer it was last bound to,
 * and its button buys that one. After a purchase it doesn't redraw itself but emits an event, on
 * which the lobby and the shop view refresh their lists.
 */
import { AttributeUtility } from '#battle/units/attributes/AttributeUtility';
import type { Node } from '#engine/node';
import type { Part } from '#engine/parts';
import type { SpriteFrame } from '#engine/picture';
import type { Label } from '#engine/widgets/label';
import type { Sprite } from '#engine/widgets/sprite';
import { EventManager } from '#framework/bus/EventManager';
import { EventEnum } from '#framework/lists/EventEnum';
import { Formatter } from '#framework/text/Formatter';
import { languages } from '#framework/text/languages';
import { setBtnNodeGray } from '#framework/util/looks';
import { AttrBadge } from '#modes/lobby/EnemyAttrs';
import { pb } from '#protocol/pb';
import { tell } from '#ui/helpers/tell';
import type { BaseButton } from '#ui/views/BaseButton';
import { GameViewCtrl } from '#ui/views/GameViewCtrl';
import { COLOR_4F5E68, WHITE_COLOR } from '#ui/widgets/looks/ColorConst';
import type { CommonCostItem } from '#ui/widgets/props/CommonCostItem';
import type { GuildBossBuffBuyData, GuildBossHeroBuffItemData } from '../data/buffs';
import { GuildBossModule } from '../GuildBossModule';

const Status = pb.GUILD_BOSS_BUY_BUFF_STATUS_TYPE;

/** The icon of a buff's first attribute, with the buff's level. */
class BuffBadge extends AttrBadge {
  levelText!: Part<Label>;
  /** The name and value of each attribute. */
  protected bonuses: readonly (readonly [name: string, value: string])[] = [];

  protected showBuff({ BuffAttrInfos, BuffLevel }: GuildBossHeroBuffItemData): void {
    // A buff without attributes leaves the icon as it was; its level and its empty list of bonuses
    // are still set.
    if (BuffAttrInfos.length) this.showType(BuffAttrInfos[0].AttrType);
    this.levelText.string = languages.level_txt + BuffLevel;
    this.bonuses = BuffAttrInfos.map(({ AttrType, Value }) => [
      AttributeUtility.getAttrLabel(AttrType),
      AttributeUtility.getAttrValueText(AttrType, Value),
    ]);
  }
}

/** A buff that the player has. A tap shows its effects. */
export class GuildBossBuffAttrItem extends BuffBadge {
  clickBtn!: Part<BaseButton>;

  override onLoad(): void {
    this.clickBtn.addClick(() => {
      // Built at the tap rather than in init, so the tip matches the buff that the item shows now,
      // even after reuse.
      const lines = this.bonuses.map(bonus => Formatter.formatText(languages.three_kingdoms_team_attr_tip, ...bonus));
      void GameViewCtrl.Instance.showCommonTipView({
        tittle: '',
        desc: lines.join('<b><color=#5B6C77>、</color></b>'),
        clickNode: this.node,
      });
    });
  }

  init(buff: GuildBossHeroBuffItemData): void {
    this.showBuff(buff);
  }
}

/** A buff that can be bought or raised. */
export class GuildBossBuffInfoItem extends BuffBadge {
  buffDescText!: Part<Label>;
  /** The look of the description for a buff that is held. */
  heldLook!: Part<Label['look']>;
  /** The look of the description for a buff that isn't held yet. */
  offeredLook!: Part<Label['look']>;
  bgNode!: Part<Node>;
  lockNode!: Part<Node>;
  maxLevelNode!: Part<Node>;
  addNode!: Part<Node>;
  addBtn!: Part<BaseButton>;
  addBtnText!: Part<Label>;
  addBtnImage!: Part<Sprite>;
  addSpriteFrame!: Part<SpriteFrame>;
  upgradeSpriteFrame!: Part<SpriteFrame>;
  costItem!: Part<CommonCostItem>;
  private offer: GuildBossBuffBuyData | undefined;

  override onLoad(): void {
    this.addBtn.addClick(() => void this.buy());
  }

  onBindItem(index: number, offer: GuildBossBuffBuyData): void {
    const isHeld = offer.BuffItemData.BuffLevel > 0;
    this.offer = offer;
    // Every second row gets a background: index 0 has none, index 1 has one.
    this.bgNode.active = index % 2 === 1;
    // Must come before the description, which is made from the bonuses set here.
    this.showBuff(offer.BuffItemData);
    this.levelText.node.active = isHeld;
    // One line per attribute: the name HP with the value 50 gives "HP +50".
    this.buffDescText.string = this.bonuses.map(([name, value]) => `${name} +${value}`).join('\n');
    this.buffDescText.colour = isHeld ? WHITE_COLOR : COLOR_4F5E68;
    this.buffDescText.look = isHeld ? this.heldLook : this.offeredLook;
    this.addBtnText.string = isHeld ? languages.guild_boss_upgrade : languages.guild_boss_add;
    this.addBtnImage.frame = isHeld ? this.upgradeSpriteFrame : this.addSpriteFrame;
    this.costItem.init(offer.Cost, false);
    // The initial status leaves the three nodes below untouched. Any other status sets them all
    // and shows at most one.
    if (offer.Status === Status.GUILD_BOSS_BUY_BUFF_STATUS_INIT) return;
    this.addNode.active = offer.Status === Status.GUILD_BOSS_BUY_BUFF_STATUS_CAN;
    this.lockNode.active = offer.Status === Status.GUILD_BOSS_BUY_BUFF_STATUS_NO;
    this.maxLevelNode.active = offer.Status === Status.GUILD_BOSS_BUY_BUFF_STATUS_MAX_LEVEL;
  }

  private async buy(): Promise<void> {
    if (!this.offer || !this.costItem.isEnough()) return;
    // Copied before the wait, because the row can be bound to another offer meanwhile. The message
    // below also needs the level from before the purchase: 0 means the buff was added, while a
    // level of 1 or more means it was upgraded.
    const { BuffID, BuffLevel, BuffTypeID } = this.offer.BuffItemData;
    setBtnNodeGray(this.addBtn, true);
    const isBought = await GuildBossModule.Instance.buyGuildBossHeroBuff(BuffID, BuffLevel, BuffTypeID);
    tell(languages[`guild_boss_${BuffLevel > 0 ? 'upgrade' : 'add'}_${isBought ? 'success' : 'failed'}`]);
    // Only the button depends on the row still existing. The message and the event go out
    // regardless, since other views listen for the purchase.
    if (this.isValid) setBtnNodeGray(this.addBtn, false);
    if (isBought) EventManager.Instance.emit(EventEnum.GUILD_BOSS_BUY_BUFF_SUCCESS);
  }
}
