/*
 * Builds the window that closes an arena season, with the season's rank, score and rewards under
 * an animated title. The title borrows the motions of a won battle.
 */
import { languages } from '#framework/text/languages';
import { heading } from '#kit/frames';
import { resultPanel, rewardGrid } from '#kit/modes';
import { attach, column, row } from '#kit/node';
import { label } from '#kit/show';
import { closeLine, darkBackdrop, prizeGlow } from '#kit/triumphs';
import { ArenaSeasonRewardView } from '#modes/arena/rewards/seasonViews';
import { appearClip } from '#resources/Common/shows/entrance';
import { resultShow } from '#resources/Common/shows/result';
import { largeWindow } from '#resources/Common/view';

export default () => {
  // The winning motions are registered under season names, so whatever plays them must ask for
  // season_appear and season_idle.
  const resultSpine = resultShow({ win: '赛季结算' }, m => ({ season_appear: m.win, season_idle: m.winIdle }));
  const figure = () => label('', { look: 'rim', size: 34, colour: 'gold' });
  const seasonRank = figure();
  const seasonScore = figure();
  const rewards = rewardGrid();
  // This list is used twice, for the layout and for the entrance clip. The backdrop, the glow and
  // the title are left out of that clip.
  const panels = [
    resultPanel([row({ gap: 30 }, [seasonRank, seasonScore]), heading(languages.common_season_reward_name, { colour: 'gold' }), rewards]),
    closeLine(),
  ];
  const root = largeWindow(column({ w: 660, gap: 26 }, [darkBackdrop(), prizeGlow(), resultSpine, ...panels]));
  const anim = appearClip(root, 'ArenaBattleResultView_appear', panels, { delay: 0.4, step: 0.15, events: { icon_appear: 1 } });
  return attach(root, ArenaSeasonRewardView, { anim, resultSpine, seasonRank, seasonScore, rewards });
};
