/*
 * Builds one day's cell of the hero supply grid from the shared dayCard, renaming the card's
 * pieces to the fields HeroSupplyItemView expects.
 */
import { HeroSupplyItemView } from '#activities/packs/supply/HeroSupplyMainView';
import { attach } from '#kit/node';
import { dayCard } from '#resources/Activity/SignIn/dayCards';

export default () => {
  const { root, title, item, shade, tick, rim, button } = dayCard(156, 176, { size: 100 });
  const marks = { blackMaskObj: shade, greenLightObj: tick, canClaimObj: rim };
  return attach(root, HeroSupplyItemView, { dayText: title, prize: item, clickBtn: button, ...marks });
};
