import { clickable, redDot } from '#kit/buttons';
import { attach, stack } from '#kit/node';
import { label, sprite } from '#kit/show';
import type { pb } from '#protocol/pb';
import { SingleExchangeShopItem } from '#shop/exchange/SingleExchangeShopItem';

/** A button from a feature's view to its store, visible only while the store is open. */
export function storeButton(secondType: pb.BLACK_MARKET_SECOND_TYPE): SingleExchangeShopItem {
  const red = redDot({ right: 0, top: 0 });
  const targetNode = stack({ w: 76, h: 76, bg: 'disc' }, [
    sprite('icon/shop/gold', 54),
    label('商店', { look: 'rim', size: 20, pin: { bottom: -6 } }),
    red,
  ]);
  clickable(targetNode);
  return attach(stack({ w: 76, h: 76 }, [targetNode]), SingleExchangeShopItem, { secondType, targetNode, red });
}
