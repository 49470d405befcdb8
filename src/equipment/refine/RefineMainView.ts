/*
 * Connects the parts of the forge by three events: the choice of a grid, a request to redraw, and
 * the reply to an attempt. The grids and the selected position live in
 * `RefineModule.Instance.Data`, and `initView` draws the whole forge from there. `ask` loads the
 * grids and triggers the first drawing. After an attempt the grid keeps its old values until
 * `showResult` has built the result from them and calls `applyRefine`.
 */
import type { ClipAnimation } from '#engine/animation/clipAnimation';
import type { Node } from '#engine/node';
import type { Part } from '#engine/parts';
import type { Label } from '#engine/widgets/label';
import { EventManager } from '#framework/bus/EventManager';
import { EventEnum } from '#framework/lists/EventEnum';
import { languages } from '#framework/text/languages';
import { GODDESS_TYPE } from '#heroes/growth/goddess/GoddessConst';
import { GoddessModule } from '#heroes/growth/goddess/GoddessModule';
import { pb } from '#protocol/pb';
import { untilEvent } from '#ui/helpers/animationWaits';
import { liftTopBar } from '#ui/helpers/liftTopBar';
import { ViewForms } from '#ui/lists/ViewForms';
import { BaseUIComponent } from '#ui/views/BaseUIComponent';
import { GameUIManager } from '#ui/views/GameUIManager';
import { GameViewCtrl } from '#ui/views/GameViewCtrl';
import type { FlashItem } from '#ui/widgets/motion/FlashItem';
import type { RefineCenterView, RefineUpgrade } from './RefineCenterView';
import type { RefineItemData } from './RefineData';
import { RefineModule } from './RefineModule';
import type { RefineWorkbench } from './RefineWorkbench';

declare module '#ui/lists/ViewFacade' {
  interface Views {
    RefineMainView: RefineMainView;
  }
}

/** Seconds between the change of the title and its flash. */
const FLASH_DELAY = 0.25;

/** The forge. The goddess's house is closed while the forge is open. */
export class RefineMainView extends BaseUIComponent {
  /** Everything except the back button. Hidden until the grids are loaded. */
  content!: Part<Node>;
  centerView!: Part<RefineCenterView>;
  workbenchView!: Part<RefineWorkbench>;
  attributeAnimation!: Part<ClipAnimation>;
  equipSlotAnimation!: Part<ClipAnimation>;
  titleAnimation!: Part<ClipAnimation>;
  slotTitleTxt!: Part<Label>;
  flashItem!: Part<FlashItem>;
  levelInfoNode!: Part<Node>;
  /**
   * The grid drawn last. `select` compares with it to ignore a click on the grid already shown.
   */
  private selectedData: RefineItemData | undefined;

  override onShow(): void {
    void GameUIManager.Instance.closeView(ViewForms.GoddessMainView);
    liftTopBar(this, { hideMenu: true });
    this.addEvent(EventEnum.SELECT_REFINE_GRID, this.select);
    this.addEvent(EventEnum.REFRESH_REFINE_VIEW, () => this.initView());
    this.addEvent(EventEnum.REFINE_UPGRADE_EVENT, this.showResult);
  }
  override async ask(): Promise<void> {
    const refining = RefineModule.Instance;
    // Hidden content means that nothing has been drawn yet, so the grids are created and a
    // refinable, affordable one is selected if there is one. Later reads update the existing
    // grids, which keeps the selection and the chosen stones.
    await (this.content.active ? refining.readAnew() : refining.getRefineInfo());
    // The argument is evaluated before `initView` makes the content active, so the appearing
    // motion belongs to the first drawing only.
    if (this.isValid) this.initView(!this.content.active);
  }
  override onClose(): void {
    this.offEvent();
    void GameViewCtrl.Instance.showGoddessMainView(GODDESS_TYPE.GODDESS_TYPE_EQUIPMENT);
  }

  /**
   * Without a selected grid, as after a failed first request, nothing is drawn and the content
   * stays hidden. Also brings back the nodes that `showResult` hides.
   */
  private initView(appear = false): void {
    const grid = RefineModule.Instance.Data.current;
    if (!grid || !this.isValid) return;
    this.selectedData = grid;
    this.content.active = this.levelInfoNode.active = this.flashItem.node.active = true;
    this.flashItem.setView(grid.index);
    this.centerView.setView(grid);
    this.workbenchView.setData();
    this.showTitle();
    if (appear) this.playAll('appear');
    this.flashItem.play();
  }
  private playAll(motion: 'appear' | 'disappear'): void {
    this.attributeAnimation.play(`AttributeNode_${motion}`);
    this.equipSlotAnimation.play(`EquipmentNode_${motion}`);
    this.titleAnimation.play(`TitleSprite_${motion}`);
  }
  private showTitle(): void {
    this.slotTitleTxt.string = languages[`refine_equipment_pos_${RefineModule.Instance.Data.curPos}`];
  }

  private async select(grid: RefineItemData): Promise<void> {
    if (grid.index === this.selectedData?.index) return;
    this.flashItem.setView(grid.index);
    this.titleAnimation.play('TitleSprite_qiehuan');
    // Has to change before the workbench is called and the title is shown, since both read the
    // selection from `Data` after their animations.
    RefineModule.Instance.Data.curPos = grid.CurRefineData.Pos;
    this.selectedData = grid;
    this.centerView.setView(grid);
    void this.workbenchView.setCenterRefineSlotItem(grid);
    // The clip tells by this event when to swap the text. If another grid is selected meanwhile,
    // `showTitle` still shows the right name, because it reads the position only then.
    await untilEvent(this.titleAnimation, 'onChangeTitleName');
    if (!this.isValid) return;
    this.showTitle();
    this.scheduleOnce(() => this.flashItem.play(), FLASH_DELAY);
  }

  private async showResult({ rsp, callback, resultCallback }: RefineUpgrade): Promise<void> {
    const refining = RefineModule.Instance;
    const views = GameViewCtrl.Instance;
    // Taken before the wait, so that the reply goes to the grid whose result was shown, even if
    // the selection changes in between.
    const pos = refining.Data.curPos;
    this.playAll('disappear');
    this.flashItem.node.active = this.levelInfoNode.active = false;
    this.workbenchView.playUpgradeAnimation();
    // The result is built while the grid still has its old values. If a success from level 3 to 4
    // were applied first, it would be shown as 4 to 5.
    const view = await (rsp.Result === pb.REFINE_RESULT_TYPE.REFINE_RESULT_TYPE_SUCCESS
      ? views.showRefineUpgradeSuccView(refining.createRefineSuccData(pos), callback)
      : views.showRefineUpgradeFailedView(refining.createRefineFailedData(pos, rsp), callback));
    // The result view runs the callback when it closes. If no view was opened, it has to run here.
    if (!view) callback();
    // Ends the block on updates and stores the new values, which `initView` and the listeners of
    // the last event then read.
    refining.applyRefine(pos, rsp);
    this.initView(true);
    void GoddessModule.Instance.getGoddessInfo();
    resultCallback();
    EventManager.Instance.emit(EventEnum.EQUIPMENT_UPDATE_BY_REFINE, rsp);
  }
}
