/*
 * Builds the holiday page from a shared `dayBoard`, under a banner with the time left. The banner
 * and the day points form the upper half, the board's page the lower. Grounds and pictures go to
 * `SevenDayHoliday` as sprites, so one layout serves differing holidays.
 */
import { SevenDayTaskListItemView } from '#activities/signin/tasks/dayTaskRows';
import { SevenDayHoliday } from '#activities/signin/tasks/SevenDayHoliday';
import { Layout } from '#engine/layout/layout';
import { Sprite } from '#engine/widgets/sprite';
import { tallHalves } from '#kit/frames';
import { hubPage } from '#kit/hubs';
import { attach, column, stack } from '#kit/node';
import { sprite } from '#kit/show';
import { gap } from '#kit/theme';
import { BothLooks } from '#ui/views/BothLooks';
import { extraHeight } from '#ui/views/extraHeight';
import { dayBoard, timeLeft } from './dayBoard';

/** A holiday's page of seven days. The view sets the event's pictures. */
export function sevenDayHoliday(): SevenDayHoliday {
  const bannerSkinSp = sprite(null, 248, 72);
  const time = timeLeft();
  const { points, page, pointIcon, daysGround } = dayBoard(SevenDayTaskListItemView, time);
  const head = stack({ h: 200, grow: 1, bg: 'night' }, [column({ pin: { left: 20 } }, [bannerSkinSp, time])]);
  // `head` and `points` are layout nodes, so their `Sprite` is fetched for the view to change the
  // ground.
  const skins = {
    topSkinSp: head.need(Sprite),
    bannerSkinSp,
    itemIconSkinSp: pointIcon,
    daysNodeSkinSp: points.need(Sprite),
    BGSkinSp: daysGround,
  };
  const stage = column({ gap: gap.s, align: 'stretch' }, [head, points]);
  // More padding, where there is room, keeps the last chest's bubble off the banner.
  attach(stage, BothLooks, {
    // The wide look has a fixed 94. The tall one gets 70 plus the extra height, held between 0 and
    // 56: an extra 30 gives 100, an extra 200 gives 126, and a negative one leaves 70.
    arrange: isWide => points.need(Layout).set({ padTop: isWide ? 94 : 70 + Math.min(56, Math.max(0, extraHeight())) }),
  });
  return attach(hubPage(tallHalves(stage, page), { gap: gap.s }), SevenDayHoliday, { page, ...skins });
}
