/*
 * Keeps pools of reusable nodes for units, effects, rewards and labels, described by one table of
 * prefab paths and launch counts. createCacheNode() loads the prefabs one after another and starts
 * a chain of timers that fills each pool it loads. The getters end in take(), which hands out a
 * free node or instantiates another from the prefab, and the recyclers end in put(). Charge
 * warnings carry the key of their pool in the node's name, while recycleUnitNode() relies on a map
 * written by make(), so its callers needn't know the pool.
 */
import { NodePool } from '#engine/assets/nodePool';
import type { Prefab } from '#engine/assets/prefab';
import type { Node } from '#engine/node';
import { Singleton } from '#framework/base/Singleton';
import { ResManager } from '#framework/content/ResManager';
import { provide } from '#framework/services';
import { AnimationEx } from '../animation/AnimationEx';
import { FastNodePool } from './FastNodePool';
import type { UnitAdditionalEffect } from './UnitAdditionalEffect';

/**
 * Affects types alone: it lets services.UnitPoolManager compile. The value comes from the
 * provide() call at the end, whose key has to match this property.
 */
declare module '#framework/services' {
  interface Services {
    UnitPoolManager: UnitPoolManager;
  }
}

/** Describes a pool. `warm` nodes are created at launch; a pool with 0 never loads its prefab. */
const pool = (path: string, warm: number, fast = false) => ({ path, warm, fast });
const unit = (name: string, warm: number, fast = false) => pool(`Main/Unit/Prefabs/Units/${name}`, warm, fast);
const effect = (name: string, warm: number) => pool(`Main/Unit/Prefabs/Effect/${name}`, warm);
const reward = (name: string, warm: number) => pool(`System/Animation/Prefabs/${name}`, warm);
/**
 * Labels always get a FastNodePool: label('RedLabel', 50) gives the path
 * Main/Unit/Prefabs/Label/RedLabel, 50 nodes at launch and fast = true.
 */
const label = (name: string, warm: number) => pool(`Main/Unit/Prefabs/Label/${name}`, warm, true);

/** The pools, in the order in which they are filled at launch. */
export const unitPools = {
  hero: unit('HeroUnit', 10),
  boss: unit('BossUnit', 1, true),
  spineBoss: unit('SpineBossUnit', 1, true),
  effect1: effect('AdditionalEffect1', 8),
  effect4: effect('AdditionalEffect4', 4),
  effect40: effect('AdditionalEffect40', 2),
  charge1001: effect('Skill/SkillAnimation_1001', 2),
  charge1002: effect('Skill/SkillAnimation_1002', 2),
  charge1003: effect('Skill/SkillAnimation_1003', 2),
  material: unit('MaterialUnit', 50, true),
  function: unit('FunctionUnit', 8),
  monster: unit('MonsterUnit', 50, true),
  informationDisplay: unit('InformationDisplayUnit', 10),
  bullet: unit('BulletUnit', 50, true),
  loot: unit('LootUnit', 20),
  damageArea: unit('DamageAreaUnit', 10),
  triggerSkill: unit('TriggerSkillUnit', 10),
  coin: reward('Gold', 10),
  collect: unit('CollectUnit', 10),
  diamond: reward('Diamond', 10),
  wood: reward('Wood', 10),
  meat: reward('Meat', 10),
  blueOre: reward('BlueOre', 10),
  energyForest: reward('EnergyForestScore', 1),
  pubPoint: pool('System/Pub/Prefabs/Points/Points', 1),
  lootItem: reward('LootItem', 10),
  GreenLabel: label('GreenLabel', 50),
  RedLabel: label('RedLabel', 50),
  WhiteLabel: label('WhiteLabel', 10),
  YellowLabel: label('YellowLabel', 10),
  PurpleLabel: label('PurpleLabel', 5),
  MissLabel: label('MissLabel', 5),
  mistCloud: effect('MistCloudEffect', 1),
  mistStar: effect('MistStarEffect', 1),
  enemyHero: unit('EnemyHeroUnit', 1),
  heroPhantasm: unit('HeroPhantasmUnit', 1),
  guildHero: unit('GuildHeroUnit', 1),
  static: unit('StaticUnit', 0),
  preHittingEffect: effect('PreHittingEffect', 0),
  buffEffect: effect('BuffEffect', 0),
};
export type PoolName = keyof typeof unitPools;
/**
 * Follows from the table's keys: a new key that ends in Label becomes a kind, and letterSizes in
 * UnitLabelEffect then fails to compile until it has a size for it.
 */
export type LabelKind = Extract<PoolName, `${string}Label`>;
export type SpriteCount = 1 | 4 | 40;

/**
 * Keyed by string, because recycleChargeAnimation() looks up a node's name. The numeric id in
 * getChargeAnimation() is converted to the same key.
 */
const chargePools: Readonly<Record<string, PoolName | undefined>> = { 1001: 'charge1001', 1002: 'charge1002', 1003: 'charge1003' };
const effectPools = { 1: 'effect1', 4: 'effect4', 40: 'effect40' } as const;

