import type { EditBox } from '#engine/widgets/editBox';
import { StorageKey } from '#framework/lists/StorageKey';
import { StorageManager } from '#framework/storage/StorageManager';
import { QuickData, quickAccount } from '../quickSdk/QuickData';
import type { LoginCallback } from './BaseLoginModule';
import { WechatLoginModule } from './hostLoginModules';

/** The login for developers, who type their open id on the launch screen. */
export class DeveloperLoginModule extends WechatLoginModule {
  /** The id with which the login has begun; undefined before. */
  begunWith: { readonly openID: string; readonly isTyped: boolean } | undefined;
  private editBox: Pick<EditBox, 'string' | 'node'> | undefined;

  /** Begins with what was last typed, never with an account's id: a text in the box wins over the account that QuickSDK logs in. */
  set developEditBox(box: Pick<EditBox, 'string' | 'node'> | undefined) {
    this.editBox = box;
    if (box) box.string ||= StorageManager.Instance.get(StorageKey.TYPED_OPEN_ID) ?? '';
  }

  override startCorvelLogin(callback: LoginCallback): void {
    const { openID } = this.Data;
    this.begunWith = { openID, isTyped: openID === StorageManager.Instance.get(StorageKey.TYPED_OPEN_ID) };
    callback(openID);
  }
  override saveOpenID(): void {
    const { editBox, Data } = this;
    if (editBox?.node.activeInHierarchy) {
      StorageManager.Instance.set(StorageKey.TYPED_OPEN_ID, editBox.string);
      Data.openID = editBox.string || quickAccount.loggedIn || Data.openID;
    }
    super.saveOpenID();
    quickAccount.current = new QuickData({ uid: Data.openID, username: Data.openID });
  }
}
