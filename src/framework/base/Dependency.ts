const none: ReadonlySet<never> = new Set<never>();

/** Stores for each key the keys that it depends on. */
export class Dependency<K> {
  private readonly dependencies = new Map<K, Set<K>>();

  add(key: K, dependency: K): void {
    if (key === dependency) throw new Error('A key cannot depend on itself.');
    const known = this.dependencies.get(key);
    if (known) known.add(dependency);
    else this.dependencies.set(key, new Set([dependency]));
  }
  get(key: K): ReadonlySet<K> {
    return this.dependencies.get(key) ?? none;
  }
}
