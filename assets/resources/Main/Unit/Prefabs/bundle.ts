/*
 * Maps prefab paths of units, landmarks, labels and effects to the functions that build them. A
 * deposit takes its number from the path, and a skill without a warning of its own falls back to
 * the shared player with one sprite.
 */
import { prefabFolder } from '#engine/assets/prefabFolder';
import { areaAnimation, effects } from './effects';
import { labels } from './labels';
import { deposit, fallenHero, mistLamp, outputBar, worker } from './landmarks';
import { units } from './units';
import { warnings } from './warnings';

export default prefabFolder(
  {},
  {
    'Units/{name}': ({ name }) => units[name],
    'FunctionBuilding/ProgressNode': () => outputBar,
    'FunctionBuilding/NPCNode': () => worker,
    'DeathHero/DeathHeroNode': () => fallenHero,
    'Mist/MistFunctionAnimation': () => mistLamp,
    'SpecialMaterial/Animation_{id}':
      ({ id }) =>
      () =>
        deposit(Number(id)),
    'Label/{name}': ({ name }) => labels[name],
    'Effect/{name}': ({ name }) => effects[name],
    'Effect/Skill/SkillAnimation_{id}': ({ id }) => warnings[id] ?? areaAnimation,
  },
);
