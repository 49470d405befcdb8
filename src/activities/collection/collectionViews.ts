/*
 * Implements the three windows of a festival: its entrance, its preview and its business pages.
 * Each receives the collection type in onShow and looks up the settings for it. The entrance and
 * the preview then load a prefab made for that type and hand the data to the component on it,
 * while the business window passes its tabs to BusinessView. Loading takes time, so the view may
 * be closed before the prefab arrives, and the code after it must accept a missing node.
 */
import { UnitStartPoint } from '#battle/units/core/UnitConst';
import type { Prefab } from '#engine/assets/prefab';
import type { Node } from '#engine/node';
import type { Part } from '#engine/parts';
import type { Sprite } from '#engine/widgets/sprite';
import { GameTime } from '#framework/clock/GameTime';
import { pb } from '#protocol/pb';
import { liftTopBar } from '#ui/helpers/liftTopBar';
import type { COMMON_ACTIVITY_COLLECTION_TYPE } from '#ui/jump/COMMON_ACTIVITY_COLLECTION_TYPE';
import { BaseUIComponent } from '#ui/views/BaseUIComponent';
import { GameViewCtrl } from '#ui/views/GameViewCtrl';
import { WorldMapManager } from '#world/WorldMapManager';
import { BusinessView } from '../business/BusinessView';
import { isLive } from '../core/entrances';
import { activitiesOf } from './banners';
import { CommonActivityCollectionEntranceModule } from './CommonActivityCollectionEntranceModule';
import { COLLECTION_FOLDER } from './collections';
import { EntranceList } from './EntranceList';
import { PreviewCard } from './PreviewCard';

declare module '#ui/lists/ViewFacade' {
  interface Views {
    CommonActivityCollectionEntranceMainView: CommonActivityCollectionEntranceMainView;
    CommonActivityCollectionBussinessMainView: CommonActivityCollectionBussinessMainView;
    CommonActivityCollectionPreviewView: CommonActivityCollectionPreviewView;
  }
}

const configOf = (type: COMMON_ACTIVITY_COLLECTION_TYPE) => CommonActivityCollectionEntranceModule.Instance.getEntranceConfig(type);

/** A view whose content is a prefab of its festival. */
abstract class CollectionView extends BaseUIComponent {
  viewParent!: Part<Node>;

  /** Adds the prefab to the view. Resolves to undefined if the prefab can't be loaded, or if the view was closed meanwhile. */
  protected async addPrefab(path: string): Promise<Node | undefined> {
    // Taken before the wait, so that a close during loading shows up on this very token.
    const token = this.getCancelToken();
    const prefab = await this.loadAssetByPath<Prefab>(`${COLLECTION_FOLDER}/${path}`).catch(error => this.logger.error(error));
    // The check comes before instantiate, so a closed view doesn't get a node that nobody would
    // remove.
    return prefab && !token.isCancellationRequested ? this.viewParent.add(prefab.instantiate()) : undefined;
  }
}

export class CommonActivityCollectionEntranceMainView extends CollectionView {
  scenery!: Part<Sprite>;

  override async onShow(type: COMMON_ACTIVITY_COLLECTION_TYPE): Promise<void> {
    const config = configOf(type);
    // Runs before the check of the settings, so the top bar is set up even for an unknown
    // festival, then without a currency.
    liftTopBar(this, { currency: config?.currency, hideMenu: true });
    if (!config) return;
    // Not awaited, so the scenery and the prefab load side by side. The picture is the background
    // of the first business page.
    void this.setSpriteFrame(this.scenery, config.bussinessConfigs[0].bgPath);
    const face = await this.addPrefab(`Entrance/Prefabs/${type}/EntranceView`);
    // Each banner counts down to the first of its activities that hasn't closed. If the two
    // rankings close at 100 and 200, the rank banner shows the time left until 200 once 100 has
    // passed.
    void face
      ?.need(EntranceList)
      .show(config.itemConfigs, item => activitiesOf(item.checkActivityTypes).find(({ closeTime }) => GameTime.getGameTime() < closeTime));
  }
}

export class CommonActivityCollectionPreviewView extends CollectionView {
  private _closeCallback: (() => void) | undefined;

  override async onShow(type: COMMON_ACTIVITY_COLLECTION_TYPE, closeCallback?: () => void): Promise<void> {
    // Stored before the early exit below, so that onClose can still call it when the preview
    // closes at once.
    this._closeCallback = closeCallback;
    if (WorldMapManager.Currentpoint === UnitStartPoint.NovicePoint) return this.close();
    // Without settings no prefab is requested, and the optional call further down does nothing.
    const face = configOf(type) && (await this.addPrefab(`Preview/Prefabs/${type}/PreviewView`));
    const members = CommonActivityCollectionEntranceModule.Instance.membersOf(type);
    const now = GameTime.getGameTime();
    // An activity that has begun takes precedence, and PreviewCard then shows no lock. Only when
    // none has begun does the card get an upcoming one to count down to.
    const shown = members.find(({ starTime }) => starTime < now) ?? members.findLast(({ starTime }) => starTime > now);
    face?.need(PreviewCard).show(shown, () => {
      void GameViewCtrl.Instance.showCommonActivityCollectionEntranceMainView(type);
      // Closing the preview also runs the caller's callback through onClose.
      this.close();
    });
  }
  override onClose(): void {
    this._closeCallback?.();
  }
}

export class CommonActivityCollectionBussinessMainView extends BusinessView {
  /**
   * The page is -1 when the caller names none, as the icon on the lottery's view does; jump passes
   * a real index.
   */
  override onShow(type: COMMON_ACTIVITY_COLLECTION_TYPE, page = -1): void {
    const config = configOf(type);
    const tasksInViewBelow = [pb.TASK_TYPE.TASK_TYPE_DRAGON_BOAT_LOTTERY_NUM];
    if (config) this.open({ tabs: config.bussinessConfigs, currency: config.currency, tasksInViewBelow }, page);
  }
  protected override hasTab(type: pb.ACTIVITY_TYPE): boolean {
    // The same test as in jump, so a page that jump has just approved also counts as an available
    // tab here.
    return isLive(type);
  }
}
