/*
 * Builds the VIP page: a banner with level and experience, a sheet of privileges to leaf through,
 * and a gift card. `privilegeSheet` and `giftCard` each return a root for the page and the parts
 * for the view, and the default export merges those parts for `VipMainView`. The sheet holds three
 * panels side by side behind a mask of one panel's size, and two clips slide them.
 */
import { theme } from '#art/scenes/themes';
import { Clip } from '#engine/animation/clip';
import { ClipAnimation } from '#engine/animation/clipAnimation';
import { track } from '#engine/animation/track';
import { pictureAt } from '#engine/assets/picture';
import { Mask } from '#engine/widgets/mask';
import { buttonFace, clickable, iconButton } from '#kit/buttons';
import { bar } from '#kit/controls';
import { heading, headingText } from '#kit/frames';
import { hubPage } from '#kit/hubs';
import { rewardStrip } from '#kit/items';
import { list } from '#kit/lists';
import { attach, column, free, row, space, stack } from '#kit/node';
import { discountTag } from '#kit/prices';
import { banner, scenePath, stillLife } from '#kit/scenes';
import { label, rich, sprite } from '#kit/show';
import { gap } from '#kit/theme';
import { VipPrivilegeItemView, VipPrivilegeSelectContent } from '#social/vip/privilegeViews';
import { VipMainView } from '#social/vip/VipMainView';

/**
 * The size of a panel, of the window onto the panels, and the distance of a slide. All three must
 * agree, or a slide would stop between two panels.
 */
const panel = { w: 530, h: 430 };

function privilegeRow(): VipPrivilegeItemView {
  const desc = rich('', { look: 'bold', size: 30 });
  return attach(row({ h: 64, bg: 'card', pad: [0, 24], gap: gap.m }, [sprite('star', 34), desc]), VipPrivilegeItemView, { desc });
}

/**
 * One panel of privileges. `place` says where it stands beside the middle one: -1, 0 and 1 give x
 * = -530, 0 and 530.
 */
function privileges(place: -1 | 0 | 1): VipPrivilegeSelectContent {
  const levelLabel = label('', { look: 'gold', size: 40 });
  const listView = list<string>(privilegeRow, { grow: 1, gap: gap.xs });
  // Shares the panel with the list and starts visible; the view gets it to show or hide.
  const tipNode = label('该等级暂无特权', { look: 'rim', pin: { top: 90 } }).node;
  const head = row({ gap: gap.s, justify: 'center', h: 52 }, [levelLabel, label('特权', { look: 'gold', size: 34 })]);
  const treasure = stillLife(['coins', 'trophy', 'gems'], 164, { pin: { bottom: 0 } });
  // Anchored at its lower edge, so a change of scale would keep it standing on the panel's floor.
  treasure.setAnchor(0.5, 0);
  const root = column({ ...panel, gap: gap.s, align: 'stretch' }, [treasure, head, listView, tipNode]);
  root.x = place * panel.w;
  return attach(root, VipPrivilegeSelectContent, { levelLabel, listView, tipNode, treasure });
}
/**
 * The empty path means the animated node itself. Each slide starts at x = 0, so playing one on a
 * strip that was already moved first puts it back to the middle.
 */
const slide = (name: string, to: number): Clip => new Clip({ name, tracks: [track('', 'x', [0, 0, 'cubicOut'], [0.3, to, 'cubicOut'])] });

function privilegeSheet() {
  // The order is previous, current, next; the view gets the three as a tuple.
  const privilegeSelectContents = [privileges(-1), privileges(0), privileges(1)] as const;
  const panels = free(panel, privilegeSelectContents);
  // Sliding left moves the strip to -530, which brings the panel at 530 into the window. Sliding
  // right shows the one at -530.
  const animation = attach(panels, ClipAnimation, { clips: [slide('VipMainView_left', -panel.w), slide('VipMainView_right', panel.w)] });
  const viewport = free(panel, [panels]);
  // Cuts off the two panels outside the window, which would otherwise lie visibly beside the
  // middle one.
  viewport.addComponent(Mask);
  const leftBtn = iconButton('arrowLeft', { disc: 'blue', pin: { left: 14 } });
  const rightBtn = iconButton('arrowRight', { disc: 'blue', pin: { right: 14 } });
  const vault = pictureAt(scenePath('banner', theme('cavern', '#d8a028', null)));
  const light = sprite('glow', 520, 300, { tint: 'gold', pin: { bottom: 0 } });
  const root = column({ grow: 1, bg: vault, justify: 'center' }, [light, viewport, leftBtn, rightBtn]);
  return { root, parts: { privilegeSelectContents, animation, leftBtn, rightBtn } };
}

/**
 * The card of a level's gift. The button holds price, lock and purchased mark in the same place,
 * so the view should show one at a time; at first only the price is visible.
 */
function giftCard() {
  const title = headingText('');
  const rewards = rewardStrip({ size: 96, scrollAbove: 3 });
  const priceIcon = sprite(null, 38);
  const priceLabel = label('', { look: 'button', size: 28 });
  const priceNode = row({ gap: gap.xs }, [priceIcon, priceLabel]);
  const lockNode = row({ gap: gap.xs, hidden: true }, [sprite('lock', 32), label('未解锁', { look: 'button' })]);
  const claimedNode = row({ gap: gap.xs, hidden: true }, [sprite('check', 32), label('已购买', { look: 'button' })]);
  // Negative insets let the tag stick out of the button, by 6 at the right and 16 at the top.
  const discount = discountTag({ right: -6, top: -16 });
  const buyBtn = clickable(
    stack({ w: 200, h: 72, bg: buttonFace('main'), pad: [0, 0, 6, 0] }, [priceNode, lockNode, claimedNode, discount]),
  );
  const root = column({ bg: 'cardGold', pad: [16, 24], gap: gap.m, align: 'stretch' }, [
    heading(title),
    row({}, [rewards, space(), buyBtn]),
  ]);
  const marks = { lockNode, claimedNode, discountNode: discount.root, discountLabel: discount.text };
  return { root, parts: { title, rewards, priceIcon, priceLabel, priceNode, buyBtn, ...marks } };
}

export default () => {
  const levelLabel = label('', { look: 'gold', size: 64 });
  const needExpLabel = label('', { look: 'rim', size: 20 });
  const nextLevelLabel = label('', { look: 'rim', colour: 'gold', size: 22 });
  const needExpNode = row({ gap: gap.s }, [needExpLabel, nextLevelLabel]);
  const exp = bar(340, { colour: 'gold', h: 28 });
  const own = row({ gap: gap.m }, [sprite('icon/crown/gold', 64), label('VIP', { look: 'gold', size: 48 }), levelLabel]);
  const head = banner('vip', { h: 270 }, [own, exp, needExpNode]);
  // The row with the crown serves as the heading, so the banner's own title is switched off.
  head.title.node.active = false;
  const middle = privilegeSheet();
  const gift = giftCard();
  const parts = { levelLabel, needExpLabel, nextLevelLabel, needExpNode, expBar: exp.bar, expLabel: exp.label };
  // A later spread would overwrite an equal name in an earlier one. The three sets have no name in
  // common, and a new part must keep it so.
  return attach(hubPage([head, middle, gift]), VipMainView, { ...parts, ...middle.parts, ...gift.parts });
};
