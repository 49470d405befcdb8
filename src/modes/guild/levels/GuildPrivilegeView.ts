/*
 * Lists the guild levels with their privileges and marks those that the guild has reached. The
 * list holds bare level numbers; each row looks up its texts and the guild's level in GuildModule
 * when it is bound. A row therefore shows the state at that moment and changes only when it is
 * bound again.
 */
import type { Node } from '#engine/node';
import type { Part } from '#engine/parts';
import type { Label } from '#engine/widgets/label';
import type { ListRow } from '#engine/widgets/listRow';
import type { RichText } from '#engine/widgets/richText';
import { BaseComponent } from '#framework/base/BaseComponent';
import { idsFrom } from '#map/MapConst';
import { BaseUIComponent } from '#ui/views/BaseUIComponent';
import type { CommonListView } from '#ui/widgets/lists/CommonListView';
import { GuildModule } from '../GuildModule';

declare module '#ui/lists/ViewFacade' {
  interface Views {
    GuildPrivilegeView: GuildPrivilegeView;
  }
}

/** Shows the privileges of all levels at a glance. */
export class GuildPrivilegeView extends BaseUIComponent {
  guildLabel!: Part<Label>;
  levelLabel!: Part<Label>;
  /** One row for each level. */
  privilegeList!: Part<CommonListView<number>>;

  override onShow(): void {
    const guild = GuildModule.Instance;
    this.guildLabel.string = guild.Data.GuildInfo?.GuildName ?? '';
    this.levelLabel.string = `Lv.${guild.getMyGuildLevel()}`;
    this.privilegeList.setDataSource(idsFrom(1, guild.maxLevel));
  }
}

export class GuildPrivilegeItemView extends BaseComponent implements ListRow<number> {
  levelLabel!: Part<Label>;
  descLabel!: Part<RichText>;
  lockImage!: Part<Node>;
  tickImage!: Part<Node>;

  onBindItem(_index: number, level: number): void {
    // The present level counts as reached: at guild level 3, rows 1 to 3 show the tick and row 4
    // shows the lock.
    const isReached = level <= GuildModule.Instance.getMyGuildLevel();
    this.levelLabel.string = `Lv${level}`;
    // All privileges of a level share one text, a line for each. A level without privileges gives
    // an empty text.
    this.descLabel.string = GuildModule.Instance.getPrivilegeLines(level).join('\n');
    this.lockImage.active = !isReached;
    this.tickImage.active = isReached;
  }
}
