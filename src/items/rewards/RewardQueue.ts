import { EventManager } from '#framework/bus/EventManager';
import { EventEnum } from '#framework/lists/EventEnum';
import { services } from '#framework/services';
import { waitUntil } from '#framework/util/waits';
import { pb } from '#protocol/pb';
import { type ViewForm, ViewForms } from '#ui/lists/ViewForms';
import { GameUIManager } from '#ui/views/GameUIManager';
import { GameViewCtrl } from '#ui/views/GameViewCtrl';
import type { BasePropData } from '../records/BasePropData';
import { PropDataFactory } from '../records/PropDataFactory';
import { type DisplayOptions, runCloseCallbacks } from './RewardOptions';

interface Gain {
  readonly records: readonly BasePropData[];
  /** The records to recycle once they have been shown. */
  readonly recyclable: readonly BasePropData[];
  readonly options: DisplayOptions;
  /** The player's map at the time of the gain. */
  readonly map: unknown;
}

const POLL_MS = 200;

/** Shows reward pop-ups one after another, so that the player sees every gain completely. */
export class RewardQueue {
  /** The pop-up on screen, until it has closed. */
  private open: ViewForm | null = null;
  /** Gains that wait to be shown. A gain that must wait for another map doesn't hold up the others. */
  private readonly waiting: Gain[] = [];

  get hasMore(): boolean {
    return this.waiting.length > 0;
  }
  add(records: readonly BasePropData[], options: DisplayOptions): void {
    const recyclable = options.allItemViewConfig?.autoRecyclePropData ? records.filter(record => !record.isShared) : [];
    // Keeps the pop-up from recycling the records when it closes, since they may be shown again.
    for (const record of recyclable) record.isShared = true;
    this.waiting.push({ records, recyclable, options, map: services.GameMapManager.CurMapManager });
    if (this.open) this.raise(this.open);
    else this.showNext();
  }
  /**
   * Brings the pop-up to the front, as a tutorial may have opened a page over it. Otherwise new gains would wait until the player leaves
   * that page.
   */
  private raise(form: ViewForm): void {
    const views = GameUIManager.Instance;
    if (views.isViewShowing(ViewForms.PubNewHeroView)) return;
    const view = views.getUIComponent(form);
    for (const node of [view?.getModalNode(), view?.node]) if (node) Object.assign(node, { siblingIndex: -1, visible: true });
  }

  private show(gain: Gain): void {
    const { records, recyclable, options } = gain;
    EventManager.Instance.on(EventEnum.UI_CLOSE, this.onClosed, this);
    const form = options.multRewards?.length ? 'RewardDisplayMoreView' : 'RewardDisplayView';
    this.open = ViewForms[form];
    let isWhole = false;
    const finishCall = (): void => {
      isWhole = true;
      options.finishCall?.();
    };
    const closeCallback = (): void => {
      // Travelling closes all pop-ups. If the player hasn't seen everything yet, the gain is shown again afterwards.
      if (!isWhole && GameUIManager.Instance.isViewShowing(ViewForms.MapTransitionView)) {
        this.waiting.unshift(gain);
        return;
      }
      // Not recycled if the pop-up was closed early, since some records are still being loaded into widgets.
      if (isWhole) recycle(recyclable);
      options.closeCallback?.();
    };
    void GameViewCtrl.Instance[`show${form}`](records, { ...options, finishCall, closeCallback }).then(view => {
      // If the pop-up can't be loaded, continue as if it had been closed.
      if (view) return;
      runCloseCallbacks(options);
      this.onClosed(ViewForms[form]);
    });
  }
  private onClosed(form: ViewForm): void {
    if (form !== this.open) return;
    this.open = null;
    this.showNext();
  }
  private showNext(): void {
    if (this.open || !this.waiting.length) return;
    const next = this.waiting.findIndex(canShow);
    if (next >= 0) this.show(this.waiting.splice(next, 1)[0]);
    else void waitUntil(() => !!this.open || this.waiting.some(canShow), 0, POLL_MS).then(() => this.showNext());
  }
}

function recycle(records: readonly BasePropData[]): void {
  for (const record of records) record.isShared = false;
  PropDataFactory.Instance.recyclePropDatas(records);
}

/**
 * Whether the gain can be shown now. It waits while a new hero is presented or the player travels. If the player has left the map of the
 * gain, it waits for the world map, since the player may be fighting elsewhere.
 */
function canShow({ map }: Gain): boolean {
  const { GameMapManager, GameUIManager } = services;
  const isCovered = [ViewForms.PubNewHeroView, ViewForms.MapTransitionView].some(form => GameUIManager.isViewShowing(form));
  return !isCovered && (map === GameMapManager.CurMapManager || GameMapManager.checkCurrentMapType(pb.MAP_TYPE.MAP_TYPE_WORLD));
}
