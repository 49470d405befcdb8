/*
 * Lays out the capsule lottery's screen: the machine on top, and below it two columns, one to
 * refresh the capsules and one to draw them. The kit's helpers return bundles of parts; whole
 * bundles go into the layout, and the parts that change while the screen runs go to the view under
 * its own field names.
 */
import { ActivityMagicLotteryView } from '#activities/lotteries/magic/ActivityMagicLotteryView';
import { languages } from '#framework/text/languages';
import { button } from '#kit/buttons';
import { checkBox } from '#kit/controls';
import { attach, column, row, stack } from '#kit/node';
import { gap } from '#kit/theme';
import { ADDailyFreeMode, AdDailyFreeController } from '#platform/ads/AdDailyFreeController';
import { pb } from '#protocol/pb';
import { businessIcon } from '#resources/Activity/Collection/businessIcon';
import { view } from '#resources/Common/view';
import { entryParts } from '#resources/System/Menu/entry';
import { COMMON_ACTIVITY_COLLECTION_TYPE } from '#ui/jump/COMMON_ACTIVITY_COLLECTION_TYPE';
import { HelpID } from '#ui/lists/HelpID';
import { drawButton, gameScreen, skipToggle } from '../pieces';
import { capsuleMachine } from './machine';

export default () => {
  const machine = capsuleMachine();
  const random = drawButton('other', languages.magic_lottery_random, languages.magic_lottery_free_tips);
  const draw = drawButton('main', languages.magic_lottery_lottery);
  const adBtn = button('take', languages.magic_lottery_ad_free_tips, { small: true, w: 170 });
  // The button is both the stack's child and the controller's `adBtn`. The height of 46 matches
  // the stack under the draw button, so the two columns reserve the same space below their main
  // buttons.
  const freeAdController = attach(stack({ h: 46 }, [adBtn]), AdDailyFreeController, {
    adBtn,
    mode: ADDailyFreeMode.DO_SOMETHING,
    adScene: pb.AD_SCENE.AD_SCENE_MAGIC_CAPSULE_REFRESH,
  });
  const isAllDrawToggle = checkBox(languages.magic_lottery_isAllClaim, { colour: 'cream' });
  const isSkipAnimationToggle = skipToggle();
  // Kept in a variable because the whole entry goes into the page, while its `menuBtn` goes to the
  // view.
  const preview = entryParts('icon/magnifying-glass/gold', languages.magic_lottery_bonus_preview);
  const entries = [preview, businessIcon(COMMON_ACTIVITY_COLLECTION_TYPE.COMMON_ACTIVITY_COLLECTION_TYPE_MAGIC_LOTTERY)];
  const page = gameScreen(
    { title: languages.magic_lottery_title, theme: 'magicLottery', help: HelpID.MAGIC_LOTTERY, entries, foot: [isSkipAnimationToggle] },
    [
      machine,
      row({ gap: 40 }, [
        column({ gap: gap.m }, [random, freeAdController]),
        column({ gap: gap.m }, [draw, stack({ h: 46 }, [isAllDrawToggle])]),
      ]),
    ],
  );
  // The view takes the draw button itself as `lotteryNode`, but the node of the refresh button as
  // `randomNode`.
  return view(page, ActivityMagicLotteryView, {
    machine,
    freeAdController,
    isAllDrawToggle,
    isSkipAnimationToggle,
    timerView: page.timerView,
    commonNoticeBar: page.notices,
    lotteryNode: draw.button,
    lotteryCost: draw.cost,
    randomNode: random.button.node,
    freshCost: random.cost,
    freeRandomNode: random.freeNode,
    selfPreviewNode: preview.menuBtn,
  });
};
