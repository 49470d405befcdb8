/*
 * Fills a popup that sets a guild's former level beside its new one and lists what the new level
 * brings. The caller passes in both levels, while GuildModule supplies the guild's name, logo and
 * privilege texts. onShow recolours the texts and hands them to the list, whose rows then receive
 * them one by one through onBindItem.
 */
import type { ClipAnimation } from '#engine/animation/clipAnimation';
import type { Node } from '#engine/node';
import type { Part } from '#engine/parts';
import type { Label } from '#engine/widgets/label';
import type { ListRow } from '#engine/widgets/listRow';
import type { RichText } from '#engine/widgets/richText';
import { BaseComponent } from '#framework/base/BaseComponent';
import { BaseUIComponent } from '#ui/views/BaseUIComponent';
import type { CommonListView } from '#ui/widgets/lists/CommonListView';
import { GuildModule } from '../GuildModule';
import type { GuildLogoItemView } from '../logo/GuildLogoItemView';

declare module '#ui/lists/ViewFacade' {
  interface Views {
    GuildLevelUpgradedView: GuildLevelUpgradedView;
  }
}

/** Replaces the colours in a privilege's text, which are made for a light background. */
const recolourForDark = (line: string): string =>
  `<outline color=black width=2>${line.replace('#4F5E68', '#FFFFFF').replace('#EC4C48', '#24C953')}</outline>`;

/** Tells that the guild has reached a new level. */
export class GuildLevelUpgradedView extends BaseUIComponent {
  showAnimation!: Part<ClipAnimation>;
  logoItemView!: Part<GuildLogoItemView>;
  guildName!: Part<Label>;
  beforeLevel!: Part<Label>;
  newLevel!: Part<Label>;
  privilegeListView!: Part<CommonListView<string>>;
  emptyNode!: Part<Node>;

  override onShow(oldLevel: number, newLevel: number): void {
    const { Data } = GuildModule.Instance;
    const lines = GuildModule.Instance.getPrivilegeLines(newLevel);
    this.showAnimation.play('GuildLevelUpgradeView_appear');
    // Without guild data both IDs are 0, which GuildLogoItemView.change takes as "keep what is
    // there".
    this.logoItemView.change(Data.GuildInfo?.StyleResID ?? 0, Data.GuildInfo?.EmblemResID ?? 0);
    this.guildName.string = Data.GuildInfo?.GuildName ?? '';
    this.beforeLevel.string = `Lv.${oldLevel}`;
    this.newLevel.string = `Lv.${newLevel}`;
    // The empty note and the list exclude each other: no lines show the note, one line or more
    // shows the list.
    this.emptyNode.active = lines.length === 0;
    this.privilegeListView.node.active = lines.length > 0;
    this.privilegeListView.setDataSource(lines.map(recolourForDark));
  }
}

export class GuildLevelUpgradedItem extends BaseComponent implements ListRow<string> {
  desc!: Part<RichText>;
  bgNode!: Part<Node>;

  onBindItem(index: number, line: string): void {
    // Gives every other row a background, starting with the first: indexes 0, 2 and 4 have it, 1
    // and 3 don't.
    this.bgNode.active = index % 2 === 0;
    this.desc.string = line;
  }
}
