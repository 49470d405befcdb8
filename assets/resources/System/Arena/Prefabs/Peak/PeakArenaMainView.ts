/*
 * Builds the page of the peak arena: a title with a countdown and a shop button, a banner, the
 * ladder of ranked players and a panel of buttons at the bottom. The ladder fills a scroll area
 * with templates chosen by rank. On wide screens the title, the banner and the buttons move to the
 * stage beside the ladder, and the tops and heights given here must fit together for that.
 */
import { languages } from '#framework/text/languages';
import { helpButton } from '#kit/buttons';
import { besidePicture, heading } from '#kit/frames';
import { scroll } from '#kit/lists';
import { attach, column, edges, free, row, space } from '#kit/node';
import { banner } from '#kit/scenes';
import { label, rich, sprite } from '#kit/show';
import { countdown } from '#kit/smallParts';
import { gap } from '#kit/theme';
import { PeakArenaMainView } from '#modes/arena/peak/PeakArenaMainView';
import { PeakLadder } from '#modes/arena/peak/PeakLadder';
import { pb } from '#protocol/pb';
import { appearClip } from '#resources/Common/shows/entrance';
import { podiumItem, rungItem } from '#resources/System/Arena/ladderItems';
import { pageButtons } from '#resources/System/Arena/pieces';
import { storeButton } from '#resources/System/Shop/storeButton';
import { HelpID } from '#ui/lists/HelpID';
import { StageHalf } from '#ui/views/Half';

/**
 * Each look holds up to its lastRank, in rising order: ranks 1 to 3 have a podium item each, 4 to
 * 10 are red, 11 to 20 gold and 21 to 50 blue. The infinite last entry leaves no rank without a
 * look.
 */
const looks = [
  ...([1, 2, 3] as const).map(rank => ({ lastRank: rank, template: podiumItem(rank) })),
  { lastRank: 10, template: rungItem('discRed') },
  { lastRank: 20, template: rungItem('discGold') },
  { lastRank: 50, template: rungItem('discBlue') },
  { lastRank: Number.POSITIVE_INFINITY, template: rungItem('discGreen') },
];

export default () => {
  const timer = countdown();
  const { parts: buttons, reportRedDot } = pageButtons();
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
  // The ladder is attached to the scroll area it fills, so placing the ladder in the layout places
  // the scroll area too.
  const ladder = attach(scrollView, PeakLadder, { scrollView, looks });
  // Shares a column with the ladder and starts hidden, so at first the ladder has that space to
  // itself.
  const tipNode = column({ bg: 'glass', pad: [20, 30], gap: gap.m, align: 'stretch', hidden: true }, [
    heading(languages.peak_arena_get_listed_tittle, { colour: 'gold' }),
    rich(languages.peak_arena_get_listed_desc, { wrap: true, colour: 'cream', lineHeight: 34 }),
  ]);
  const nextRankTip = label('', { look: 'rim', size: 22, colour: 'cream' });
  const nextRankTipNode = row({ gap: gap.s, hidden: true }, [sprite('rise', 24), nextRankTip]);
  const bottomPanel = column({ bg: 'popup', pad: [16, 20, 32, 20], gap: gap.m }, [
    nextRankTipNode,
    row({ gap: 70 }, Object.values(buttons)),
  ]);
  // Comes last among the root's children, so that notices are drawn over the rest of the page.
  const noticeBarParent = free({ w: 500, h: 36, pin: { top: 96 } });
  // On a wide screen head, picture and bottom panel stand beside the ladder, and need a little more height than a stage has.
  const above = column({ align: 'stretch' }, [head]);
  const below = column({ align: 'stretch' }, [bottomPanel]);
  // On a wide screen the three parts follow each other with gaps of 8 pixels: the head covers -60
  // to 16, the picture 24 to 400 and the bottom panel 408 to 564. Changing one height means moving
  // the parts below it.
  attach(above, StageHalf, { top: -60, height: 76 });
  attach(below, StageHalf, { top: 408, height: 156 });
  const [picture, panel] = besidePicture(banner('peakArena'), column({ grow: 1, gap: gap.s, align: 'stretch' }, [ladder, tipNode]), {
    top: 24,
    height: 376,
  });
  const root = column({ pin: edges, pad: [6, 14, 0, 14], gap: gap.s, align: 'stretch' }, [picture, above, panel, below, noticeBarParent]);
  return attach(root, PeakArenaMainView, {
    ...buttons,
    timer,
    ladder,
    reportRedDot,
    tipNode,
    noticeBarParent,
    nextRankTipNode,
    nextRankTip,
    content: appearClip(root, 'PeakArenaMainView_appear', [head, ladder, tipNode, bottomPanel], { step: 0.04 }),
  }).node;
};
