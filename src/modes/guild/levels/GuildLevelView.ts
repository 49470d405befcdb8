/*
 * Pages through the privileges of the guild's levels and leads to the tasks that raise the level.
 * The field `level` is the page on display, not the guild's own level; showLevel sets it and
 * redraws arrows, title and list together. fill returns to the guild's own level when the page is
 * enabled and after an upgrade. The upgrade button first refreshes the task data, then opens the
 * task view, which reports a success back through onUpgraded.
 */
import type { Part } from '#engine/parts';
import type { SpriteFrame } from '#engine/picture';
import type { Label } from '#engine/widgets/label';
import type { ListRow } from '#engine/widgets/listRow';
import type { RichText } from '#engine/widgets/richText';
import type { Sprite } from '#engine/widgets/sprite';
import { BaseComponent } from '#framework/base/BaseComponent';
import { languages } from '#framework/text/languages';
import { setNodeGray } from '#framework/util/looks';
import type { pb } from '#protocol/pb';
import { onePress } from '#ui/helpers/onePress';
import { tell } from '#ui/helpers/tell';
import { RedDotEnum } from '#ui/lists/RedDotEnum';
import { RedDotModule } from '#ui/redDot/RedDotModule';
import type { BaseButton } from '#ui/views/BaseButton';
import { GameViewCtrl } from '#ui/views/GameViewCtrl';
import type { CommonListView } from '#ui/widgets/lists/CommonListView';
import type { RedDotItemView } from '#ui/widgets/redDots/RedDotItemView';
import { GuildModule } from '../GuildModule';

/** One privilege of a level. It is as high as its text. */
export class GuildLevelPrivilegeItem extends BaseComponent implements ListRow<pb.GuildPrivilege> {
  descTxt!: Part<RichText>;
  icon!: Part<Sprite>;
  /** The pictures by the kind of privilege, from 1. */
  icons!: Part<readonly SpriteFrame[]>;

  onBindItem(_index: number, privilege: pb.GuildPrivilege): void {
    this.descTxt.string = GuildModule.Instance.getPrivilegeDesc(privilege);
    // Kinds count from 1 and the array from 0, so kind 3 takes icons[2]. A kind without a picture
    // gives null.
    this.icon.frame = this.icons[privilege.PrivilegeType - 1] ?? null;
  }
}

/**
 * Needs full experience as well as a level below the maximum, and is false without guild data.
 */
function canLevelUp(): boolean {
  const guild = GuildModule.Instance;
  return !!guild.Data.GuildInfo?.ExpFull && guild.getMyGuildLevel() < guild.maxLevel;
}

/** The hall's page for the guild's levels. Shows the privileges of each level up to the next one, and opens the tasks for the next one. */
export class GuildLevelView extends BaseComponent {
  titleLbl!: Part<Label>;
  privilegeList!: Part<CommonListView<pb.GuildPrivilege>>;
  leftBtn!: Part<BaseButton>;
  rightBtn!: Part<BaseButton>;
  upgradeBtn!: Part<BaseButton>;
  redDot!: Part<RedDotItemView>;
  onUpgradedCB: (() => void) | undefined;
  private level = 1;

  override onLoad(): void {
    this.leftBtn.addClick(() => this.showLevel(this.level - 1));
    this.rightBtn.addClick(() => this.showLevel(this.level + 1));
    this.upgradeBtn.addClick(onePress(() => this.showTasks()));
    RedDotModule.Instance.bindingWithRedDotItemView(RedDotEnum.RED_DOT_TYPE_GUILD_UPGRADE, this.redDot);
  }
  override onEnable(): void {
    this.fill();
  }

  private fill(): void {
    // This sets only the look. showTasks makes its own check at the press, when the state may be
    // different.
    setNodeGray(this.upgradeBtn.node, !canLevelUp());
    this.showLevel(GuildModule.Instance.getMyGuildLevel());
  }
  private showLevel(level: number): void {
    const guild = GuildModule.Instance;
    this.level = level;
    this.leftBtn.node.active = level > 1;
    // The next level can be previewed, but nothing beyond it. At guild level 4 of 10 the arrow
    // shows on pages 1 to 4 and goes on page 5; at level 10 of 10 it goes on page 10.
    this.rightBtn.node.active = level < Math.min(guild.getMyGuildLevel() + 1, guild.maxLevel);
    this.titleLbl.string = `Lv.${level}`;
    this.privilegeList.setDataSource(guild.getGuildLevelConfig(level)?.Privileges);
  }
  private async showTasks(): Promise<void> {
    // Compares with false itself, so missing guild data gives no message and the next check ends
    // the method silently.
    if (GuildModule.Instance.Data.GuildInfo?.ExpFull === false) tell(languages.guild_level_exp_unfull);
    if (!canLevelUp()) return;
    await GuildModule.Instance.updateLevelTasksInfo();
    // The page may have gone while the task data was on its way, and then no view should open for
    // it.
    if (this.isValid) await GameViewCtrl.Instance.showGuildUpgradeTaskView(() => this.onUpgraded());
  }
  private onUpgraded(): void {
    if (!this.isValid) return;
    this.fill();
    this.onUpgradedCB?.();
  }
}
