/*
 * Draws a goods card and takes a click on it as far as the page's purchase flow. Binding redraws
 * the whole card from the goods: the common parts first, then skin, lock and advert, where the
 * later steps build on the earlier ones. A click is dropped if the goods are sold out or locked.
 * Otherwise the price is checked, an advert is played if one is required, and the page takes over.
 */
import type { Node } from '#engine/node';
import type { Part } from '#engine/parts';
import type { Label } from '#engine/widgets/label';
import type { ListView } from '#engine/widgets/listView';
import type { RichText } from '#engine/widgets/richText';
import type { Sprite } from '#engine/widgets/sprite';
import { ResourceConst } from '#framework/lists/ResourceConst';
import { services } from '#framework/services';
import { Formatter } from '#framework/text/Formatter';
import { languages } from '#framework/text/languages';
import { PropModule } from '#items/props/PropModule';
import { AdManager } from '#platform/ads/RewardedVideos';
import { stopWatchingAd, watchAdReady } from '#platform/ads/watchAdReady';
import { pb } from '#protocol/pb';
import { onePress } from '#ui/helpers/onePress';
import { tell } from '#ui/helpers/tell';
import type { ExchangePage } from './ExchangePage';
import { exchangeStores, skinOf } from './exchangeStores';
import { FREE_LIMIT_COLOUR, GoodsCell } from './GoodsCell';
import type { GoodsLock, ShopExchangeData } from './ShopExchangeData';

const L = pb.EXCHANGE_STORE_LIMIT_TYPE;
/**
 * Limit types without an entry, such as the daily one, get the daily text in showSkin.
 */
const limitKeys = new Map<pb.EXCHANGE_STORE_LIMIT_TYPE, string>([
  [L.EXCHANGE_STORE_LIMIT_TYPE_WEEK, 'shop_weekly_limit_desc'],
  [L.EXCHANGE_STORE_LIMIT_TYPE_MONTH, 'shop_monthly_limit_desc'],
  [L.EXCHANGE_STORE_LIMIT_TYPE_ALLTIME, 'shop_all_limit_desc'],
]);
const limitColours = { daily: 0xfead84, exchange: 0x86559c };

/**
 * The player's progress, as goods' conditions measure it. Without a guild, the guild level is undefined, and conditions on it count as met.
 */
const progress = () => ({
  taskID: services.MainTaskModule.getCurMainTaskID(),
  serverDay: services.LoginManager.getLoginModule()?.getServerOpenDay() ?? 1,
  guildLevel: services.GuildModule.Data.GuildInfo?.GuildLevel,
});

/** Returns the text that says why goods are locked; empty if they aren't. */
function lockText(
  { GuildLevel, MainTaskID, SrvStartDays }: GoodsLock,
  { taskID, serverDay, guildLevel = GuildLevel }: ReturnType<typeof progress>,
): string {
  // The conditions are tested in a fixed order, and only the first unmet one is shown. The default
  // value of guildLevel is the required level itself, so without a guild the test becomes, for
  // example, 5 < 5, which is false.
  const story = services.MainTaskModule;
  if (guildLevel < GuildLevel) return Formatter.formatText(languages.shop_limit_item_guild_level, GuildLevel);
  if (!story.isCompleteTaskId(MainTaskID))
    return Formatter.formatText(languages.shop_limit_item_main_task, story.getTaskCount(taskID, MainTaskID) + 1);
  // With SrvStartDays at 7, day 5 shows 2 days left, and day 7 gives an empty text.
  return serverDay < SrvStartDays ? Formatter.formatText(languages.shop_limit_item_svr_day, SrvStartDays - serverDay) : '';
}

/** A card of the daily store or an exchange store. */
export class ShopExchangeItemView extends GoodsCell {
  priceLaySp!: Part<Sprite>;
  adNode!: Part<Node>;
  adLabel!: Part<Label>;
  lockNode!: Part<Node>;
  lockConditionText!: Part<RichText>;
  list?: ListView<ShopExchangeData>;
  private goods: ShopExchangeData | undefined;
  /**
   * Read once when the card is created and then used for each binding.
   */
  private readonly progress = progress();
  /**
   * Covers the whole of buy, including the time in which an advert plays.
   */
  private readonly press = onePress((goods: ShopExchangeData) => this.buy(goods));

