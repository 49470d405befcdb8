const none: ReadonlySet<never> = new Set<never>();

/** Stores for each key the keys that it depends on. */
export class Dependency<K> {
  private readonly needs = new Map<K, Set<K>>();

  add(key: K, dependency: K): void {
    if (key === dependency) throw new Error('A key cannot depend on itself.');
    const known = this.needs.get(key);
    if (known) known.add(dependency);
    else this.needs.set(key, new Set([dependency]));
  }
  get(key: K): ReadonlySet<K> {
    return this.needs.get(key) ?? none;
  }
}
