import { type AwakeNode, elementNodes, elementTracks, GRADES, LAST_AWAKENING, skillNodes } from '#content/growth/awakening';
import { item } from '#content/items/loots';
import { type Element, heroes } from '#content/world';
import { pb } from '#protocol/pb';
import { powerOfAttributes } from '../equipment/pieces';
import type { Player } from '../Player';
import { ensure } from '../refuse';
import { row } from '../tables';
import { worldHero } from './strength';
import { type Hero, Team } from './Team';

// Upgrades after a hero's last awakening. Each element has a track, and each hero has a track for skills.

const { HERO_AWAKE_LINE_TYPE: Line, ATTR_VALUE_TYPE, ERR_CODE } = pb;

/** Ids of activated nodes, in the order of their activation. */
export class LitNodes {
  readonly byElement = new Map<Element, number[]>();
  readonly byHero = new Map<number, number[]>();

  constructor({ isSettled }: Player) {
    if (!isSettled) return;
    this.byElement.set(heroes.rogue.element, [10, 20, 30, 41]);
    this.byHero.set(heroes.rogue.id, [10, 21]);
  }
}

/** A track's current state, for the duration of a request. */
export class Track {
  readonly nodes: readonly AwakeNode[];
  readonly element: Element;
  private ids: readonly number[];
  private readonly save: (ids: number[]) => void;

  constructor(nodes: readonly AwakeNode[], element: Element, ids: readonly number[], save: (ids: number[]) => void) {
    this.nodes = nodes;
    this.element = element;
    this.ids = ids;
    this.save = save;
  }

  get lit(): AwakeNode[] {
    return this.nodes.filter(node => this.ids.includes(node.id));
  }
  get level(): number {
    return this.lit.at(-1)?.line ?? 0;
  }
  get next(): AwakeNode | undefined {
    const { level } = this;
    return this.nodes.find(node => node.line > level);
  }
  get grade(): number {
    return this.next?.grade ?? GRADES;
  }
  get progress() {
    const Power = powerOfAttributes(this.lit.map(node => node.attribute));
    return { IDs: [...this.ids], Grade: this.grade, Level: this.level, Power, IsMaxGrade: !this.next };
  }

  /**
   * Returns the nodes that a request activates: the given node of the next line or, without an id, all remaining nodes of a grade whose
   * last line is next.
   */
  chosen(grade: number, id?: number): AwakeNode[] {
    const { next } = this;
    ensure(next?.grade === grade && (next.type === Line.HERO_AWAKE_LINE_TYPE_FULL) === (id === undefined));
    const dark = this.nodes.filter(node => node.grade === grade && !this.ids.includes(node.id));
    const nodes = id === undefined ? dark : dark.filter(node => node.id === id && node.line === next.line);
    ensure(nodes.length, ERR_CODE.ERR_CODE_SERVER_BAD_PARAM);
    return nodes;
  }
  light(nodes: readonly AwakeNode[]): void {
    const ids = [...this.ids, ...nodes.map(node => node.id)];
    this.save(ids);
    this.ids = ids;
  }
  costOf({ stones }: AwakeNode) {
    return item(elementTracks[this.element].stone, stones);
  }
  /** Fields that the entries of both kinds of tracks contain. */
  confOf(node: AwakeNode) {
    const { AttrType, Value } = node.attribute;
    const isPlain = row('AttrShow', { AttrType }).ValueType === ATTR_VALUE_TYPE.ATTR_VALUE_TYPE_CONST;
    const text = isPlain ? `+${Value}` : `+${Value / 100}%`;
    return {
      ID: node.id,
      LineConf: {
        Grade: node.grade,
        Level: node.line,
        Line: node.line,
        LineType: node.type,
        Attr: [node.attribute],
        Cost: [this.costOf(node)],
      },
      LangKeyID: AttrType,
      LangKeyValue: text,
      ShowDescKeyID: AttrType,
      ShowDescKeyValue: text,
    };
  }
}

export const isFullyAwake = ({ id, awake }: Hero): boolean =>
  awake >= LAST_AWAKENING && row('HeroList', { UnitID: id }).ElementAwakeSwitch === 1;

export const awakeHeroesOf = (player: Player, element: Element): Hero[] =>
  [...player.part(Team).heroes.values()].filter(hero => isFullyAwake(hero) && worldHero(hero.id).element === element);

/** Returns an element's track. Its first node is active from the start, since clients don't list tracks at level 0. */
export function elementTrack(player: Player, element: Element): Track {
  const { byElement } = player.part(LitNodes);
  const nodes = elementNodes(element);
  const ids = byElement.get(element) ?? (awakeHeroesOf(player, element).length ? [nodes[0].id] : []);
  return new Track(nodes, element, ids, lit => byElement.set(element, lit));
}

export function skillTrack(player: Player, heroID: number): Track {
  const { byHero } = player.part(LitNodes);
  return new Track(skillNodes, worldHero(heroID).element, byHero.get(heroID) ?? [], lit => byHero.set(heroID, lit));
}
