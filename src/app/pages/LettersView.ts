/*
 * Builds a pop-up with three tabs, a list of letters and two buttons, and fills it with fixed
 * texts. The default export creates the nodes and hands them to `LettersView` as its fields, and
 * the view connects its handlers in `onLoad`. From then on, a tab change goes through `showTab`,
 * which gives the list new data, and each row shows one title.
 */
import type { Part } from '#engine/parts';
import type { Button } from '#engine/widgets/button';
import type { Label } from '#engine/widgets/label';
import type { ListView } from '#engine/widgets/listView';
import { BaseComponent } from '#framework/base/BaseComponent';
import { button } from '#kit/buttons';
import { popup, tabbed } from '#kit/frames';
import { list } from '#kit/lists';
import { attach, row, space } from '#kit/node';
import { label, sprite } from '#kit/show';
import { tabs } from '#kit/tabs';
import { view } from '#resources/Common/view';
import { BaseUIComponent } from '#ui/views/BaseUIComponent';
import { GameViewCtrl } from '#ui/views/GameViewCtrl';
import type { TabGroup } from '#ui/widgets/tabs/TabGroup';

/** How a window is written: title, three tabs, a list, two buttons. Components lie in `src/`, prefabs in `assets/resources/`. */
class LetterRow extends BaseComponent {
  title!: Part<Label>;
  onBindItem(_index: number, title: string): void {
    this.title.string = title;
  }
}
const letterRow = () => {
  const title = label('', { look: 'bold' });
  return attach(row({ h: 96, bg: 'card', gap: 16, pad: [0, 20] }, [sprite('icon/envelope/white', 56), title, space()]), LetterRow, {
    title,
  });
};

export class LettersView extends BaseUIComponent {
  group!: Part<TabGroup>;
  letters!: Part<ListView<string>>;
  claimBtn!: Part<Button>;
  deleteBtn!: Part<Button>;

  override onLoad(): void {
    this.group.onChanged = tab => this.showTab(tab);
    this.claimBtn.onClick(() => GameViewCtrl.Instance.showToast('已全部领取'));
    this.deleteBtn.onClick(() => GameViewCtrl.Instance.showConfirmPopup({ content: '删除已读邮件？', callback: () => this.showTab(2) }));
  }
  override onShow(): void {
    // Nothing else here fills the list on opening, so the first letters depend on the group
    // reporting this change to `onChanged`.
    this.group.SelectedIndex = 0;
  }
  private showTab(tab: number): void {
    // The order matches the tabs: 0 has three letters, 1 has two and 2 has none, so the callback
    // of the delete button empties the list. A fourth tab would need a fourth list.
    const letters = [['维护补偿', '七日登录奖励', '竞技场赛季结算'], ['公会周报', '好友的礼物'], []];
    this.letters.setDataSource(letters[tab]);
  }
}

export default () => {
  const pages = tabs(['系统', '好友', '公会']);
  const letters = list<string>(letterRow, { grow: 1, gap: 8 });
  const [deleteBtn, claimBtn] = [button('red', '删除已读'), button('gold', '全部领取')];
  const buttons = row({ justify: 'center', gap: 60 }, [deleteBtn, claimBtn]);
  const frame = popup('邮件', { h: 900 }, [tabbed(pages, {}, [letters, buttons])]);
  return view(frame, LettersView, { group: pages.group, letters, claimBtn, deleteBtn });
};
