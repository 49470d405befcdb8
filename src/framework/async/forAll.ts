/** Starts `work` for all items in their order, at most `limit` at a time. Resolves when all is done. */
export async function forAll<T>(items: readonly T[], limit: number, work: (item: T) => unknown): Promise<void> {
  const left = items.values();
  const take = async (): Promise<void> => {
    for (const item of left) await work(item);
  };
  await Promise.all(Array.from({ length: limit }, take));
}
