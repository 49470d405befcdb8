import { backend } from '#engine/backend';
import type { Node } from '#engine/node';
import type { Part } from '#engine/parts';
import { SelectEvent } from '#engine/widgets/listRow';
import type { ListView } from '#engine/widgets/listView';
import { EventManager } from '#framework/bus/EventManager';
import { EventEnum } from '#framework/lists/EventEnum';
import type { pb } from '#protocol/pb';
import { BaseUIComponent } from '#ui/views/BaseUIComponent';
import { ServerListModule } from './ServerListModule';

declare module '#ui/lists/ViewFacade' {
  interface Views {
    ServerListView: ServerListView;
  }
}
declare module '#framework/bus/Events' {
  interface Events {
    [EventEnum.CHANGE_LAUNCH_CAMERA_PRIORITY]: [isListShown: boolean];
  }
}

/** The server list: regions on the left, the selected region's servers on the right. */
export class ServerListView extends BaseUIComponent {
  regionList!: Part<ListView<pb.RegionInfo>>;
  serverList!: Part<ListView<pb.GameServerItemInfo>>;
  userList!: Part<ListView<pb.UserServerItemInfo>>;
  /** Shown in place of the servers while they load. */
  loading!: Part<Node>;

  override onShow(): void {
    // Paints the first frames in one go, since the player can do nothing else meanwhile. The rows appear two frames after the view.
    this.schedule(() => backend.hurry(), 0, 2);
    EventManager.Instance.emit(EventEnum.CHANGE_LAUNCH_CAMERA_PRIORITY, true);
    ServerListModule.Instance.isNeedShowOnStartGame = false;
  }
  override onClose(): void {
    EventManager.Instance.emit(EventEnum.CHANGE_LAUNCH_CAMERA_PRIORITY, false);
  }
  override start(): void {
    super.start();
    this.serverList.node.active = this.userList.node.active = false;
    this.regionList.node.on(SelectEvent, (index: number) => void this.showRegion(index));
    this.regionList.setDataSource(ServerListModule.Instance.Data.RegionList);
    this.regionList.selectedId = 0;
  }

  private async showRegion(index: number): Promise<void> {
    const { Instance: servers } = ServerListModule;
    const { Data } = servers;
    const { RegionID } = Data.RegionList[index];
    const isOwn = Data.isUserRegion(RegionID);
    this.userList.node.active = isOwn;
    this.serverList.node.active = !isOwn;
    this.loading.active = false;
    if (isOwn) {
      if (!this.userList.numItems) this.userList.setDataSource(Data.UserServerList);
      this.userList.scrollTo(0);
      return;
    }
    this.showServers(RegionID);
    if (Data.getRegionServerList(RegionID)) return;
    this.loading.active = true;
    const hasLoaded = await (servers.fetchOf(RegionID) ?? servers.requestSeverList(RegionID));
    // Another region is selected now, or a second tap has already shown these servers. Showing them again would scroll the list to its top.
    if (!this.isRunning || !this.loading.active || this.regionList.selectedId !== index) return;
    this.loading.active = false;
    if (hasLoaded) this.showServers(RegionID);
  }
  private showServers(regionID: number): void {
    this.serverList.setDataSource(ServerListModule.Instance.Data.getRegionServerList(regionID) ?? []);
    this.serverList.scrollTo(0);
  }
}
