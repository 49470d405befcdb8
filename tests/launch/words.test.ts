/*
 * Checks how `BlockedWords` finds words in a text, and what callers get before, during and after
 * loading. The list arrives as one comma-separated string from a mocked `ResManager`, and `load`
 * turns it into patterns of up to 500 words. This state is static and outlasts a test, so each
 * test loads its own list, which replaces the one before.
 */
import { beforeEach, expect, it, vi } from 'vitest';
import { ResManager } from '#framework/content/ResManager';
import { BlockedWords } from '#launch/words/BlockedWords';

const provideList = (result: string) => vi.spyOn(ResManager, 'loadAssetByPath').mockResolvedValue({ json: { result } } as never);
const load = async (words: string[]): Promise<void> => {
  // The comma separates words, so a test word can't contain one.
  provideList(words.join(','));
  await BlockedWords.load();
};
const many = (count: number): string[] => Array.from({ length: count }, (_, i) => `w${i}x`);

beforeEach(() => {
  vi.restoreAllMocks();
  vi.spyOn(console, 'info').mockImplementation(() => {});
  vi.spyOn(console, 'error').mockImplementation(() => {});
});

// In the third row 'b' and 499 fillers fill the first chunk of 500, and 'a' falls into the second.
// The first chunk already hits 'b', so 'a' is not reported although it stands further left.
it.each([
  ['the leftmost word wins', ['b', 'ab'], 'cab', ['ab']],
  ['of two words at the same place, the one listed first wins', ['a', 'ab'], 'cab', ['a']],
  ['an earlier chunk wins over a place further left', ['b', ...many(499), 'a'], 'ab', ['b']],
  ['hits keep the letters of the text', ['bad'], 'so BAD', ['BAD']],
  ['special characters match nothing else', ['a.c', '*'], 'abc', []],
  ['special characters match themselves', ['a.c', '*'], 'a*', ['*']],
  ['spaces are part of a word', [' x'], 'x', []],
  ['empty words block nothing', ['', ''], 'anything', []],
])('%s', async (_, words, text, hits) => {
  await load(words);
  expect(BlockedWords.getBlockedWords(text)).toEqual(hits);
});

it('builds one pattern for each 500 words', async () => {
  await load(many(500));
  expect(BlockedWords.blockRegexList).toHaveLength(1);
  await load(many(501));
  // Two patterns, not three: the one from the earlier load is gone.
  expect(BlockedWords.blockRegexList).toHaveLength(2);
});

it('returns null before the list is loaded, and answers waiting calls in order afterwards', async () => {
  provideList('bad');
  const loading = BlockedWords.load();
  const order: string[] = [];
  const ask = (text: string) => BlockedWords.getBlockedWordsAsync(text).then(hits => order.push(`${text}: ${hits}`));
  const asked = [ask('bad'), ask('good')];
  expect(BlockedWords.getBlockedWords('bad')).toBeNull();
  await Promise.all([loading, ...asked]);
  // An empty list of hits prints as nothing, hence 'good: '.
  expect(order).toEqual(['bad: bad', 'good: ']);
});

it("rejects waiting and later calls if the list can't be loaded", async () => {
  vi.spyOn(ResManager, 'loadAssetByPath').mockRejectedValue(new Error('gone'));
  const loading = BlockedWords.load();
  await expect(BlockedWords.getBlockedWordsAsync('a')).rejects.toThrow('gone');
  // `load` itself resolves in spite of the failure; only the callers that ask for words are
  // rejected.
  await loading;
  await expect(BlockedWords.getBlockedWordsAsync('a')).rejects.toThrow('gone');
  expect(BlockedWords.getBlockedWords('a')).toBeNull();
});
