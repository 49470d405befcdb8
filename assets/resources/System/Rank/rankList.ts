/*
 * Makes the scrolling list that ranking boards show, one row per entry with place, head, names,
 * power and likes. The dragon nest flag is fixed when the list is made and reaches every row
 * through the closure. It swaps the like button for a nest badge and a further button, while the
 * same RankInfoItemView serves both kinds of row.
 */
import { Sprite } from '#engine/widgets/sprite';
import { clickable, iconButton } from '#kit/buttons';
import { rankMark } from '#kit/cells';
import { list } from '#kit/lists';
import { attach, column, edges, row, stack } from '#kit/node';
import { headIcon } from '#kit/portraits';
import { label, nameColumn, sprite } from '#kit/show';
import { gap } from '#kit/theme';
import { nestBadge } from '#resources/System/DragonNest/records';
import { RankInfoItemView } from '#social/rank/RankInfoItemView';
import { RankLine } from '#ui/widgets/ranks/RankLine';

/** The names of the towers, in the order of their boards. */
export const TOWER_NAMES = ['冰', '血', '雷', '岩', '暗', '毒', '火'];

/**
 * The keys are used twice: they are the field names on RankInfoItemView, and their order is the
 * order of the pieces from left to right in the row.
 */
function dragonNestParts() {
  return {
    dragonNestRankItem: nestBadge(),
    rightCommonBtn: iconButton('icon/scroll-unfurled/paper', { disc: 'blue' }),
  };
}

function rankEntry(isDragonNest: boolean) {
  const mark = rankMark();
  const head = headIcon({ w: 74 });
  const serverNameText = label('', { size: 20 });
  const guildNameText = label('', { colour: 'soft', size: 'small' });
  const guild = row({ gap: gap.xs }, [sprite('icon/griffin-symbol/bronze', 24), guildNameText]);
  // `nameColumn` makes the label for the player's name itself, which is why that label is later
  // read from `names.nameLabel`.
  const names = nameColumn({ look: 'bold', size: 26 }, [serverNameText, guild], { gap: gap.xs, lineGap: gap.s });
  const powerText = label('', { look: 'bold', colour: 'power', size: 28 });
  const liked = sprite('icon/hearts/red', 40).node;
  const unLiked = sprite('icon/hearts/paper', 40).node;
  const likeNumText = label('', { look: 'bold', size: 'small' });
  // In the dragon nest the like column is hidden rather than left out, so the view still gets its
  // hearts, count and button. The two hearts lie on top of each other, and the view has to show
  // just one.
  const like = column({ w: 68, h: 84, justify: 'center', hidden: isDragonNest }, [stack({}, [liked, unLiked]), likeNumText]);
  // Other boards have undefined here. Spreading it further down adds no children and no fields, so
  // the view's dragon nest fields stay unset there.
  const dragonNest = isDragonNest ? dragonNestParts() : undefined;
  const root = row({ h: 108, bg: 'card', pad: [0, 14], gap: 14 }, [
    mark,
    column({ pad: [0, 4, 12, 0] }, [head]),
    names,
    powerText,
    like,
    ...Object.values(dragonNest ?? {}),
  ]);
  // `rankBg` is the Sprite behind the row, which exists because `root` has a `bg`. The place mark
  // gets its own RankLine component, and the view holds that component rather than the node.
  return attach(root, RankInfoItemView, {
    userNameText: names.nameLabel,
    serverNameText,
    guildNameText,
    powerText,
    liked,
    unLiked,
    likeNumText,
    ...dragonNest,
    rankBg: root.need(Sprite),
    place: attach(mark, RankLine, mark.parts),
    headIcon: head,
    likeBtn: clickable(like),
  });
}

/**
 * Each row is built by a fresh call, so rows share no nodes.
 */
export const rankList = (isDragonNest: boolean) => list(() => rankEntry(isDragonNest), { pin: edges, gap: gap.s });
