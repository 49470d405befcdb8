import { heroStrength, powerOf } from '#content/formulas';
import { allTitles } from '#content/social/titles';
import { heroes, type WorldHero } from '#content/world';
import type { Plain } from '#protocol/message';
import type { pb } from '#protocol/pb';
import type { GameServer } from '../GameServer';
import { region } from '../servers';

export interface SimulatedHero {
  hero: WorldHero;
  level: number;
  stars: number;
  attack: number;
  hp: number;
  power: number;
}

/** A player whom the peer invents, to fill boards, guilds and arenas. */
export interface SimulatedPlayer {
  brief: Plain<pb.BriefUserInfo> & { UID: string; RoleID: string; Name: string };
  /** The team's level. */
  level: number;
  /** Five heroes, the leader first. */
  team: readonly SimulatedHero[];
  /** The team's power with training and equipment, as everybody sees it. */
  power: number;
  /** The power of the heroes alone. */
  barePower: number;
}

const firstWords = ['晚风', '松间', '白露', '南山', '小桥', '拾光', '青苔', '远帆', '暖阳', '野渡'];
const secondWords = ['旅人', '剑客', '樵夫', '团子', '守夜人', '阿狸花'];
const allHeroes: readonly WorldHero[] = Object.values(heroes);
const HIGHEST_LEVEL = 100;

/** Creates a server's simulated players. They are the same after each start. */
export function simulatePlayers(server: Pick<GameServer, 'id' | 'name' | 'isSettled'>): SimulatedPlayer[] {
  const count = firstWords.length * secondWords.length;
  const [weakest, strongest] = server.isSettled ? [18, 52] : [2, 16];
  const simulatedPlayers = Array.from({ length: count }, (_, i) => {
    // 37 has no common divisor with the count, so all names and heroes appear, without a visible pattern.
    const n = (i * 37 + server.id * 11) % count;
    const team = [0, 1, 2, 3, 4].map(place => allHeroes[(n + place * (1 + (i % 12))) % allHeroes.length]);
    const brief = {
      UID: String(100_000 * server.id + 90_000 + i),
      RoleID: `${server.id}9${String(i).padStart(5, '0')}`,
      Name: firstWords[n % firstWords.length] + secondWords[Math.floor(n / firstWords.length)],
      ServerID: server.id,
      ServerIndex: server.id,
      ServerName: server.name,
      SrvGroupID: 1,
      ...region,
      Avatar: team[0].id,
    };
    return playerAtLevel(brief, team, Math.round(strongest - ((strongest - weakest) * i) / (count - 1)));
  }).sort((a, b) => b.barePower - a.barePower);
  simulatedPlayers.forEach((simulated, i) => {
    chooseLeader(simulated, simulatedPlayers.slice(Math.max(0, i - 2), i));
  });
  return simulatedPlayers;
}

/** Chooses a leader that differs from the neighbours' in the ranking, since podiums show three leaders side by side. */
function chooseLeader(simulated: SimulatedPlayer, neighbours: readonly SimulatedPlayer[]): void {
  const { brief, team } = simulated;
  const leader = team.find(({ hero }) => neighbours.every(other => other.team[0].hero !== hero)) ?? team[0];
  simulated.team = [leader, ...team.filter(member => member !== leader)];
  brief.Avatar = leader.hero.id;
}

/** Returns the simulated player at the level whose bare power is closest to the given one. */
export function withPower({ brief, team }: SimulatedPlayer, power: number): SimulatedPlayer {
  const members = team.map(({ hero }) => hero);
  const levels = Array.from({ length: HIGHEST_LEVEL }, (_, i) => playerAtLevel(brief, members, i + 1));
  return levels.reduce((best, one) => (Math.abs(one.barePower - power) < Math.abs(best.barePower - power) ? one : best));
}

function playerAtLevel(brief: SimulatedPlayer['brief'], members: readonly WorldHero[], level: number): SimulatedPlayer {
  const stars = Math.min(5, Math.floor(level / 8));
  const team = members.map(hero => {
    const strength = heroStrength(hero, level, stars);
    return { hero, level, stars, ...strength, power: powerOf(strength) };
  });
  const UserTitleID = allTitles.findLast(title => title.level && title.level <= level && Number(brief.UID) % 3 === 0)?.id ?? 0;
  const barePower = team.reduce((sum, { power }) => sum + power, 0);
  return { brief: { ...brief, Level: level, UserTitleID }, level, team, power: Math.round(barePower * (1 + level / 22)), barePower };
}
