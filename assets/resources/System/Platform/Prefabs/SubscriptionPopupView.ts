/*
 * Builds the popup where players choose which reminders they want. Each reminder is a row with its
 * own switch and its own component; the same components are laid out in the sheet and handed to
 * SubscriptionPopupView, which also gets the button for subscribing to all of them.
 */
import { button } from '#kit/buttons';
import { onOff } from '#kit/controls';
import { popup, sheet } from '#kit/frames';
import { attach, column, type Picture, row, signOf, space } from '#kit/node';
import { label, sprite } from '#kit/show';
import { SubscriptionPopupItemView } from '#platform/subscriptions/SubscriptionPopupItemView';
import { SubscriptionPopupView } from '#platform/subscriptions/SubscriptionPopupView';
import { view } from '#resources/Common/view';

/**
 * Returns the attached component, not the bare node, so the result serves both as a child of the
 * sheet and as a part of the view.
 */
function message(picture: Picture, title: string, text: string): SubscriptionPopupItemView {
  const switchButton = onOff();
  const texts = column({ gap: 4, align: 'start' }, [
    label(title, { look: 'bold' }),
    label(text, { colour: 'soft', size: 'small', align: 'left', w: 340 }),
  ]);
  // The space takes the free width and pushes the switch to the right edge, whatever the length of
  // the texts.
  const root = row({ h: 104, bg: 'card', gap: 16, pad: [0, 20] }, [sprite(signOf(picture), 64), texts, space(), switchButton]);
  return attach(root, SubscriptionPopupItemView, { switchButton });
}

export default () => {
  const recruit = message('icon/beer-stein/amber', '酒馆招募', '新的英雄来到酒馆时提醒我');
  const sign = message('icon/calendar/red', '每日签到', '签到奖励可以领取时提醒我');
  const tower = message('icon/white-tower/steel', '试炼之塔', '爬塔奖励结算时提醒我');
  const hint = label('开启后，即使离开游戏也不会错过重要时刻。', { wrap: true, align: 'center', colour: 'soft', size: 'small' });
  const allSubscribeButton = button('main', '全部订阅');
  const page = sheet({ pad: [22, 16, 16, 16], gap: 12 }, [hint, recruit, sign, tower]);
  const frame = popup('消息订阅', {}, [page, row({ justify: 'center' }, [allSubscribeButton])]);
  // These names decide which reminder a row stands for. All three rows have one type, so swapped
  // rows would compile and connect a switch to the wrong text.
  return view(frame, SubscriptionPopupView, {
    recruitHallHeroRefreshSubscriptionItemView: recruit,
    dailySignRewardRefreshSubscriptionItemView: sign,
    trialTowerRewardSettlementSubscriptionItemView: tower,
    allSubscribeButton,
  });
};
