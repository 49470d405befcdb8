/*
 * Builds the window for upgrading a dungeon building. Each caption gets one line with the present
 * value, an arrow and the next value; below stand the cost, the time and the buttons. Texts and
 * pictures that depend on the building start empty and are handed to `DungeonBuildingView`, which
 * receives the arrays in caption order.
 */
import { theme } from '#art/scenes/themes';
import { SkeletonPlayer } from '#engine/animation/skeletonPlayer';
import { pictureAt } from '#engine/assets/picture';
import { languages } from '#framework/text/languages';
import { button } from '#kit/buttons';
import { heading, popup, sheet } from '#kit/frames';
import { rewardStrip } from '#kit/items';
import { closeHint } from '#kit/itemTips';
import { column, free, nodeOf, row, space, stack } from '#kit/node';
import { scenePath } from '#kit/scenes';
import { label, sprite } from '#kit/show';
import { fact } from '#kit/smallParts';
import { gap } from '#kit/theme';
import { DungeonBuildingView } from '#modes/dungeons/centre/DungeonBuildingView';
import { effects } from '#resources/Common/effects';
import { view } from '#resources/Common/view';

/**
 * The order of the keys fixes the order of the lines and of the three arrays given to the view:
 * index 0 is the building's own level, 1 to 3 are the difficulties.
 */
const captionKeys = ['resource_building_level', 'dungeon_level_normal', 'dungeon_level_elite', 'dungeon_level_nightmare'];

export default () => {
  const curLevels = captionKeys.map(() => label('', { look: 'bold', w: 110 }));
  const nextLevels = captionKeys.map(() => label('', { look: 'bold', colour: 'good', w: 110 }));
  // Arrow and next value share one row, so hiding that row removes both and leaves the present
  // value alone.
  const maxLevelHideNodes = nextLevels.map(next => row({ gap: gap.m }, [sprite('arrowRight', 24), next]));
  const lines = captionKeys.map((key, i) =>
    row({ h: 50, bg: 'card', pad: [0, 18], gap: gap.m }, [
      label(languages[key], { colour: 'soft', size: 22 }),
      space(),
      curLevels[i],
      maxLevelHideNodes[i],
    ]),
  );
  const buildingIcon = sprite(null, 250);
  // The view works with the player, not with the effect's root, so the component is taken from the
  // node here. It later sits in a 1 by 1 holder and takes no room from the icon.
  const burst = nodeOf(effects.goddessEquipEffect()).need(SkeletonPlayer);
  const consumeItems = rewardStrip({ size: 116, gap: 48 });
  const time = fact('icon/hourglass', '', { dark: true });
  const consumePanel = column({ gap: gap.m }, [heading(languages.resource_building_cost, { colour: 'gold' }), consumeItems, time]);
  const btnUpgrade = button('main', languages.common_btn_upgrade, { w: 230, h: 76 });
  const btnSpeedUp = button('main', languages.common_btn_speed_up, { w: 230, h: 76 });
  // Both buttons have the same size and lie in the same place, so just one of them should be
  // active at a time.
  const buttonPanel = stack({}, [btnUpgrade, btnSpeedUp]);
  const hintText = label('', { look: 'rim', colour: 'gold', h: 70 });
  const frame = popup('', { w: 620 }, [
    stack({ h: 260, bg: pictureAt(scenePath('banner', theme('cavern', '#8c6cf0', null))) }, [
      sprite('glow', 380, 250, { tint: 'sky', opacity: 130 }),
      buildingIcon,
      free({ w: 1, h: 1 }, [burst]),
    ]),
    sheet({ gap: gap.s }, lines),
    consumePanel,
    buttonPanel,
    hintText,
    closeHint(),
  ]);
  return view(frame, DungeonBuildingView, {
    title: frame.title,
    curLevels,
    nextLevels,
    maxLevelHideNodes,
    buildingIcon,
    upgradeSpines: [burst],
    consumeItems,
    consumePanel,
    upgradeTimeText: time.value,
    btnUpgrade,
    btnSpeedUp,
    buttonPanel,
    hintText,
  });
};
