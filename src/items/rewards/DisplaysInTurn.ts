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
import { type DisplayOptions, tellClosed } from './RewardOptions';

interface Gain {
  readonly records: readonly BasePropData[];
  /** Those of the records that nobody holds afterwards. */
  readonly spare: readonly BasePropData[];
  readonly options: DisplayOptions;
  /** The map on which the player was when the gain came. */
  readonly map: unknown;
}

const POLL_MS = 200;

/** Shows the pop-ups of rewards one after another, whichever of the two each gain needs, so that the player sees every gain whole. */
export class DisplaysInTurn {
  /** The pop-up on screen, until it has gone out. */
  private open: ViewForm | null = null;
  /** Gains that wait for their turn. Those for another map hold back nobody here. */
  private readonly waiting: Gain[] = [];

  get hasMore(): boolean {
    return this.waiting.length > 0;
  }
  add(records: readonly BasePropData[], options: DisplayOptions): void {
    const spare = options.allItemViewConfig?.autoRecyclePropData ? records.filter(record => !record.isShared) : [];
    // The pop-up would give the records back when it closes, but it may have to come again.
    for (const record of spare) record.isShared = true;
    this.waiting.push({ records, spare, options, map: services.GameMapManager.CurMapManager });
    if (this.open) this.raise(this.open);
    else this.showNext();
  }
  /**
   * Brings the pop-up to the front, since a lesson may have opened a page over it. Otherwise what the player gains there would wait until
   * he leaves.
   */
  private raise(form: ViewForm): void {
    const views = GameUIManager.Instance;
    if (views.isViewShowing(ViewForms.PubNewHeroView)) return;
    const view = views.getUIComponent(form);
    for (const node of [view?.getModalNode(), view?.node]) if (node) Object.assign(node, { siblingIndex: -1, visible: true });
  }

  private show(gain: Gain): void {
    const { records, spare, options } = gain;
    EventManager.Instance.on(EventEnum.UI_CLOSE, this.onClosed, this);
    const form = options.multRewards?.length ? 'RewardDisplayMoreView' : 'RewardDisplayView';
    this.open = ViewForms[form];
    let isWhole = false;
    const finishCall = (): void => {
      isWhole = true;
      options.finishCall?.();
    };
    const closeCallback = (): void => {
      // A journey that begins closes all pop-ups. What the player hasn't seen yet comes again.
      if (!isWhole && GameUIManager.Instance.isViewShowing(ViewForms.MapTransitionView)) {
        this.waiting.unshift(gain);
        return;
      }
      // When a pop-up is closed early, some records are still on their way into their widgets.
      if (isWhole) giveBack(spare);
      options.closeCallback?.();
    };
    void GameViewCtrl.Instance[`show${form}`](records, { ...options, finishCall, closeCallback }).then(view => {
      // A pop-up that can't be loaded must not keep anybody waiting.
      if (view) return;
      tellClosed(options);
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
    const next = this.waiting.findIndex(isClearFor);
    if (next >= 0) this.show(this.waiting.splice(next, 1)[0]);
    else void waitUntil(() => !!this.open || this.waiting.some(isClearFor), 0, POLL_MS).then(() => this.showNext());
  }
}

function giveBack(records: readonly BasePropData[]): void {
  for (const record of records) record.isShared = false;
  PropDataFactory.Instance.recyclePropDatas(records);
}

/**
 * Whether the gain can be shown now. A hero who came with the last gain is presented first, and on another map the player may be in a
 * fight.
 */
function isClearFor({ map }: Gain): boolean {
  const { GameMapManager, GameUIManager } = services;
  const isCovered = [ViewForms.PubNewHeroView, ViewForms.MapTransitionView].some(form => GameUIManager.isViewShowing(form));
  return !isCovered && (map === GameMapManager.CurMapManager || GameMapManager.checkCurrentMapType(pb.MAP_TYPE.MAP_TYPE_WORLD));
}
