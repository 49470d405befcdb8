/*
 * Fills the rows of the server list: regions, servers, and servers with a role of the account.
 * `onBindItem` gives a row its record. The base row of the servers stores it in `server`, where
 * `byState` and the tap handler find it, so subclasses must call `super.onBindItem` before they
 * use `byState`.
 */
import type { Node } from '#engine/node';
import type { Part } from '#engine/parts';
import type { SpriteFrame } from '#engine/picture';
import type { Button } from '#engine/widgets/button';
import type { Label } from '#engine/widgets/label';
import type { Sprite } from '#engine/widgets/sprite';
import { BaseComponent } from '#framework/base/BaseComponent';
import { Formatter } from '#framework/text/Formatter';
import { languages } from '#framework/text/languages';
import type { pb } from '#protocol/pb';
import type { ServerRecord } from './ServerListData';
import { ServerListModule } from './ServerListModule';

/** A region in the list to the left of the servers. */
export class ServerRegionItemView extends BaseComponent {
  nameLabel!: Part<Label>;
  btn!: Part<Button>;
  /** The highlight of the selected region. */
  selected!: Part<Node>;

  onBindItem(_index: number, region: pb.RegionInfo): void {
    this.nameLabel.string = region.RegionName;
  }
  onSelectItem(isSelected: boolean): void {
    this.btn.interactable = !isSelected;
    this.selected.active = isSelected;
  }
}

/** A row with a server's name and state. A tap selects the server. */
abstract class ServerEntryView<S extends ServerRecord> extends BaseComponent {
  nameLabel!: Part<Label>;
  tag!: Part<Sprite>;
  tagLabel!: Part<Label>;
  /** The tag's pictures by server state, beginning with state 1. */
  tagFrames!: Part<readonly SpriteFrame[]>;
  btn!: Part<Button>;
  protected server!: S;

  override onLoad(): void {
    // Reads `server` at the tap, so a row that has been bound again selects its current record.
    this.addButtonEvent(this.btn.node, () => ServerListModule.Instance.onSelectedServer(this.server));
  }
  onBindItem(_index: number, server: S): void {
    this.server = server;
    this.nameLabel.string = ServerListModule.Instance.getServerName(server);
    this.tag.frame = this.byState(this.tagFrames);
    // State 0 takes the text of state 1, in line with the picture that `byState` falls back to.
    this.tagLabel.string = languages[`server_status_${server.ServerStatus || 1}`];
  }
  /**
   * State 2 gives `pictures[1]`. State 0 looks up index -1, finds nothing and gets the first
   * picture, as does a state beyond the last one.
   */
  protected byState<T>(pictures: readonly T[]): T {
    return pictures[this.server.ServerStatus - 1] ?? pictures[0];
  }
}

export class ServerItemView extends ServerEntryView<pb.GameServerItemInfo> {
  status!: Part<Sprite>;
  statusFrames!: Part<readonly SpriteFrame[]>;

  override onBindItem(index: number, server: pb.GameServerItemInfo): void {
    super.onBindItem(index, server);
    this.status.frame = this.byState(this.statusFrames);
  }
}

const defaultAvatar = 82001;

/** A server on which the account has a role, shown with the role. */
export class ServerUserItemView extends ServerEntryView<pb.UserServerItemInfo> {
  roleLabel!: Part<Label>;
  levelLabel!: Part<Label>;
  avatar!: Part<Sprite>;

  override onBindItem(index: number, server: pb.UserServerItemInfo): void {
    super.onBindItem(index, server);
    this.roleLabel.string = server.Name;
    this.levelLabel.string = Formatter.formatText(languages.server_user_level, server.Level);
    // Not awaited: the texts are there at once, and the picture follows.
    void this.showAvatar(server.AvatarID || defaultAvatar);
  }
  private async showAvatar(id: number): Promise<void> {
    // Hidden while loading, so a row that is bound again doesn't show the previous role's avatar.
    // It stays hidden if no picture could be set.
    this.avatar.node.active = false;
    const isShown = await this.setSpriteFrame(this.avatar, `System/UI/HeroIcon/${id}`);
    if (isShown) this.avatar.node.active = true;
  }
}
