/*
 * Builds the window shown when a season is settled: the best three, the player's own rank and the
 * rewards. The pieces that come in one after another are collected in one array, which feeds both
 * the layout and the appear clip.
 */
import { languages } from '#framework/text/languages';
import { heading } from '#kit/frames';
import { resultPanel, rewardGrid } from '#kit/modes';
import { attach, column, free, row, stack } from '#kit/node';
import { label } from '#kit/show';
import { gap } from '#kit/theme';
import { closeLine, darkBackdrop, prizeGlow } from '#kit/triumphs';
import { PeakArenaSeasonRewardView } from '#modes/arena/rewards/seasonViews';
import { appearClip } from '#resources/Common/shows/entrance';
import { blast, blastTracks, playerOn } from '#resources/Common/shows/show';
import { largeWindow } from '#resources/Common/view';
import { podium } from '../pieces';

export default () => {
  const best = podium({ isAcross: true });
  const rewards = rewardGrid();
  const seasonRank = label('', { look: 'critical', size: 76 });
  const rankNode = stack({ w: 170, h: 84 }, [seasonRank]);
  // The burst starts hidden and has its own player. Its size, 520, is given to both `blast` and
  // `blastTracks`, and the two should change together.
  const itemSpineEffect = playerOn(free({ pin: {}, hidden: true }, blast(520, 'gold')), { appear: { tracks: blastTracks(0.05, 520) } });
  const word = (text: string) => label(text, { look: 'rim', size: 30, colour: 'cream' });
  const pieces = [
    stack({ w: 480, h: 86, bg: 'ribbonRed', pad: [0, 0, 14, 0] }, [label('巅峰赛季结算', { look: 'title', size: 38 })]),
    best,
    resultPanel([
      row({ gap: gap.s }, [word('我的排名'), rankNode]),
      heading(languages.common_season_reward_name, { colour: 'gold' }),
      rewards,
      itemSpineEffect,
    ]),
    closeLine(),
  ];
  // The backdrop and the glow stay out of `pieces`, so they are not handed to the appear clip and
  // do not take a turn in its sequence.
  const root = largeWindow(column({ w: 660, gap: gap.l }, [darkBackdrop(), prizeGlow(), ...pieces]));
  const anim = appearClip(root, 'PeakArenaSeasonRewardView_appear', pieces, { step: 0.2, events: { shuzi: 3, texiao: 4, daoju: 5 } });
  return attach(root, PeakArenaSeasonRewardView, { anim, seasonRank, rankNode, rewards, itemSpineEffect, topItems: best.places });
};
