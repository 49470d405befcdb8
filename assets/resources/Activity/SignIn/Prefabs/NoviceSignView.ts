/*
 * Builds the seven-day sign-in popup for new players by putting a hero banner above the common
 * week of day cards, whose list is handed to NoviceSignView.
 */
import { NoviceSignView } from '#activities/signin/days/NoviceSignView';
import { theme } from '#art/scenes/themes';
import { popup } from '#kit/frames';
import { banner } from '#kit/scenes';
import { view } from '#resources/Common/view';
import { week } from '../dayCards';

export default () => {
  const { root, signList } = week();
  const head = banner(theme('meadow', '#58c8a4', 'berserker', 'gifts', 'scroll'), {
    title: '登录送英雄',
    subtitle: '第七天，霜原狂战与你同行',
  });
  return view(popup('七日签到', {}, [head, root]), NoviceSignView, { signList });
};
