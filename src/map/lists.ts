export function addOnce<T>(list: T[], item: T): void {
  if (!list.includes(item)) list.push(item);
}

/** Removes entries in place and keeps the order, since others may hold the list. */
export function removeWhere<T>(list: T[], goes: (item: T) => boolean): void {
  let kept = 0;
  for (const item of list) if (!goes(item)) list[kept++] = item;
  list.length = kept;
}

/** The entry of the key, made when there is none yet. */
export function entryOf<K, V>(map: Map<K, V>, key: K, make: () => NoInfer<V>): V {
  let entry = map.get(key);
  if (entry === undefined) map.set(key, (entry = make()));
  return entry;
}
