import type { Node } from '#engine/node';
import type { Part } from '#engine/parts';
import type { ListView } from '#engine/widgets/listView';
import { EventEnum } from '#framework/lists/EventEnum';
import type { NoviceTarget } from '#tasks/core/NoviceTarget';
import { liftTopBar } from '#ui/helpers/liftTopBar';
import { NoviceStartPoint } from '#ui/menu/NoviceStartPoint';
import { BaseUIComponent } from '#ui/views/BaseUIComponent';
import type { TabGroup } from '#ui/widgets/tabs/TabGroup';
import type { ChallengeItemData } from './ChallengeItemData';
import type { ChallengeMainItemView } from './ChallengeMainItemView';
import { ChallengeModule } from './ChallengeModule';

declare module '#ui/lists/ViewFacade' {
  interface Views {
    ChallengeMainView: ChallengeMainView;
  }
}

/** The hub of the battle modes, with a card for each. */
export class ChallengeMainView extends BaseUIComponent implements NoviceTarget {
  listView!: Part<ListView<ChallengeItemData>>;
  tabGroup!: Part<TabGroup>;
  /** Decoration that fills the page below a single card. Hidden if there are more cards, as it would show through the gaps. */
  camp!: Part<Node>;

  override onShow(): void {
    liftTopBar(this, { hideMenu: true });
    this.addEvent(EventEnum.CHALLENGE_CLOSE_PANEL, this.close);
  }
  override async ask(): Promise<void> {
    const token = this.getCancelToken();
    const lists = await ChallengeModule.Instance.getChallengeItemDatas();
    if (token.isCancellationRequested) return;
    const show = (index: number): void => {
      this.listView.setDataSource(lists[index]);
      this.camp.active = lists[index].length < 2;
    };
    this.tabGroup.onChanged = show;
    if (this.tabGroup.SelectedIndex < 0) this.tabGroup.SelectedIndex = 0;
    else show(this.tabGroup.SelectedIndex);
    for (const [i, entries] of lists.entries()) this.tabGroup.activeButtons(entries.length > 0, i);
  }

  getNoviceStepNode(point: NoviceStartPoint, step: number): Node | undefined {
    return this.cardFor(point, step)?.node;
  }

  async noviceStepNodeClickFunction(point: NoviceStartPoint, step: number): Promise<void> {
    this.cardFor(point, step)?.onChallengeBtnClick();
  }

  /** The card that the novice guide points to: the trial tower's, which is the second. */
  private cardFor(point: NoviceStartPoint, step: number): ChallengeMainItemView | null {
    return point === NoviceStartPoint.NoviceGoToTrialTower && step === 2 ? this.listView.getItemByListId<ChallengeMainItemView>(1) : null;
  }
}
