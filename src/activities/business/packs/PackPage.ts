/*
 * Lists an event's packs, sells them and fetches them again when a daily pack is renewed. The page
 * takes its packs from the module registered for its activity type, and each cell looks up the
 * same module for its rules. A cell's countdown reports its end to the page through the list, and
 * the page decides whether to fetch.
 */
import { OfferCell, type OfferPage } from '#activities/common/OfferCell';
import type { Part } from '#engine/parts';
import { GameTime } from '#framework/clock/GameTime';
import { TimeFormatType } from '#framework/text/CommonConst';
import { languages } from '#framework/text/languages';
import { AdManager } from '#platform/ads/RewardedVideos';
import type { CDTimerView } from '#ui/widgets/CDTimerView';
import type { CommonListView } from '#ui/widgets/lists/CommonListView';
import { BusinessPage } from '../BusinessPage';
import type { EventPack } from './EventPack';
import { type EventPacks, packModules } from './EventPackModule';

/** The minimum time between two fetches, in seconds. Several packs are renewed at the same moment, and each asks for a fetch. */
const LEAST_FETCH_GAP = 10;

export class PackPage extends BusinessPage implements OfferPage<EventPack> {
  listView!: Part<CommonListView<EventPack>>;
  private lastRefreshTime = 0;

  get module(): EventPacks {
    return packModules.of(this.activityType);
  }

  async paySingleItem(pack: EventPack): Promise<void> {
    if (pack.getSellOut() || this.isOver()) return;
    const before = pack.paymentTimes;
    await this.module.packs.take(pack);
    // A purchase that leaves the count unchanged needs no redraw.
    if (this.isValid && pack.paymentTimes !== before) this.redraw();
  }
  onNextRefreshTimeComplete(): void {
    // After a fetch at second 100, a countdown that ends at 110 is ignored, and one that ends at
    // 111 fetches again.
    if (GameTime.getGameTime() - this.lastRefreshTime > LEAST_FETCH_GAP) void this.ask();
  }

  /**
   * The module is found by `activityType`, which isn't set yet when the page loads, so the
   * listener can't be added in `onLoad`.
   */
  protected override listen(): void {
    this.addEvent(this.module.rules.events.paid, this.onActivityChanged);
  }
  protected fetch(): Promise<boolean> {
    // Noted before the request starts, so that other countdowns ending at the same moment already
    // see it.
    this.lastRefreshTime = GameTime.getGameTime();
    return this.module.initPackDatas();
  }
  protected redraw(): void {
    this.listView.setParentView(this);
    this.listView.setDataSource(this.module.packs.sorted);
  }
  protected goToDefaultPosition(): void {
    this.listView.scrollTo(0);
  }
}

export class PackItemView extends OfferCell<EventPack> {
  /** Counts down to the renewal of a daily pack. */
  timerView?: Part<CDTimerView>;

  override onBindItem(index: number, pack: EventPack): void {
    // Rules without an ad scene leave the cell's own in place.
    const { freeLook, paidLook, adScene = this.adScene } = packModules.of(pack.activityType).rules;
    this.freeLook = freeLook;
    this.paidLook = paidLook;
    this.adScene = adScene;
    super.onBindItem(index, pack);
    this.limitName.colour = this.sellOutLabel.colour;
    this.updateTimer(pack);
    if (this.adNode.active) AdManager.Instance.getAdInstance(adScene)?.tryOffer();
  }

  private updateTimer({ isDaily, nextRefreshTime }: EventPack): void {
    if (!this.timerView) return;
    // The cell may have shown another pack before. Its countdown is stopped and hidden before the
    // early return, or a pack without a renewal would keep it.
    this.timerView.stopTime(true);
    this.timerView.node.active = false;
    // A time of 0, meaning that none is known, counts as past and shows no countdown.
    if (!isDaily || nextRefreshTime <= GameTime.getGameTime()) return;
    const renew = () => this.list?.getParentView<PackPage>().onNextRefreshTimeComplete();
    this.timerView.init(nextRefreshTime, TimeFormatType.AUTO_THIRD, languages.shop_refresh_time_desc, undefined, renew);
  }
}
