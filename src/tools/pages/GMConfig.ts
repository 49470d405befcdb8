/*
 * Builds the menu from which the other pages of the panel are opened, under a text with the ids,
 * version, environment and time. The same function makes this text at the start and at each
 * update, so the two can't differ in form. The page's init looks up a row by the Id that start
 * gave it, so it depends on the items having been created.
 */
import { GameTime } from '#framework/clock/GameTime';
import { Logger } from '#framework/log/Logger';
import { GameSetting } from '#framework/util/GameSetting';
import { GMBattleConfig } from '../battle/GMBattleConfig';
import { GMManager } from '../panel/GMManager';
import { GMIds, GMPageConfig, GmItemType, type IGMItemTextConfig } from '../panel/GMPageConfig';
import { type GMTextView, GMTwoButtonView } from '../panel/itemViews';
import { GMBusinessConfig } from './businessPages';
import { GMAccountConfig, idsText } from './GMAccountConfig';
import { GMDevelopConfig } from './GMDevelopConfig';
import { buttons, open, text } from './items';
import { GMSystemConfig } from './systemPages';

const logger = new Logger('GMConfig');

function gameInfo(): string {
  const setting = GameSetting.Instance;
  const build = `版本: 【<color=#22A65F>${setting.getFullVersion()}</color>】环境: 【<color=#0085FF>${setting.getEnvName()}</color>】`;
  return `${idsText()}\n${build}\n当前时间: ${new Date(GameTime.getGameTimeMS()).toLocaleString()}`;
}

/** The panel's first page. */
export class GMConfig extends GMPageConfig {
  readonly Id = GMIds.Main;
  override readonly Title = 'GM菜单';

  override start(): void {
    // The plain text item is extended with an Id and with the function that refreshes it.
    const info: IGMItemTextConfig = { ...text(gameInfo()), Id: GMIds.GameInfo, update: this.GameInfoInterval };
    // Five buttons make three rows, the last with 研发模块 alone. A sixth button would fill that row,
    // but a seventh would make a fourth row, which needs a name here and a place in the List
    // below.
    const [system, battle, develop] = buttons(
      ['系统模块', this.System],
      ['账号模块', this.Account],
      ['战场模块', this.Battle],
      ['业务模块', this.Business],
      ['研发模块', this.Develop],
    );
    // This Id is what init searches for.
    battle.Id = GMIds.Battle;
    develop.start = () => logger.info('研发模块创建完成');
    this.List.push(info, system, battle, { ViewType: GmItemType.CUTTING_LINE }, develop);
  }
  override init(): void {
    logger.info('生命周期演示 --- 全部初始化完成');
    // Both the row and its component may be absent, and then nothing is logged.
    const battle = GMManager.Instance.getGMChildView(GMIds.Battle)?.getComponent(GMTwoButtonView);
    if (battle) logger.info(`${battle.firstButtonText.string}-----gm节点树查找`);
  }

  /** Updates the information in every frame. */
  GameInfoInterval(view: GMTextView): void {
    view.text = gameInfo();
  }
  System(): void {
    open(new GMSystemConfig());
  }
  Account(): void {
    open(new GMAccountConfig());
  }
  Battle(): void {
    open(new GMBattleConfig());
  }
  Business(): void {
    open(new GMBusinessConfig());
  }
  Develop(): void {
    open(new GMDevelopConfig());
  }
}
