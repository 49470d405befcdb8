/** Steps that need more than the name of what is tapped. */
import type { BattleUnit } from '#battle/units/fighting/BattleUnit';
import { guardPoint, templeRooms } from '#content/eventModes/temple';
import { teleports } from '#content/world';
import type { Node } from '#engine/node';
import { pb } from '#protocol/pb';
import { tapIcon } from '#tests/cards/play';
import { tapInCarousel } from '#tests/festivals/play';
import { inRowOf } from '#tests/guild/play';
import { widgets } from '#tests/items/play';
import { hubTabs, reachTest } from '#tests/play/hubTabs';
import type { Visitor } from '#tests/play/Visitor';
import { jumpTo, tapUnit, visit, worldOf } from '#tests/world/tour';
import type { ViewFormName } from '#ui/lists/ViewForms';
import type { Happening } from './happenings';
import type { Step, Stop } from './stops';

export const peer = (happening: Happening): Step => ({ peer: happening });
export const beside: Step = game => game.tapBeside();

export function wait(seconds: number): Step {
  return game => game.run(seconds);
}
/** Answers a question that is not asked every time. */
export function ifAsked(answer: string): Step {
  return game => game.all(answer).some(game.client.player.reaches) && game.tap(answer);
}
export const takeRewards: Step = async game => {
  await game.until(() => game.isOpen('RewardDisplayView'), 'the rewards', 5);
  for (let taps = 0; taps < 8 && game.isOpen('RewardDisplayView'); taps++) await game.tapBeside();
};
/** Taps an icon of the menu's left list, after unfolding the list. */
export function icon(caption: string): Step {
  return game => tapIcon(game, caption);
}
export function carousel(caption: string): Step {
  return game => tapInCarousel(game, caption);
}
export function inRow(text: string, part: string): Step {
  return game => game.tap(inRowOf(game, text, part));
}
/** Taps the first child of a container, for parts without a name of their own. */
export function firstIn(container: string): Step {
  return game => game.tap(game.all(container)[0].children[0]);
}
/** Puts the team before a building, and taps its button. */
export function building({ id }: { id: number }): Step {
  return async game => tapUnit(game, await visit(game, pb.FUNCTION_UNIT_TYPE.FUNCTION_UNIT_TYPE_BUILDING, id));
}

async function dragList(game: Visitor): Promise<void> {
  const { ScrollView } = await import('#engine/widgets/scrollView');
  const list = game.shown(ScrollView).findLast(({ node }) => node.height > 200 && game.client.player.reaches(node));
  if (list) await game.drag(list, 0, list.node.height * 0.4);
}
/** Drags the foremost list until what is looked for can be tapped. */
async function scrollAndTap(game: Visitor, find: () => Promise<Node[]>, what: string): Promise<void> {
  const isInReach = await reachTest(game);
  for (let drags = 0; drags < 12; drags++) {
    const found = (await find()).find(isInReach);
    if (found) return game.tap(found);
    await dragList(game);
  }
  throw new Error(`no list holds ${what}`);
}

export function below(target: string): Step {
  return game => scrollAndTap(game, async () => game.all(target), `"${target}"`);
}
export function item({ id }: { id: number }): Step {
  async function find(game: Visitor) {
    const cells = await widgets(game);
    return cells.filter(cell => cell.getPropData()?.getPropID() === id).map(cell => cell.clickBtn.node);
  }
  return game => scrollAndTap(game, () => find(game), `item ${id}`);
}

/** Makes a stop at a hub's first page visit the hub's other pages, too. */
export const hub = (stop: Stop): Stop => ({
  ...stop,
  pages: async game => (await hubTabs(game)).map((_, i) => async (now: Visitor) => now.tap((await hubTabs(now))[i])).slice(1),
});

/** Runs the pop-ups of a login again, for a player who has seen all but this one today. */
export function asAtLogin(type: pb.AUTO_POPUP_TYPE): Step {
  return ({ client }) => {
    const series = client.services.AutoPopupModule;
    client.setDailyCount(type, 0);
    series['shownByGroup'].clear();
    series.onInit();
    series['next']();
  };
}

/** Waits for a view that takes longer to come than a window does. */
export function opens(form: ViewFormName): Step {
  return game => game.until(() => game.isOpen(form), form, 200);
}

export function amongMonsters(game: Visitor): Promise<void> {
  const { x, y } = worldOf(game).view.getTeleportPosWithUnitID(teleports.ferry.id)!;
  return jumpTo(game, x, y, true);
}

