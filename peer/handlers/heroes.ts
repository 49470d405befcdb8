import { firstLineUpPlaces, heroStrength, powerOf } from '#content/formulas';
import { heroes } from '#content/world';
import { pb } from '#protocol/pb';
import type { Handlers } from '../Handlers';
import type { Player } from '../Player';

const { knight, berserker, dragonKing, mage, archer, priest } = heroes;

const teamOf = ({ isSettled }: Player) =>
  isSettled
    ? { level: 40, stars: 5, places: 6, members: [knight, berserker, dragonKing, mage, archer, priest] }
    : { level: 1, stars: 0, places: firstLineUpPlaces, members: [knight] };

/** Stand-in until heroes can be gained and raised: the line-up that a role starts with. */
export default (handlers: Handlers): void => {
  handlers.measure(pb.TASK_TYPE.TASK_TYPE_TEAM_LEVEL, player => teamOf(player).level);
  handlers.onLogin((info, player) => {
    const { level, stars, places, members } = teamOf(player);
    info.TeamInfo = {
      Level: level,
      StartingMax: places,
      LeaderUnitID: knight.id,
      StartHeroInfos: members.map(hero => ({
        BriefHeroInfo: { UnitID: hero.id, Level: level, Star: stars, Power: powerOf(heroStrength(hero, level, stars)) },
      })),
    };
  });
};
