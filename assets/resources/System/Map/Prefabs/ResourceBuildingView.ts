/*
 * Builds the window of a resource building: a banner with its picture and store, three rows that
 * compare this level with the next, the cost of an upgrade and the buttons. Texts and pictures
 * start empty, and ResourceBuildingView gets the parts by name. The three rows come from one
 * helper, whose pieces are spread over separate properties at the end.
 */
import { theme } from '#art/scenes/themes';
import { button } from '#kit/buttons';
import { bar } from '#kit/controls';
import { popup, sheet } from '#kit/frames';
import { rewardStrip } from '#kit/items';
import { column, row, space, stack } from '#kit/node';
import { banner } from '#kit/scenes';
import { label, sprite } from '#kit/show';
import { fact } from '#kit/smallParts';
import { gap } from '#kit/theme';
import { blast, blastTracks, playerOn } from '#resources/Common/shows/show';
import { view } from '#resources/Common/view';
import { ResourceBuildingView } from '#world/resources/ResourceBuildingView';

/** A value now, and at the next level. */
function growing(name: string) {
  const now = label('', { look: 'bold', w: 150 });
  const next = label('', { look: 'bold', colour: 'good', w: 150 });
  // Arrow and next value share one node, so that both can be hidden at once while the present
  // value stays.
  const ahead = row({ gap: gap.m }, [sprite('arrowRight', 26), next]);
  return { root: row({ h: 54, bg: 'card', pad: [0, 20], gap: gap.m }, [label(name), space(), now, ahead]), now, next, ahead };
}

export default () => {
  const buildingIcon = sprite(null, 240);
  // The burst is as large as the picture it shares a stack with, and is played by a player that
  // knows only `appear`.
  const cheer = playerOn(stack({ w: 240, h: 240 }, blast(420, 'gold')), { appear: { tracks: blastTracks(0.05, 420) } });
  const outputResourceIcon = sprite(null, 52);
  const store = bar(230, { h: 30 });
  const outputTimeText = label('', { look: 'rim', size: 22, w: 290, align: 'left' });
  const head = banner(theme('meadow', '#4c9ce8', null), { h: 270, title: '仓库' }, [
    row({ gap: gap.s }, [outputResourceIcon, store]),
    outputTimeText,
  ]);
  head.root.add(stack({ pin: { right: 40 } }, [buildingIcon, cheer]));

  const level = growing('等级');
  const output = growing('产量');
  const limit = growing('存储上限');
  const consumeItemsLayout = rewardStrip({ size: 104, gap: 40, justify: 'center' });
  const time = fact('icon/hourglass/gold', '');
  // Groups cost and duration, so that the view can treat them as one.
  const consumePanel = column({ gap: gap.m }, [consumeItemsLayout, time]);
  const btnUpgrade = button('main', '升级', { w: 240 });
  // Starts hidden, so a new window offers only the upgrade.
  const btnSpeedUp = button('main', '加速', { w: 240, hidden: true });
  const buttonPanel = row({ justify: 'center' }, [btnUpgrade, btnSpeedUp]);
  // The fixed height keeps the buttons from moving when the text changes.
  const hintText = label('', { look: 'rim', colour: 'gold', h: 60, w: 560, self: 'center' });
  const frame = popup('', {}, [
    head,
    sheet({ gap: gap.s, pad: 16 }, [level, output, limit, column({ pad: [6, 0, 0, 0] }, [consumePanel])]),
    hintText,
    buttonPanel,
  ]);
  // `maxLevelHideNodes` takes the `ahead` part of each row. Without them a row still shows its
  // name and its present value.
  return view(frame, ResourceBuildingView, {
    title: frame.title,
    curLevel: level.now,
    nextLevel: level.next,
    curOutput: output.now,
    nextOutput: output.next,
    curSaveLimit: limit.now,
    nextSaveLimit: limit.next,
    progressText: store.label,
    slider: store.bar,
    upgradeTimeText: time.value,
    maxLevelHideNodes: [level.ahead, output.ahead, limit.ahead],
    upgradeSpines: [cheer],
    buildingIcon,
    outputResourceIcon,
    outputTimeText,
    consumeItemsLayout,
    consumePanel,
    buttonPanel,
    hintText,
    btnUpgrade,
    btnSpeedUp,
  });
};
