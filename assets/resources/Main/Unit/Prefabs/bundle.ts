import { prefabFolder } from '#engine/assets/prefabFolder';
import { areaAnimation, effects } from './effects';
import { labels } from './labels';
import { units } from './units';
import { warnings } from './warnings';

export default prefabFolder(
  {},
  {
    'Units/{name}': ({ name }) => units[name],
    'Label/{name}': ({ name }) => labels[name],
    'Effect/{name}': ({ name }) => effects[name],
    'Effect/Skill/SkillAnimation_{id}': ({ id }) => warnings[id] ?? areaAnimation,
  },
);
