import type { EditBox } from '#engine/widgets/editBox';
import { QuickData, quickAccount } from '../quickSdk/QuickData';
import type { LoginCallback } from './BaseLoginModule';
import { WechatLoginModule } from './hostLoginModules';

/** The login for developers, who type their open id on the launch screen. */
export class DeveloperLoginModule extends WechatLoginModule {
  private editBox: Pick<EditBox, 'string' | 'node'> | undefined;

  set developEditBox(box: Pick<EditBox, 'string' | 'node'> | undefined) {
    this.editBox = box;
  }

  override startCorvelLogin(callback: LoginCallback): void {
    callback(this.Data.openID);
  }
  override saveOpenID(): void {
    const { editBox, Data } = this;
    if (editBox?.node.activeInHierarchy && editBox.string) Data.openID = editBox.string;
    super.saveOpenID();
    quickAccount.current = new QuickData({ uid: Data.openID, username: Data.openID });
  }
}
