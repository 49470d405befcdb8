import type { Node } from '#engine/node';
import type { Label } from '#engine/widgets/label';
import { clickable, overMap } from '#kit/buttons';
import { attach, type Picture, row, stack } from '#kit/node';
import { label, sprite } from '#kit/show';
import { TopViewCurrencyItem } from '#ui/topBar/TopViewCurrencyItem';
import type { BaseButton } from '#ui/views/BaseButton';

export interface CurrencyPill {
  readonly root: Node;
  readonly item: TopViewCurrencyItem;
  /** The currency's picture, which opens the place to buy more. */
  readonly buyBtn: BaseButton;
  readonly count: Label;
}

/** The top bar's counter for coins or gems. */
export function currencyPill(picture: Picture, scale = 1): CurrencyPill {
  const icon = sprite(picture, 38 / scale, undefined, { scale });
  const buyBtn = overMap(clickable(stack({ w: 44, h: 42 }, [icon]), 0.9));
  const count = label('', { look: 'rim', size: 22, w: 92 });
  const addImg = sprite('plus', 24, 24, { hidden: true });
  // Coins and gems have no limit, so their bar stays hidden.
  const progressBar = sprite('bar', 10, 4);
  const redPointNode = clickable(stack({ hidden: true, pin: {} }, [progressBar]));
  const root = row({ w: 170, h: 42, bg: 'pill', pad: [0, 8, 0, 2], gap: 0 }, [buyBtn, stack({ grow: 1 }, [count]), addImg, redPointNode]);
  const parts = { clickBtn: overMap(clickable(root, 0.97)), icon, addImg, num: count, progressBar, redPointNode };
  return { root, item: attach(root, TopViewCurrencyItem, parts), buyBtn, count };
}
