/*
 * Checks the guild's records and rules without opening a view: member order, names, history, terms
 * of joining and places in the town. Each test builds its own data, so none depends on another.
 */
import { expect, it } from 'vitest';
import { pb } from '#protocol/pb';
import { HeroPoints } from './city/HeroPoints';
import { isGuildName } from './core/GuildConst';
import { GuildInfo } from './core/GuildInfo';
import { GuildTrendInfoType, trendRows } from './core/trends';
import { JoinTerms } from './settings/JoinTerms';

const { GUILD_MEM_TITLE: Title, GUILD_TRENDS_TYPE: Trend, GUILD_JOIN_TYPE: Join } = pb;

// Each key decides once: the title puts the president first despite a power of 1, power puts 900
// before 500, and at equal power the login at 200 comes before the one at 100.
it('orders members by title, power and last login, and keeps them when an answer brings none', () => {
  const member = (Name: string, MemTitle: pb.GUILD_MEM_TITLE, Power: number, LastLoginTime = 0) => ({
    Name,
    MemTitle,
    Power,
    LastLoginTime,
  });
  const Members = [
    member('early', Title.GUILD_MEM_TITLE_MEMBER, 999, 100),
    member('weak', Title.GUILD_MEM_TITLE_VICE_PRESIDENT, 500),
    member('late', Title.GUILD_MEM_TITLE_MEMBER, 999, 200),
    member('strong', Title.GUILD_MEM_TITLE_VICE_PRESIDENT, 900),
    member('president', Title.GUILD_MEM_TITLE_PRESIDENT, 1),
  ];
  // The second init brings no members and must leave the five from the first in place.
  const guild = new GuildInfo().init(new pb.RichGuildInfo({ Members })).init(new pb.RichGuildInfo());
  expect(guild.Members.map(({ Name }) => Name)).toEqual(['president', 'strong', 'weak', 'late', 'early']);
  expect(guild.isVicePresidentReachMax()).toBe(true);
});

it('takes Chinese characters, letters and digits for a name', () => {
  expect(['', 'a b', 'a_b', '１２', '🙂', 'a\n', '炉火Ab12'].filter(isGuildName)).toEqual(['炉火Ab12']);
});

it('groups the history by days in UTC+8, without a date over hidden donations alone', () => {
  // Hours count in UTC from the start of a day, and times are in seconds. In UTC+8, hour 15.5 is
  // 23:30 and hour 2 is 10:00 of the same day, but 16.5 is already 00:30 of the next.
  const at = (hour: number, TrendsType: pb.GUILD_TRENDS_TYPE) => new pb.GuildTrend({ TrendsType, TrendTime: 86_400 + hour * 3600 });
  const trends = [at(15.5, Trend.GUILD_TRENDS_TYPE_JOIN), at(16.5, Trend.GUILD_TRENDS_TYPE_DONATE), at(2, Trend.GUILD_TRENDS_TYPE_JOIN)];
  const kinds = (hides: boolean) => trendRows(trends, hides).map(({ infoType }) => (infoType === GuildTrendInfoType.DATE ? 'D' : '-'));
  // The later day comes first with its single donation. Hiding donations must remove that row
  // together with its date.
  expect([kinds(false).join(''), kinds(true).join('')]).toEqual(['D-D--', 'D--']);
});

it('steps round the terms of joining, also from a level that is no choice, and sends whole powers', () => {
  const terms = new JoinTerms([0, 10, 20], [0, 1, 500], { JoinType: Join.GUILD_JOIN_TYPE_CLOSE, RequiredTeamLevel: 7, RequiredPower: 12 });
  // Level 7 is not among the choices and reads as 0, whereas power 12 is kept although it is no
  // choice either.
  expect([terms.teamLevel, terms.power]).toEqual([0, 12]);
  // From 0 a step back goes round to 20, the last choice. The step of power below goes from 12 up
  // to 500.
  terms.stepLevel(-1);
  terms.stepJoinType(-1);
  terms.stepPower(1);
  expect([terms.teamLevel, terms.joinType, terms.powerUnits]).toEqual([20, Join.GUILD_JOIN_TYPE_APPLY, 500]);
  // The texts go to the same object in turn, so a refused one shows the number before it. 600 and
  // -1 are refused and leave 123, while a text without digits counts as 0.
  const typed = ['123abc', '600', '-1', 'abc'].map(text => [terms.typePower(text), terms.powerUnits]);
  expect(typed).toEqual([
    [true, 123],
    [false, 123],
    [false, 123],
    [true, 0],
  ]);
});

it('gives out each place in the town as often as it has room, and again when it is free', () => {
  const points = new HeroPoints([
    { PointID: 1, Count: 1 },
    { PointID: 2, Count: 2 },
  ]);
  // Four requests meet room for three, so one of them gets 0, the answer for no free place. The
  // result is sorted because the order of handing out is not part of the test.
  const taken = [1, 2, 3, 4].map(() => {
    const id = points.findFreePoint();
    points.take(id);
    return id;
  });
  // Releasing 0 must do no harm, since it names no place. Place 1 is then the only free one.
  points.releasePoint(0);
  points.releasePoint(1);
  expect([taken.toSorted(), points.findFreePoint()]).toEqual([[0, 1, 2, 2], 1]);
});
