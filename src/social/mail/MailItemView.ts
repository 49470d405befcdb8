/*
 * Draws one mail as a row of the list and opens it on a click. The look depends on whether the
 * mail still waits for the player, which showState works out anew after each binding and click.
 */
import type { Node } from '#engine/node';
import type { Part } from '#engine/parts';
import type { Label } from '#engine/widgets/label';
import type { ListRow } from '#engine/widgets/listRow';
import type { Sprite } from '#engine/widgets/sprite';
import { BaseComponent } from '#framework/base/BaseComponent';
import { ResourceConst } from '#framework/lists/ResourceConst';
import type { BaseButton } from '#ui/views/BaseButton';
import { GameViewCtrl } from '#ui/views/GameViewCtrl';
import type { MailData } from './MailData';
import { MailModule } from './MailModule';

/**
 * The icon value is a suffix: a mail with rewards shows mail_icon_02 while they wait and
 * mail_icon_02_2 once they are claimed.
 */
const looks = {
  waiting: { ground: 'panel_bg_03_02_gr2', icon: '', title: 0x4b3524, times: 0x5b6c77 },
  done: { ground: 'panel_bg_03_03_gr2', icon: '_2', title: 0x56524a, times: 0x495861 },
};

export class MailItemView extends BaseComponent implements ListRow<MailData> {
  bg!: Part<Sprite>;
  mailIcon!: Part<Sprite>;
  mailNode!: Part<BaseButton>;
  mailTitle!: Part<Label>;
  startTime!: Part<Label>;
  endTime!: Part<Label>;
  redDot!: Part<Node>;
  private mail!: MailData;

  override onLoad(): void {
    this.mailNode.addClick(() => {
      // Has to come before showState, which reads the stored mark. It also makes the module check
      // its red dots.
      MailModule.Instance.setMarkRead([this.mail]);
      this.showState();
      void GameViewCtrl.Instance.showMailContentView(this.mail);
    });
  }
  onBindItem(_index: number, mail: MailData): void {
    this.mail = mail;
    this.mailTitle.string = mail.getTitle(15);
    this.startTime.string = mail.getSendTimeFormat();
    this.endTime.string = mail.getEndTimeFormat();
    this.showState();
  }

  private showState(): void {
    const hasRewards = this.mail.getMailHasRewardState();
    // Reading isn't enough for a mail with unclaimed rewards: it waits until they are claimed. A
    // mail without rewards waits until it is read.
    const waits = hasRewards ? this.mail.canClaim() : !this.mail.getReadState();
    const { ground, icon, title, times } = waits ? looks.waiting : looks.done;
    void this.setSpriteFrame(this.bg, `Common/Textures/UI/${ground}`);
    void this.setSpriteFrame(this.mailIcon, `${ResourceConst.MAIL_VIEW_PATH}mail_icon_${hasRewards ? '02' : '01'}${icon}`);
    this.mailTitle.colour = title;
    this.startTime.colour = this.endTime.colour = times;
    this.redDot.active = waits;
  }
}
