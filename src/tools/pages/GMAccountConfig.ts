/*
 * Builds the page about the current account, with its ids, buttons to copy them and a field for
 * the stored account id. The ids come from PlayerModule at the time of use, so the page keeps no
 * copy of them.
 */
import { StorageKey } from '#framework/lists/StorageKey';
import { Logger } from '#framework/log/Logger';
import { StorageManager } from '#framework/storage/StorageManager';
import { PlatformUtility } from '#platform/hosts/PlatformUtility';
import { PlayerModule } from '#player/PlayerModule';
import { GMIds, GMPageConfig } from '../panel/GMPageConfig';
import { buttons, input, text } from './items';

const logger = new Logger('GMAccountConfig');

export function idsText(): string {
  const { RoleID, UID } = PlayerModule.Instance.Data;
  return `RoleID:<color=#FF0000>${RoleID}</color>, UID:<color=#D6FF00>${UID}</color>`;
}

export class GMAccountConfig extends GMPageConfig {
  readonly Id = GMIds.Account;
  override readonly Title = '帐号模块';

  override start(): void {
    // The methods are handed over without their object, which works because none of them uses
    // this.
    this.List.push(
      text(idsText()),
      ...buttons(['复制RoleID', this.copyRoleID], ['复制UID', this.copyUID]),
      input('开发OpenID', () => StorageManager.Instance.get(StorageKey.OPEN_ID), this.modifiedOpenID, '请输入...(仅限开发模式)'),
    );
  }
  copyRoleID(): void {
    logger.info('copyRoleID');
    PlatformUtility.copyTxt(PlayerModule.Instance.Data.RoleID);
  }
  copyUID(): void {
    logger.info('copyUID');
    PlatformUtility.copyTxt(PlayerModule.Instance.Data.UID);
  }
  /** Changes the account id that the developers' login uses at the next start. */
  modifiedOpenID(openID: string): void {
    // An empty entry changes nothing. Otherwise both keys get the same value, so that they can't
    // disagree.
    if (openID) for (const key of [StorageKey.OPEN_ID, StorageKey.TYPED_OPEN_ID]) StorageManager.Instance.set(key, openID);
  }
}