/** Milliseconds between the creation of two nodes of a pool at launch. */
const WARM_UP_INTERVAL = 20;

/**
 * The in operator finds inherited properties too, so spriteCount may be a field or an accessor of
 * the class. The first component that has it is taken for the effect.
 */
const isEffect = (component: object): component is UnitAdditionalEffect => 'spriteCount' in component;

interface Stock {
  readonly nodes: NodePool | FastNodePool;
  /**
   * Null until createCacheNode() has loaded it. A value also marks the pool as started, so that a
   * later call neither loads nor fills it again.
   */
  prefab: Prefab | null;
}

/** Pools of nodes for fights. Getters are synchronous, and return null until the pool's prefab has loaded. */
export class UnitPoolManager extends Singleton<UnitPoolManager>() {
  private readonly stocks = new Map<PoolName, Stock>();
  /** The pool that each node was created for. */
  private readonly poolNames = new WeakMap<Node, PoolName>();

  /**
   * Loads the prefabs and starts to fill the pools. Resolves when all prefabs have loaded; the pools may fill for a moment longer. After a
   * failure, the next call loads the rest.
   */
  async createCacheNode(): Promise<void> {
    // Object.keys() returns these keys in the order of the table, and the await below holds back
    // the next prefab until this one has loaded. Moving an entry up therefore makes its pool
    // available sooner.
    for (const name of Object.keys(unitPools) as PoolName[]) {
      const { path, warm } = unitPools[name];
      if (!warm || this.stock(name).prefab) continue;
      // Assigned only after a successful load. If loading fails, this entry and those after it
      // keep null, which is how the next call knows what is left. addRef() counts the stock as a
      // user of the prefab, since make() may need it whenever the pool runs empty.
      this.stock(name).prefab = (await ResManager.loadAssetByPath<Prefab>(path)).addRef();
      // Not awaited, so this pool fills while the next prefab loads. The 50 monsters take at least
      // 50 × 20 = 1000 ms.
      this.warmUp(name, warm);
    }
  }

  /**
   * These fields can call getter() and recycler() because methods are on the prototype before
   * field initializers run. The arrow functions they return keep their `this`, so they can be
   * passed around as callbacks.
   */
  readonly getHeroNode = this.getter('hero');
  readonly recycleHeroNode = this.recycler('hero');
  readonly getGuildHeroNode = this.getter('guildHero');
  readonly recycleGuildHeroNode = this.recycler('guildHero');
  readonly getEnemyHeroNode = this.getter('enemyHero');
  readonly recycleEnemyHeroNode = this.recycler('enemyHero');
  readonly getHeroPhantasmNode = this.getter('heroPhantasm');
  readonly recycleHeroPhantasmNode = this.recycler('heroPhantasm');
  readonly getMonsterNode = this.getter('monster');
  readonly recycleMonsterNode = this.recycler('monster');
  readonly getBossNode = this.getter('boss');
  readonly recycleBossNode = this.recycler('boss');
  readonly getSpineBossNode = this.getter('spineBoss');
  readonly recycleSpineBossNode = this.recycler('spineBoss');
  readonly getMaterialNode = this.getter('material');
  readonly recycleMaterialNode = this.recycler('material');
  readonly getStaticNode = this.getter('static');
  readonly recycleStaticNode = this.recycler('static');
  readonly getFunctionNode = this.getter('function');
  readonly recycleFunctionNode = this.recycler('function');
  readonly getInformationDisplayNode = this.getter('informationDisplay');
  readonly recycleInformationDisplayNode = this.recycler('informationDisplay');
  readonly getBulletNode = this.getter('bullet');
  readonly recycleBulletNode = this.recycler('bullet');
  readonly getDamageAreaNode = this.getter('damageArea');
  readonly recycleDamageAreaNode = this.recycler('damageArea');
  readonly getTriggerSkillNode = this.getter('triggerSkill');
  readonly recycleTriggerSkillNode = this.recycler('triggerSkill');
  readonly getLootNode = this.getter('loot');
  readonly recycleLootNode = this.recycler('loot');

  /**
   * Forms a pair with recyclePreHittingEffectNode despite the different spelling: both use the
   * preHittingEffect pool.
   */
  readonly getPerHittingEffectNode = this.getter('preHittingEffect');
  readonly recyclePreHittingEffectNode = this.recycler('preHittingEffect');
  readonly getBuffEffectNode = this.getter('buffEffect');
  readonly recycleBuffEffectNode = this.recycler('buffEffect');
  readonly getMistCloudEffectNode = this.getter('mistCloud');
  readonly recycleMistCloudEffectNode = this.recycler('mistCloud');
  readonly getMistStarEffectNode = this.getter('mistStar');
  readonly recycleMistStarEffectNode = this.recycler('mistStar');

