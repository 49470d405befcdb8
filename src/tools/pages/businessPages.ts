/*
 * Builds the menu of business topics and the pages behind it. The menu is made from a table that
 * pairs each topic with a page class, and a click creates the page and opens it. Pages add their
 * items in start. Among them, the team page sends a request to the server, while the festival page
 * works on the client's views and a reward flag.
 */
import { Logger } from '#framework/log/Logger';
import { services } from '#framework/services';
import { PropModule } from '#items/props/PropModule';
import { RewardManager } from '#items/rewards/RewardManager';
import { GameNetService } from '#net/GameNetService';
import { PlayerModule } from '#player/PlayerModule';
import { pb } from '#protocol/pb';
import { ViewForms } from '#ui/lists/ViewForms';
import { GameUIManager } from '#ui/views/GameUIManager';
import { GameViewCtrl } from '#ui/views/GameViewCtrl';
import { GMIds, GMPageConfig, GmItemType, type IGMItemDropDownConfig } from '../panel/GMPageConfig';
import { type ButtonEntry, buttons, input, open, toggles } from './items';

const logger = new Logger('GMBusinessConfig');

const resources = [
  { name: '金币', id: pb.PROP_ID.PROP_ID_COIN },
  { name: '木头', id: pb.PROP_ID.PROP_ID_WOOD },
  { name: '蓝矿', id: pb.PROP_ID.PROP_ID_MINE },
];

export class GMBusinessPropConfig extends GMPageConfig {
  readonly Id = GMIds.BusinessProp;
  override readonly Title = '物品';

  override start(): void {
    const choice: IGMItemDropDownConfig = {
      ViewType: GmItemType.DROP_DOWN,
      DataSource: {
        dataList: resources.map(({ name, id }) => ({ key: String(id), name, select: false })),
        isButtonRefreshText: true,
        isUp: true,
        // The index is the position in the list of resources. It is only logged, so the choice has
        // no influence on the count fields.
        onClickCallback: index => logger.info(`选择第${index}项`),
      },
    };
    // Each resource gets a field that starts with the player's present count. The typed text is
    // turned into a number before it is passed on.
    const counts = resources.map(({ name, id }) =>
      input(
        name,
        () => PropModule.Instance.getConsumePropCount(id),
        count => this.changeItemCount(id, Number(count)),
      ),
    );
    this.List.push(...counts, choice);
  }
  /** Does nothing, since there is no request for it. */
  changeItemCount(_id: number, _count: number): void {}
}

export class GMBusinessTeamConfig extends GMPageConfig {
  readonly Id = GMIds.BusinessTeam;
  override readonly Title = '队伍';

  override start(): void {
    this.List.push(
      input(
        '队伍等级',
        () => services.TeamModule.Data.TeamLevel.Value,
        level => void this.updateTeamLevel(Number(level)),
      ),
    );
  }
  async updateTeamLevel(Level: number): Promise<void> {
    // Text that isn't a whole number ends here without a request: 'abc' becomes NaN and '1.5' has
    // a fraction. The sign and the size of the number aren't tested.
    if (!Number.isInteger(Level)) return;
    // The local level changes only after a reply with code 0. Without a reply, or with another
    // code, it stays as it was, so the client doesn't run ahead of the server.
    const reply = await GameNetService.Instance.sendMsg(new pb.GMSetTeamLevelReq({ RoleID: PlayerModule.Instance.Data.RoleID, Level }));
    // The reply has no level.
    if (reply?.Head?.Code === 0) services.TeamModule.syncTeamLevel(Level);
  }
}

export class GMBusinessDragonBoatConfig extends GMPageConfig {
  readonly Id = GMIds.DragonBoat;
  override readonly Title = '端午业务';

  override start(): void {
    // The panel is told to close as soon as the other view has been asked for, and neither call is
    // awaited.
    const openPacks = (): void => {
      void GameUIManager.Instance.showView(ViewForms.GroupBuyPackView);
      void GameViewCtrl.Instance.closeGMView();
    };
    // The flag sits on RewardManager and keeps its value after this page has closed.
    this.List.push(...buttons(['打开界面', openPacks]), toggles({ text: '获得新英雄', set: on => (RewardManager.GMNewHeroControl = on) }));
  }
}

/**
 * Returns a class and not a page, because the table of topics holds constructors. Such a page has
 * an id and a title but adds no items.
 */
const emptyPage = (id: keyof typeof GMIds, title: string): (new () => GMPageConfig) =>
  class extends GMPageConfig {
    readonly Id = id;
    override readonly Title = title;
  };
/**
 * These constants must come before the table below, which reads them while the module loads.
 */
export const GMBusinessHeroConfig = emptyPage(GMIds.BusinessHero, '英雄');
export const GMBusinessMapFunctionConfig = emptyPage(GMIds.BusinessMapFunction, '地图功能点');
export const GMBusinessPubConfig = emptyPage(GMIds.BusinessPub, '酒馆业务');
export const GMBusinessDaemonConfig = emptyPage(GMIds.BusinessDaemon, '守护兽业务');
/**
 * The arena's page uses the id BusinessEntrance.
 */
export const GMBusinessArenaConfig = emptyPage(GMIds.BusinessEntrance, '竞技场');

/** The topics' buttons. Those with `close` do nothing. */
const entries: readonly { name: string; clsName: new () => GMPageConfig; close?: boolean }[] = [
  { name: '物品', clsName: GMBusinessPropConfig },
  { name: '队伍', clsName: GMBusinessTeamConfig },
  { name: '英雄', clsName: GMBusinessHeroConfig, close: true },
  { name: '地图功能点', clsName: GMBusinessMapFunctionConfig, close: true },
  { name: '酒馆', clsName: GMBusinessPubConfig, close: true },
  { name: '守护兽', clsName: GMBusinessDaemonConfig, close: true },
  { name: '竞技场', clsName: GMBusinessArenaConfig, close: true },
  { name: '端午活动', clsName: GMBusinessDragonBoatConfig },
];

export class GMBusinessConfig extends GMPageConfig {
  readonly Id = GMIds.Business;
  override readonly Title = '业务模块';

  override start(): void {
    // The page is created inside the click, so each opening begins with a new object. Since start
    // only adds to the List, a shared page could collect its items twice.
    const lines = entries.map(({ name, clsName, close }): ButtonEntry => [name, close ? () => {} : () => open(new clsName())]);
    this.List.push(...buttons(...lines));
  }
}
