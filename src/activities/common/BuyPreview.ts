import type { Part } from '#engine/parts';
import type { RewardStrip } from '#items/widget/RewardStrip';
import { pb } from '#protocol/pb';
import type { PriceTag } from '#shop/purchase/PriceTag';
import type { ShopPayData } from '#shop/purchase/ShopPayData';
import { VipModule } from '#social/vip/VipModule';
import type { BaseButton } from '#ui/views/BaseButton';
import { BaseUIComponent } from '#ui/views/BaseUIComponent';

type Sums = ReadonlyMap<number, number>;
type Extra = readonly [propID: number, amount: number | undefined];

export const entriesOf = (sums: Sums) => [...sums].map(([PropID, Value]) => ({ PropID, Value }));

/** The VIP experience for buying the goods. */
export const vipExpOf = (goods: ShopPayData | null): number | undefined =>
  goods ? VipModule.Instance.getVipExpWithPrice(goods.ShowPrice) : undefined;

export interface PurchasePreview {
  atOnce: Sums;
  total: Sums;
  goods: ShopPayData | null;
  /** Items to add to both lists, unless a list already contains them. VIP experience is added after these. */
  extras?: readonly Extra[];
}

/** A pop-up that shows what a purchase brings at once and in total. The button starts the purchase and closes the pop-up. */
export abstract class BuyPreview extends BaseUIComponent {
  fastRewardContent!: Part<RewardStrip>;
  totalRewardContent!: Part<RewardStrip>;
  payBtn!: Part<BaseButton>;
  payNum!: Part<PriceTag>;

  override onLoad(): void {
    this.payBtn.addClick(() => {
      this.pay();
      this.close();
    });
  }
  protected abstract pay(): unknown;

  protected preview({ atOnce, total, goods, extras = [] }: PurchasePreview): void {
    const added: Extra[] = [...extras, [pb.PROP_ID.PROP_ID_VIP_EXP, vipExpOf(goods)]];
    this.fastRewardContent.show(entriesOf(withExtras(atOnce, added)));
    this.totalRewardContent.show(entriesOf(withExtras(total, added)));
    if (goods) this.payNum.show(goods);
    else this.payNum.showText('0');
  }
}

function withExtras(sums: Sums, extras: readonly Extra[]): Sums {
  const all = new Map(sums);
  for (const [id, amount] of extras) if (amount && !all.get(id)) all.set(id, amount);
  return all;
}