  onBindItem(_index: number, goods: ShopExchangeData): void {
    this.goods = goods;
    this.showCard(goods);
    this.showSkin(goods);
    // Only goods that are free without an advert get a dot. Testing leftBuyNum instead of BuyAble
    // leaves out unlimited goods, which have 0 purchases left.
    this.redDotNode.active = goods.IsFree && !goods.isFreeByAd && goods.leftBuyNum > 0;
    this.lockConditionText.string = goods.lock ? lockText(goods.lock, this.progress) : '';
    // onClick reads this state too, so hiding or showing the node also decides whether the card
    // can be pressed.
    this.lockNode.active = this.lockConditionText.string !== '';
    // Has to come after showCard, which can turn on the free label that an advert replaces.
    this.showAdvert(goods);
  }

  private showSkin({ IsFree, secondType, limitType, leftBuyNum, limitNum }: ShopExchangeData): void {
    const isDaily = secondType === pb.STORE_SECOND_TYPE.STORE_SECOND_DAILY_DAILY;
    const shop = ResourceConst.SHOP_TEXTURE_PATH;
    const skin = skinOf(secondType);
    // Free goods get the same card in every store. The colour also decides on the plate behind the
    // limit: its red part must exceed 0xc0, so 0xfe for daily goods shows the plate, while 0x86,
    // the default for exchange stores, doesn't.
    const [card, colour] = IsFree
      ? [`${shop}shop_card_bg_01`, FREE_LIMIT_COLOUR]
      : isDaily
        ? [`${shop}shop_card_bg_02`, limitColours.daily]
        : [`${skin}/card_bg_02`, exchangeStores.get(secondType)?.color ?? limitColours.exchange];
    void this.setSpriteFrame(this.bg, card);
    void this.setSpriteFrame(this.priceLaySp, `${skin}/card_bg_03`);
    this.showLimit(languages[limitKeys.get(limitType) ?? 'shop_daily_limit_desc'], leftBuyNum, limitNum, colour);
  }
  private showAdvert(goods: ShopExchangeData): void {
    // The card may have shown other goods before, and their watcher could otherwise still write to
    // the label.
    stopWatchingAd(this);
    // With a limit of 3, 2 purchases left and freeByAdNum at 2, the next purchase is number 3 - 2
    // + 1 = 2, so it needs an advert.
    this.adNode.active = goods.BuyAble && goods.isFreeByAd;
    if (!this.adNode.active) return;
    this.freeNode.active = false;
    const show = (isReady: boolean): void => {
      this.adLabel.string = isReady ? languages.shop_free_desc : languages.shop_loading_desc;
    };
    if (AdManager.Instance.getAdInstance(goods.adSceneType)?.canSkipVideo()) show(true);
    else watchAdReady(this, goods.adSceneType, show);
  }

  protected onClick(): void {
    if (this.goods?.BuyAble && !this.lockNode.active) void this.press(this.goods);
  }
  private async buy(goods: ShopExchangeData): Promise<void> {
    const page = this.list?.getParentView<ExchangePage>();
    // Checks the price of a single purchase, since the quantity is chosen later in the page's
    // dialog.
    if (!goods.IsFree && !PropModule.Instance.isEnough(goods.consumePropID, goods.nowPrice)) return;
    if (!goods.isFreeByAd) return page?.onClickExchangeGoods(goods, false);
    const advert = AdManager.Instance.getAdInstance(goods.adSceneType);
    if (advert?.canSkipVideo()) return page?.onClickExchangeGoods(goods, true);
    // Also covers a scene without an advert instance, where the optional call gives undefined.
    if (!advert?.canWatchAd()) return tell(languages.shop_loading_toast);
    const isWatched = await advert.watch();
    // An advert may have been closed early. The server decides whether it counts.
    return page?.onClickExchangeGoods(goods, isWatched);
  }
}
