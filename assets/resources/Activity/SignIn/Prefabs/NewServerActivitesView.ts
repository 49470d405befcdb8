/*
 * Builds the hub screen for new server activities, a list of large entries that slide in from
 * outside. Each row has two layers: an outer holder that the list places and an inner face that
 * carries the content and the animation.
 */
import { type HubEntry, NewServerActivitesItem, NewServerActivitesView, OFF_STAGE } from '#activities/signin/hub/NewServerActivitesView';
import { Clip } from '#engine/animation/clip';
import { ClipAnimation } from '#engine/animation/clipAnimation';
import { track } from '#engine/animation/track';
import { Sprite } from '#engine/widgets/sprite';
import { clickable, redDot } from '#kit/buttons';
import { fullScreen } from '#kit/frames';
import { list } from '#kit/lists';
import { attach, column, free, stack } from '#kit/node';
import { label } from '#kit/show';
import { gap } from '#kit/theme';
import { view } from '#resources/Common/view';
import { timeLeft } from '../dayBoard';

/** Size of a row. Five rows fit above the back button. */
const size = { w: 680, h: 178 };
/**
 * Both tracks end at 0, so the face always comes to rest exactly on its holder. One clip serves
 * all rows, as it holds no state of a single row.
 */
const move = new Clip({
  name: 'Move',
  tracks: [track('', 'x', [0, OFF_STAGE.x], [0.32, 0, 'backOut']), track('', 'y', [0, OFF_STAGE.y], [0.32, 0])],
});

/** Width of the text: seven characters, so that each half of the sentence has a line. */
const words = 262;

function hubRow(): NewServerActivitesItem {
  const descTxt = label('', { look: 'title', size: 36, w: words, wrap: true });
  const timeTxt = timeLeft();
  const dot = redDot({ right: 6, top: 6 });
  const face = stack({ ...size, bg: 'night' }, [column({ pin: { left: 28 }, gap: gap.s, align: 'start' }, [descTxt, timeTxt]), dot]);
  // There is no default clip, so the view must start the move itself.
  const nodeAnimation = attach(face, ClipAnimation, { clips: [move] });
  const parts = { bgSprite: face.need(Sprite), descTxt, timeTxt, btn: clickable(face, 0.97), redDot: dot, nodeAnimation };
  // The holder keeps the row's full size while the face is away. If the list's own node were
  // animated, the slide to 0 would override the position given by the list.
  return attach(free({ ...size }, [face]), NewServerActivitesItem, parts);
}

export default () => {
  const listView = list<HubEntry>(hubRow, { grow: 1, gap: gap.m });
  const frame = fullScreen('新服活动', { theme: 'newServer', topBar: true, double: true }, [listView]);
  return view(frame, NewServerActivitesView, { listView });
};