  readonly getCoinNode = this.getter('coin');
  readonly recycleCoinNode = this.recycler('coin');
  readonly getDiamondNode = this.getter('diamond');
  readonly recycleDiamondNode = this.recycler('diamond');
  readonly getWoodNode = this.getter('wood');
  readonly recycleWoodNode = this.recycler('wood');
  readonly getMeatNode = this.getter('meat');
  readonly recycleMeatNode = this.recycler('meat');
  readonly getBlueOreNode = this.getter('blueOre');
  readonly recycleBlueOreNode = this.recycler('blueOre');
  readonly getEnergyForestNode = this.getter('energyForest');
  readonly recycleEnergyForestNode = this.recycler('energyForest');
  readonly getPubPointAnimationNode = this.getter('pubPoint');
  readonly recyclePubPoint = this.recycler('pubPoint');
  readonly getLootItemNode = this.getter('lootItem');
  readonly recycleLootItemNode = this.recycler('lootItem');

  getAdditionalEffect(spriteCount: SpriteCount): UnitAdditionalEffect | null {
    // Looks for a property instead of the class, since importing the class would be circular.
    return this.take(effectPools[spriteCount])?.components.find(isEffect) ?? null;
  }
  /**
   * The effect's spriteCount picks the pool, so it must still be the count it was taken with: an
   * effect taken for 4 goes back to effect4.
   */
  recycleAdditionalEffect(effect: { readonly node: Node; readonly spriteCount: SpriteCount }): void {
    this.put(effectPools[effect.spriteCount], effect.node);
  }

  /** Takes the warning of a charge: 1001 for a circle, 1002 for a rectangle, 1003 for a sector. */
  getChargeAnimation(id: number): AnimationEx | null {
    const name = chargePools[id];
    const node = name && this.take(name);
    if (!node) return null;
    // The name is the way back to the pool: id 1002 takes a node from charge1002 and names it
    // "1002", which recycleChargeAnimation() looks up. A node renamed in between would match no
    // pool and wouldn't be returned.
    node.name = `${id}`;
    return node.need(AnimationEx);
  }
  recycleChargeAnimation({ node }: { readonly node: Node }): void {
    const name = chargePools[node.name];
    if (name) this.put(name, node);
  }

  getLabelNode(kind: LabelKind): Node | null {
    return this.take(kind);
  }
  /**
   * UnitLabelEffect keeps finished labels in its own cache and calls this only when it releases
   * them, so a label can be shown many times between leaving this pool and coming back.
   */
  recycleLabelNode(kind: LabelKind, node: Node): void {
    this.put(kind, node);
  }

  /** Returns a unit's node to its pool. Nodes of loot are excluded, since loot returns them itself. */
  recycleUnitNode({ node }: { readonly node: Node | null }): void {
    // Nodes that make() didn't create have no entry and are ignored, as is null.
    const home = node && this.poolNames.get(node);
    if (home && home !== 'loot') this.put(home, node);
  }

  /** The number of free nodes in a pool. */
  sizeOf(name: PoolName): number {
    // Asking about a pool that hasn't been used yet creates its empty stock and gives 0.
    return this.stock(name).nodes.size;
  }

  private getter(name: PoolName): () => Node | null {
    return () => this.take(name);
  }
  private recycler(name: PoolName): (node: Node | null | undefined) => void {
    return node => this.put(name, node);
  }

  /**
   * Creates the stock on first use, so getters work before createCacheNode() has reached the pool;
   * they just find no node and no prefab.
   */
  private stock(name: PoolName): Stock {
    let stock = this.stocks.get(name);
    if (!stock) this.stocks.set(name, (stock = { nodes: unitPools[name].fast ? new FastNodePool() : new NodePool(name), prefab: null }));
    return stock;
  }
  private take(name: PoolName): Node | null {
    // The launch count is no limit: when no node is free, another is instantiated at once, and the
    // pool grows by it when it is recycled.
    return this.stock(name).nodes.get() ?? this.make(name);
  }
  /**
   * Ignores null and undefined, so callers can pass a node they may not have. The node isn't
   * compared with poolNames: the caller has to name the right pool.
   */
  private put(name: PoolName, node: Node | null | undefined): void {
    if (node) this.stock(name).nodes.put(node);
  }
  private make(name: PoolName): Node | null {
    const node = this.stock(name).prefab?.instantiate();
    // Recorded once, at creation. The entry stays valid through every reuse, and the WeakMap
    // doesn't keep a discarded node in memory.
    if (node) this.poolNames.set(node, name);
    return node ?? null;
  }
  /**
   * Spreads the instantiation over time instead of blocking one frame. `left` includes the node
   * about to be made: with 2, the first timer makes one and starts another with 1, which makes the
   * last. It must start at 1 or more, since a node is made before `left` is checked.
   */
  private warmUp(name: PoolName, left: number): void {
    setTimeout(() => {
      this.put(name, this.make(name));
      if (left > 1) this.warmUp(name, left - 1);
    }, WARM_UP_INTERVAL);
  }
}

provide('UnitPoolManager', () => UnitPoolManager.Instance);
