/*
 * Shows the title list, the equipped title and a preview of the selected one, and lets the player
 * put titles on or off. The view keeps no state of its own: it reads the ids and records from the
 * module's data and redraws on events. `display` redraws everything and resets the selection to
 * the equipped title, while `showSelected` redraws just the parts that depend on the selection.
 * Replies to requests reach the view through those same events.
 */
import type { Node } from '#engine/node';
import type { Part } from '#engine/parts';
import type { Label } from '#engine/widgets/label';
import { EventEnum } from '#framework/lists/EventEnum';
import { Formatter } from '#framework/text/Formatter';
import { languages } from '#framework/text/languages';
import { setBtnNodeGray } from '#framework/util/looks';
import { PlayerModule } from '#player/PlayerModule';
import { onePress } from '#ui/helpers/onePress';
import { RedDotEnum } from '#ui/lists/RedDotEnum';
import { RedDotModule } from '#ui/redDot/RedDotModule';
import type { BaseButton } from '#ui/views/BaseButton';
import { BaseUIComponent } from '#ui/views/BaseUIComponent';
import type { CommonListView } from '#ui/widgets/lists/CommonListView';
import type { CommonHeadIcon } from '#ui/widgets/props/CommonHeadIcon';
import type { TitleFacts } from './TitleFacts';
import type { UserTitleItemData } from './UserTitleData';
import { UserTitleModule } from './UserTitleModule';
import type { UserTitleSelectInfo } from './UserTitleSelectInfo';

declare module '#ui/lists/ViewFacade' {
  interface Views {
    UserTitleView: UserTitleView;
  }
}

/** Lists all titles, the player's own first. Shows the selected one on the player's portrait. */
export class UserTitleView extends BaseUIComponent {
  list!: Part<CommonListView<UserTitleItemData>>;
  worn!: Part<TitleFacts>;
  noTitleNode!: Part<Node>;
  selectInfo!: Part<UserTitleSelectInfo>;
  noSelectNode!: Part<Node>;
  wearBtn!: Part<BaseButton>;
  wearText!: Part<Label>;
  countLabel!: Part<Label>;
  head!: Part<CommonHeadIcon>;

  override onLoad(): void {
    const module = UserTitleModule.Instance;
    this.head.needShowTitle = true;
    this.head.setHeadIconClickEnable(false);
    if (this.head.titleInfo) this.head.titleInfo.needShowTips = false;
    // The choice is made at the time of the press, from the ids as they are then.
    this.wearBtn.addClick(onePress(() => (module.Data.selectId === module.Data.curId ? module.putOffReq() : module.putOnReq())));
    this.addEvent(EventEnum.SELECT_ROLE_TITLE_CHANGE, this.showSelected);
    this.addEvent(EventEnum.SELECT_CUR_TITLE_CHANGE, this.display);
    this.addEvent(EventEnum.USER_TITLE_DATA_FRESH, this.display);
  }
  override ask(): unknown {
    // The result isn't used here; `USER_TITLE_DATA_FRESH` triggers the redraw once the records are
    // updated.
    return UserTitleModule.Instance.getUserTitleDataInfoReq();
  }
  override onShow(): void {
    // Draws the data already held, so the view has content before a reply comes.
    this.display();
    RedDotModule.Instance.cleanRedDot(RedDotEnum.RED_DOT_TYPE_USER_TITLE_UNLOCK);
  }
  override onClose(): void {
    RedDotModule.Instance.cleanRedDot(RedDotEnum.RED_DOT_TYPE_USER_TITLE);
  }

  private display(): void {
    const { Data, userTitleList: titles } = UserTitleModule.Instance;
    // Emits the selection event if the selection differs, which already runs `showSelected` once.
    Data.selectId = Data.curId;
    // Sorting in place is harmless because `userTitleList` builds a new array on each read. If
    // only `b` is owned, 1 - 0 = 1 puts it first; if both or neither are, the difference is 0 and
    // the lower id comes first.
    this.list.setDataSource(titles.sort((a, b) => Number(b.owner) - Number(a.owner) || a.configId - b.configId));
    this.noTitleNode.active = !Data.curId;
    this.worn.node.active = !!Data.curId;
    if (Data.curId) this.worn.display(Data.curId);
    this.countLabel.string = Formatter.formatText(languages.user_title_count, Data.hasCount, titles.length);
    // Needed even after the assignment to `selectId`, which emits nothing if the value stays the
    // same.
    this.showSelected();
  }
  private showSelected(): void {
    const { selectId, curId, titleMap } = UserTitleModule.Instance.Data;
    const { Avatar, AvatarUrl, AvatarFrameId } = PlayerModule.Instance.Data;
    // Uses the selected title, not the equipped one, so titles that the player doesn't have can be
    // previewed too.
    this.head.showAvatar(Avatar, AvatarUrl, AvatarFrameId, selectId);
    this.noSelectNode.active = !selectId;
    this.selectInfo.node.active = !!selectId;
    if (selectId) this.selectInfo.display(selectId);
    // With nothing selected there is no record, so the button is disabled.
    const isOwned = titleMap.get(selectId)?.owner ?? false;
    // Without the first test, 0 would equal 0 and the button would offer to take off a title when
    // there is none.
    this.wearText.string = selectId && selectId === curId ? languages.user_title_putoff : languages.user_title_puton;
    setBtnNodeGray(this.wearBtn, !isOwned);
    this.wearBtn.interactable = isOwned;
  }
}