export function near({ id }: { id: number }): Step {
  return game => visit(game, pb.FUNCTION_UNIT_TYPE.FUNCTION_UNIT_TYPE_BUILDING, id);
}
/** Taps one of the chests that appear on the map from time to time. */
export const mapChest: Step = async game => {
  const { FunctionChestUnit } = await import('#world/functionChests/FunctionChestUnit');

  const { map, view } = worldOf(game);
  const chests = () => view.getUnitList().filter(unit => unit instanceof FunctionChestUnit);
  const find = () => chests().find(({ IndexID }) => !map.getChestAndMonsterIDByIndex(IndexID)[1]);
  await game.until(find, 'a chest', 200);
  const chest = find()!;
  const { x, y } = map.getChestPosByIndex(chest.IndexID)!;
  await jumpTo(game, x, y - 40);
  await tapUnit(game, chest);
};

/** Tells the server of two defeats, as the client does. The second brings an offer. */
export async function afterTwoDefeats(game: Visitor): Promise<void> {
  const { ActivityModule } = game.client.services;
  for (let i = 0; i < 2; i++)
    await game.finish(
      ActivityModule.triggerActivity(
        pb.ACTIVITY_TYPE.ACTIVITY_TYPE_LIMIT_PACKAGE,
        pb.ACT_MANUAL_TRIGGER_EVENT.ACT_MANUAL_BOOS_TEAM_KILL_ALL,
      ),
    );
}

/** Taps the challenge hub's last card, which shows where its building stands. */
export async function nestCard(game: Visitor): Promise<void> {
  const { ChallengeMainItemView } = await import('#modes/challenge/ChallengeMainItemView');
  const lowest = () => game.shown(ChallengeMainItemView).reduce((a, b) => (a.node.y < b.node.y ? a : b));
  for (let drags = 0; drags < 3; drags++) await dragList(game);
  await game.press(lowest().challengeBtn);
}

// --- fights

type Side = 'heroes' | 'foes';

const mapOf = (game: Visitor) => game.client.services.GameMapManager;

/** Waits until the world's map is open, or another map (`away`). */
export function playing(where: 'world' | 'away'): Step {
  return async game => {
    const maps = mapOf(game);
    const isThere = () => maps.checkCurrentMapType(pb.MAP_TYPE.MAP_TYPE_WORLD) === (where === 'world');
    await game.until(() => isThere() && maps.CurMapView && !game.isOpen('MapTransitionView'), `the map (${where})`, 20);
    await game.run(1.5);
  };
}
export const backHome = playing('world');

/** Leads the team through the temple, from guards to guards, and defeats them. */
export const throughTemple: Step = async game => {
  const maps = mapOf(game);
  const map = maps.CurMapManager!;
  const view = maps.CurMapView!;
  for (const { area } of templeRooms) {
    const { x, y } = map.getTileObjectPosByName(`monster${guardPoint(area, 0)}`)!;
    view.teleprotTeamUnitToLocalPos(x, y);
    view.teleprotTeamToLocalPos(view.getLiveHeroList(), x, y);
    view.endTeamTeleport();
    maps.GameMapCamera.moveToPos(x, y);
    await strike(game, 'foes', 8, () => view.isPaused());
  }
};

/** Defeats one side, again and again, until the view opens. */
export function defeat(side: Side, form: ViewFormName) {
  return (game: Visitor): Promise<void> => strike(game, side, 300, () => game.isOpen(form));
}

async function strike(game: Visitor, side: Side, mostTurns: number, isOver: () => boolean): Promise<void> {
  const { BattleSettlement } = await import('#battle/skills/settlement/BattleSettlement');
  // An archer has no hitting skill: his arrow does the hitting.
  const blowOf = (unit: BattleUnit) => unit.Attribute.AtkSkillAry.find(({ firstEffect }) => firstEffect?.isHittingSkill());
  function slay(sources: readonly BattleUnit[], target: BattleUnit): void {
    const source = sources.find(blowOf);
    const skill = source && blowOf(source);
    if (!source || !skill) return;
    // A blow may be dodged, or taken by a shield.
    for (let blows = 0; blows < 20 && !target.isDeathState(); blows++) {
      target.removeAllBuff();
      target.Attribute.setHp(1);
      BattleSettlement.Instance.onSettleUnitSkill(source, [target], skill, skill.firstEffect!);
    }
  }
  for (let turns = 0; turns < mostTurns && !isOver(); turns++) {
    const view = mapOf(game).CurMapView;
    const heroes = view?.getHeroUnitList().filter(hero => hero.isLoad() && !hero.isDeathState()) ?? [];
    const monsters = view?.getUnitList().filter(unit => unit.isMonster()) ?? [];
    const foes = monsters.filter(foe => foe.isLoad() && !foe.isDeathState());
    const [losers, winners] = side === 'foes' ? [foes, heroes] : [heroes, foes];
    if (!view?.isPaused()) for (const loser of losers) slay([...winners, loser], loser);
    const team = view?.getTeamUnitPos();
    const next = monsters.find(foe => !foe.isDeathState())?.getRealPosition();
    // Distant foes aren't loaded yet, so the team walks towards them.
    await (team && next && !foes.length ? game.walk(next.x - team.x, next.y - team.y, 0.5) : game.run(0.5));
  }
}
