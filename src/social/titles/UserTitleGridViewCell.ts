/*
 * Draws one title in the grid and selects it on a click. `onBindItem` stores the record that the
 * cell currently stands for, and `redraw` derives all marks from that record and the shared ids. A
 * click writes only to the shared data; the events that follow make the loaded cells redraw, so
 * the formerly selected cell loses its mark without knowing about the new one.
 */
import type { Node } from '#engine/node';
import type { Part } from '#engine/parts';
import type { ListRow } from '#engine/widgets/listRow';
import { BaseComponent } from '#framework/base/BaseComponent';
import { EventEnum } from '#framework/lists/EventEnum';
import { setNodeGray } from '#framework/util/looks';
import { pb } from '#protocol/pb';
import type { BaseButton } from '#ui/views/BaseButton';
import type { TitleFacts } from './TitleFacts';
import type { UserTitleItemData } from './UserTitleData';
import { UserTitleModule } from './UserTitleModule';

const { USER_TITLE_STATUS_LOCKED, USER_TITLE_STATUS_EXPIRED } = pb.USER_TITLE_STATUS;

export class UserTitleGridViewCell extends BaseComponent implements ListRow<UserTitleItemData> {
  facts!: Part<TitleFacts>;
  btn!: Part<BaseButton>;
  selectMark!: Part<Node>;
  usingMark!: Part<Node>;
  lockMark!: Part<Node>;
  outOfTimeMark!: Part<Node>;
  newMark!: Part<Node>;
  private title: UserTitleItemData | undefined;

  override onLoad(): void {
    this.btn.addClick(() => this.select());
    for (const event of [EventEnum.SELECT_CUR_TITLE_CHANGE, EventEnum.SELECT_ROLE_TITLE_CHANGE, EventEnum.USER_TITLE_NEW_CHANGE])
      this.addEvent(event, this.redraw);
  }
  onBindItem(_index: number, title: UserTitleItemData): void {
    this.title = title;
    this.facts.display(title.configId);
    this.redraw();
  }

  private select(): void {
    const { Data } = UserTitleModule.Instance;
    Data.selectId = this.title?.configId ?? 0;
    // Runs even if the title was selected already, in which case the line above emits nothing but
    // the new mark still has to go.
    Data.cancelNew(Data.selectId);
  }
  private redraw(): void {
    // Events can arrive before the first bind.
    if (!this.title) return;
    const { configId, state, owner, isNew } = this.title;
    const { selectId, curId } = UserTitleModule.Instance.Data;
    this.selectMark.active = configId === selectId;
    this.usingMark.active = configId === curId;
    this.lockMark.active = state === USER_TITLE_STATUS_LOCKED;
    this.outOfTimeMark.active = state === USER_TITLE_STATUS_EXPIRED;
    this.newMark.active = isNew;
    // Expired titles are grey as well as locked ones, since `owner` is false for both.
    setNodeGray(this.facts.badge.node, !owner);
  }
}
