/*
 * Writes the two parts of a player's record into two labels and copies the player's ids on
 * request. The record shown last is kept in a field, because the copy buttons are pressed later
 * and read from it.
 */
import type { Part } from '#engine/parts';
import type { Button } from '#engine/widgets/button';
import type { Label } from '#engine/widgets/label';
import { PlatformUtility } from '#platform/hosts/PlatformUtility';
import type { pb } from '#protocol/pb';
import { BaseUIComponent } from '#ui/views/BaseUIComponent';
import { GameViewCtrl } from '#ui/views/GameViewCtrl';

declare module '#ui/lists/ViewFacade' {
  interface Views {
    DevPlayerInfoView: DevPlayerInfoView;
  }
}

/**
 * Builds one line for each caption, in the order of the given object. The caption 等级 for a Level
 * of 12 gives 等级: [ 12 ]. The type of the fields lets the compiler refuse names that the message
 * doesn't have.
 */
function fieldsText<Info>(info: Info | null | undefined, fields: Readonly<Record<string, keyof Info>>): string {
  if (!info) return '获取不到信息';
  return Object.entries(fields).reduce((text, [name, field]) => `${text}${name}: [ ${info[field]} ]\n`, '');
}

/** Shows operators another player's account and payments. */
export class DevPlayerInfoView extends BaseUIComponent {
  leftLabel!: Part<Label>;
  rightLabel!: Part<Label>;
  uidButton!: Part<Button>;
  roleidButton!: Part<Button>;
  closeButton!: Part<Button>;
  private info: pb.RichUserInfo | undefined;

  override onLoad(): void {
    // Handlers are added on loading and not in onShow, so showing another player doesn't add them
    // a second time.
    this.uidButton.onClick(() => this.copy('UID'));
    this.roleidButton.onClick(() => this.copy('RoleID'));
    this.closeButton.onClick(this.close, this);
  }
  override onShow(info?: pb.RichUserInfo): void {
    // Stored even when undefined, so that the buttons can't copy the ids of the player shown
    // before.
    this.info = info;
    this.leftLabel.string = fieldsText(info?.BriefUserInfo, {
      玩家名: 'Name',
      UID: 'UID',
      RoleID: 'RoleID',
      等级: 'Level',
      VIP等级: 'VIPLevel',
      服务器ID: 'ServerID',
      服务器区ID: 'RegionID',
      服务器组ID: 'SrvGroupID',
    });
    this.rightLabel.string = fieldsText(info?.UserPaymentInfo, {
      总付费金额: 'TotalPaymentAmount',
      总付费次数: 'TotalPaymentTimes',
      最高单笔付费金额: 'MaxPaymentAmount',
      最后一次的付费时间: 'LastPaymentTimeStamp',
      最近30天付费总额: 'LastMonthPaymentAmount',
      '最近30天最⾼单笔付费金额': 'LastMonthMaxPaymentAmount',
      最近一个月付费次数: 'LastMonthPaymentTimes',
    });
  }

  private copy(field: 'UID' | 'RoleID'): void {
    const value = this.info?.BriefUserInfo?.[field];
    // The string '0' counts as true in JavaScript and needs its own test. A missing record, an
    // empty id and '0' leave the clipboard alone and show the failure hint.
    const isKnown = !!value && value !== '0';
    if (isKnown) PlatformUtility.copyTxt(value);
    void GameViewCtrl.Instance.showDevHint(isKnown ? `${field} Copy成功` : '数据异常无法Copy');
  }
}
