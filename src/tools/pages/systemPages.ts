/*
 * Builds the system page and the page of server environments that it opens. The environment
 * buttons all end in SetEnv, which checks the platform, changes the setting and shows a hint with
 * the old and new names that asks for a restart.
 */
import { GameSetting } from '#framework/util/GameSetting';
import { ServerListModule } from '#launch/servers/ServerListModule';
import { hostObject } from '#platform/hosts/MiniGamePlatform';
import { APP_ENV } from '#settings/APP_ENV';
import { GamePlatform } from '#settings/GamePlatform';
import { isOverseas } from '#settings/runtime';
import { GameViewCtrl } from '#ui/views/GameViewCtrl';
import { GMIds, GMPageConfig } from '../panel/GMPageConfig';
import { buttons, open, text } from './items';

export class GMSystemConfig extends GMPageConfig {
  readonly Id = GMIds.System;
  override readonly Title = '系统模块';

  override start(): void {
    this.List.push(...buttons(['网络环境', this.Env], ['切换服务器', this.ChangeServer]));
  }
  Env(): void {
    open(new GMEnvConfig());
  }
  ChangeServer(): void {
    ServerListModule.Instance.changeServerAndRestartGame();
  }
}

/** The page on which developers choose the server environment for the next start. */
export class GMEnvConfig extends GMPageConfig {
  readonly Id = GMIds.Env;
  override readonly Title = '网络环境';

  /**
   * These are arrow functions because the buttons call them without an object, and SetEnv has to
   * be found through this.
   */
  readonly EnvDev = (): void => this.SetEnv(APP_ENV.DEVELOP);
  readonly EnvTest = (): void => this.SetEnv(APP_ENV.TEST);
  readonly EnvBeta = (): void => this.SetEnv(APP_ENV.BETA);
  readonly EnvReview = (): void => this.SetEnv(APP_ENV.REVIEW);
  readonly EnvRelease = (): void => this.SetEnv(APP_ENV.RELEASE);

  override start(): void {
    const items = [
      text(`当前环境: 【<color=#0085FF>${GameSetting.Instance.getEnvName()}</color>】`),
      ...buttons(
        ['开放环境', this.EnvDev],
        ['测试环境', this.EnvTest],
        ['预发布环境', this.EnvBeta],
        ['审核环境', this.EnvReview],
        ['生产环境', this.EnvRelease],
      ),
    ];
    // The text and the three rows of buttons all get the same Id, so it doesn't single out one of
    // them.
    this.List.push(...items.map(item => ({ ...item, Id: 'EnvInfo' })));
  }
  SetEnv(env: APP_ENV): void {
    // One of the three conditions is enough. If none holds, a hint is shown and the setting stays
    // unchanged.
    if (!(hostObject('wx') || isOverseas() || GamePlatform.isInternalPlatform())) {
      void GameViewCtrl.Instance.showDevHint('非微信版本，请使用其他方式进行环境切换');
      return;
    }
    const setting = GameSetting.Instance;
    // The old name has to be read before setEnv, or the hint would have nothing to compare the new
    // one with.
    const former = setting.getEnvName();
    setting.setEnv(env);
    void GameViewCtrl.Instance.showDevHint('设置成功.', former, ' >> ', setting.getEnvName(), '\n<color=#FF0000>请重启!!!</color>】');
  }
}
