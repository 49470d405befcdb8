/*
 * Shows the training tree, scrolls it to the player's progress and keeps the counters and the hint
 * up to date. After onShow(), the first ask() that gets its levels fills the list and scrolls it
 * with input blocked; later ones only refresh it. While a learned node plays its effect,
 * TRAINING_LOCK_CLICK raises the blocker, and TRAINING_UPGRADE_SUCC lowers it again and refreshes
 * the tree. The tutorial finds and clicks its nodes through nodeFor().
 */
import type { Node } from '#engine/node';
import type { Part } from '#engine/parts';
import type { Label } from '#engine/widgets/label';
import { EventEnum } from '#framework/lists/EventEnum';
import { services } from '#framework/services';
import { TeamModule } from '#heroes/team/TeamModule';
import { PropModule } from '#items/props/PropModule';
import { PropConsume } from '#items/records/PropConst';
import type { NoviceTarget } from '#tasks/core/NoviceTarget';
import { holdingInput } from '#ui/helpers/holdInput';
import { liftTopBar } from '#ui/helpers/liftTopBar';
import { NoviceStartPoint } from '#ui/menu/NoviceStartPoint';
import { BaseUIComponent } from '#ui/views/BaseUIComponent';
import type { RecycleListView } from '#ui/widgets/lists/RecycleListView';
import type { TrainingAttrCanLevelUpView } from './TrainingAttrCanLevelUpView';
import type { TrainingItemData } from './TrainingData';
import type { TrainingAttrNodeView, TrainingItemView } from './TrainingItemView';
import { TrainingModule } from './TrainingModule';

declare module '#ui/lists/ViewFacade' {
  interface Views {
    TrainingGroundView: TrainingGroundView;
  }
}

/** The team's tree of talents, with its highest level at the top. */
export class TrainingGroundView extends BaseUIComponent implements NoviceTarget {
  listView!: Part<RecycleListView<TrainingItemData>>;
  canLevelUpView!: Part<TrainingAttrCanLevelUpView>;
  /** Blocks input while active. */
  blocker!: Part<Node>;
  normalTxt!: Part<Label>;
  advancedTxt!: Part<Label>;
  memberCountTxt!: Part<Label>;
  private wasTaught = false;
  /** True after the tree has been scrolled to the player's progress. */
  private isPlaced = false;

  override onLoad(): void {
    this.addEvent(EventEnum.TRAINING_UPGRADE_SUCC, this.onLearned);
    this.addEvent(EventEnum.TRAINING_LOCK_CLICK, () => {
      this.blocker.active = true;
    });
  }
  override onShow(): void {
    liftTopBar(this, { currency: 'Training' });
    this.isPlaced = false;
  }
  override async ask(): Promise<void> {
    const training = TrainingModule.Instance;
    const levels = await training.getTrainingList();
    // The window may have been closed during the request.
    if (!this.isValid) return;
    if (this.isPlaced) {
      // The levels are the same objects, updated in place, so the list needs a refresh but no new
      // data source.
      this.listView.forceRefreshView();
      this.showProgress();
      return;
    }
    // Set before the scrolling is awaited, so that another ask() in the meantime refreshes the
    // list instead of scrolling again.
    this.isPlaced = true;
    // True while no advanced node has been learned and the player owns at least one red ore.
    const isFirstAdvanced = !training.Data.CurIndexAdvance && PropModule.Instance.getConsumePropCount(PropConsume.RedOre) > 0;
    // The tutorial on advanced nodes needs the first advanced node to be visible.
    const position = isFirstAdvanced ? training.getCurIndexByType(true) - 1 : training.getCurIndex() - 1;
    // The list starts above the target level. If the next normal node is at index 7, getCurIndex()
    // gives 6 and the position is 5.
    this.listView.setDataSourceAt(levels, position);
    await holdingInput(this, () => this.listView.moveToIndex(position, true), this.blocker);
    if (!this.isValid) return;
    // Starts only after the scrolling, when the node has reached its place on the screen.
    if (isFirstAdvanced) services.NoviceModule.startAdvancedTrainingNovice();
    this.showProgress();
  }
  override onClose(): void {
    void TrainingModule.Instance.reddotCheck();
    // The next tutorial waits until the window closes. The flag is then cleared, so that a later
    // visit doesn't start it again.
    if (this.wasTaught) services.NoviceModule.startMorePartnerNovice();
    this.wasTaught = false;
  }

  /**
   * The counterpart of the TRAINING_LOCK_CLICK listener. The blocker would stay up if this event
   * didn't follow.
   */
  private onLearned(): void {
    this.listView.forceRefreshView();
    this.blocker.active = false;
    this.showProgress();
  }
  private showProgress(): void {
    const { CurIndexNormal, CurIndexAdvance, TrainingListData } = TrainingModule.Instance.Data;
    this.normalTxt.string = String(CurIndexNormal);
    this.advancedTxt.string = String(CurIndexAdvance);
    this.memberCountTxt.string = String(TeamModule.Instance.Data.StartingMax.Value);
    // This call stores the position that the next one reads, so the order matters. The next call
    // also hides the hint first, because the update can leave its state as it was when the node is
    // in view.
    this.canLevelUpView.checkCanLevelUpFunc(TrainingListData);
    this.canLevelUpView.firstCheckCanLevelUpRed();
  }

  getNoviceStepNode(point: NoviceStartPoint, step: number): Node | undefined {
    return this.nodeFor(point, step)?.btn.node;
  }
  async noviceStepNodeClickFunction(point: NoviceStartPoint, step: number): Promise<void> {
    const target = this.nodeFor(point, step);
    if (target && point === NoviceStartPoint.NoviceTraining) this.wasTaught = true;
    await target?.onClick();
  }
  /**
   * Finds the node for the step that opens the card: step 4 for normal nodes, step 3 for advanced
   * ones. Other steps give undefined, as does a level for which the list returns no item.
   */
  private nodeFor(point: NoviceStartPoint, step: number): TrainingAttrNodeView | undefined {
    const isAdvanced = point === NoviceStartPoint.NoviceAdvancedTraining && step === 3;
    if (!isAdvanced && !(point === NoviceStartPoint.NoviceTraining && step === 4)) return undefined;
    return this.listView.getItem<TrainingItemView>(TrainingModule.Instance.getCurIndexByType(isAdvanced))?.nextNode(isAdvanced);
  }
}
