/*
 * Serves the fixed prefabs found by the glob, plus a numbered family of rank views that are built
 * on request from `rankPage`.
 */
import { ActivityRankView } from '#activities/ranks/ActivityRankMainView';
import { ActivityRankItemView, ActivityServerRankItemView } from '#activities/ranks/playerRows';
import { ActivityRankRewardItemView } from '#activities/ranks/tierRows';
import { memberNames } from '#art/folders/members';
import { prefabFolder } from '#engine/assets/prefabFolder';
import { attach } from '#kit/node';
import { pb } from '#protocol/pb';
import { rankPage } from './rankPage';

const names = memberNames(pb.USER_RANK_TYPE, 'USER_RANK_TYPE_');

export default prefabFolder(import.meta.glob(['./Prefabs/**/*.ts', '!**/*.test.ts'], { eager: true }), {
  'Prefabs/ActivityRankView{type}':
    ({ type }) =>
    () => {
      // A type whose name ends in `_SERVER` gets rows for servers. An unknown number yields
      // `undefined` here and so falls back to player rows.
      const ranksServers = names.get(Number(type))?.endsWith('_SERVER');
      const { root, parts } = rankPage(ranksServers ? ActivityServerRankItemView : ActivityRankItemView, ActivityRankRewardItemView);
      return attach(root, ActivityRankView, parts);
    },
});
