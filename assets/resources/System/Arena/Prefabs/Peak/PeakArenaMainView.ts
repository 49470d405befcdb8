import { designSize } from '#engine/screen';
import { languages } from '#framework/text/languages';
import { helpButton } from '#kit/buttons';
import { heading } from '#kit/frames';
import { scroll } from '#kit/lists';
import { attach, column, edges, free, node, row, space } from '#kit/node';
import { label, rich, sprite } from '#kit/show';
import { countdown } from '#kit/smallParts';
import { gap } from '#kit/theme';
import { PeakArenaMainView } from '#modes/arena/peak/PeakArenaMainView';
import { PeakLadder } from '#modes/arena/peak/PeakLadder';
import { pb } from '#protocol/pb';
import { entrance } from '#resources/Common/shows/entrance';
import { podiumItem, rungItem } from '#resources/System/Arena/ladderItems';
import { pageButtons } from '#resources/System/Arena/pieces';
import { storeButton } from '#resources/System/Shop/storeButton';
import { HelpID } from '#ui/lists/HelpID';
import { PhoneSized } from '#ui/views/PhoneSized';

const looks = [
  ...([1, 2, 3] as const).map(rank => ({ lastRank: rank, template: podiumItem(rank) })),
  { lastRank: 10, template: rungItem('discRed') },
  { lastRank: 20, template: rungItem('discGold') },
  { lastRank: 50, template: rungItem('discBlue') },
  { lastRank: Number.POSITIVE_INFINITY, template: rungItem('discGreen') },
];

export default () => {
  const [timer, { parts: buttons, reportRedDot }] = [countdown(), pageButtons()];
  const title = row({ gap: gap.m }, [
    label(languages.peak_arena_tittle, { look: 'gold', size: 42 }),
    helpButton(HelpID.PEAK_ARENA, { w: 44 }),
  ]);
  const head = row({ h: 76, pad: [0, 8] }, [
    column({ align: 'start' }, [title, timer]),
    space(),
    storeButton(pb.BLACK_MARKET_SECOND_TYPE.BLACK_MARKET_SECOND_TYPE_PVP_PEAK),
  ]);
  const scrollView = scroll({ grow: 1, bg: 'veil' }, []);
  const ladder = attach(scrollView, PeakLadder, { scrollView, looks });
  const tipNode = column({ bg: 'glass', pad: [20, 30], gap: gap.m, align: 'stretch', hidden: true }, [
    heading(languages.peak_arena_get_listed_tittle, { colour: 'gold' }),
    rich(languages.peak_arena_get_listed_desc, { wrap: true, colour: 'cream', lineHeight: 34 }),
  ]);
  const nextRankTip = label('', { look: 'rim', size: 22, colour: 'cream' });
  const nextRankTipNode = row({ gap: gap.s, hidden: true }, [sprite('rise', 24), nextRankTip]);
  const desk = column({ bg: 'popup', pad: [16, 20, 32, 20], gap: gap.m }, [nextRankTipNode, row({ gap: 70 }, Object.values(buttons))]);
  const noticeBarParent = free({ w: 500, h: 36, pin: { top: 96 } });
  const root = column({ w: designSize.width, pin: { top: 0, bottom: 0 }, pad: [6, 14, 0, 14], gap: gap.s, align: 'stretch' }, [
    head,
    ladder,
    tipNode,
    desk,
    noticeBarParent,
  ]);
  attach(root, PeakArenaMainView, {
    ...buttons,
    ...{ timer, ladder, reportRedDot, tipNode, noticeBarParent, nextRankTipNode, nextRankTip },
    content: entrance(root, 'PeakArenaMainView_appear', [head, ladder, tipNode, desk], { step: 0.04 }),
  });
  return attach(node({ pin: edges }, [root]), PhoneSized, {}).node;
};
