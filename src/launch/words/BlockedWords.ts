import type { JsonAsset } from '#engine/assets/dataAsset';
import { ResManager } from '#framework/content/ResManager';
import { Logger } from '#framework/log/Logger';
import { waitSeconds } from '#framework/util/waits';

interface WaitingQuery {
  input: string;
  resolve(hits: string[]): void;
  reject(error: unknown): void;
}

const logger = new Logger('GameManager');
const escapeRegex = (word: string): string => word.replace(/[.*+?^${}()|[\]\\]/g, '\\$&');

/** Finds forbidden words in names and notices that players type. */
export class BlockedWords {
  /** The forbidden words. */
  static pingbilist: string[] = [];
  /** One pattern for each `BLOCK_REGEX_CHUNK_SIZE` words. */
  static blockRegexList: RegExp[] = [];
  static readonly BLOCK_REGEX_CHUNK_SIZE: number = 500;
  /** True once all patterns are compiled. */
  static loadblockedword_over = false;
  static pendingTasks: WaitingQuery[] = [];
  private static loadError: unknown;

  /** Loads the list of forbidden words. The launch doesn't wait for it. */
  static async load(): Promise<void> {
    BlockedWords.loadblockedword_over = false;
    BlockedWords.blockRegexList = [];
    BlockedWords.loadError = undefined;
    try {
      const { json } = await ResManager.loadAssetByPath<JsonAsset>('Const/Pingbi');
      BlockedWords.pingbilist = (json as { result: string }).result.split(',').filter(word => word);
    } catch (error) {
      logger.error('[GameManager] load Pingbi failed:', (error as Error).message);
      BlockedWords.loadError = error;
      BlockedWords.rejectPendingTasks(error);
      return;
    }
    logger.info(`blocked words: ${BlockedWords.pingbilist.length}`);
    await BlockedWords.initBlockRegexAsync();
  }

  /** Compiles one pattern for each chunk of words. Other work can run between two chunks. */
  static async initBlockRegexAsync(): Promise<void> {
    const { pingbilist, BLOCK_REGEX_CHUNK_SIZE: size } = BlockedWords;
    const patterns: RegExp[] = [];
    for (let i = 0; i < pingbilist.length; i += size) {
      const words = pingbilist.slice(i, i + size);
      patterns.push(new RegExp(words.map(escapeRegex).join('|'), 'i'));
      await waitSeconds(0);
    }
    BlockedWords.blockRegexList = patterns;
    BlockedWords.loadblockedword_over = true;
    logger.info(`blocked word patterns: ${patterns.length}`);
    BlockedWords.flushPendingTasks();
  }

  static isBlockedWordsReady(): boolean {
    return BlockedWords.loadblockedword_over;
  }

  /** The first forbidden word, as written in the text. An empty list if there is none. */
  static matchBlockedWords(text?: string): string[] {
    if (!text) return [];
    for (const pattern of BlockedWords.blockRegexList) {
      const hit = pattern.exec(text);
      if (hit) return [hit[0]];
    }
    return [];
  }
  /** As `matchBlockedWords`, but null while the list isn't loaded. */
  static getBlockedWords(text?: string): string[] | null {
    return BlockedWords.loadblockedword_over ? BlockedWords.matchBlockedWords(text) : null;
  }
  /** As `matchBlockedWords`, but waits for the list. Rejects if the list can't be loaded. */
  static getBlockedWordsAsync(input: string): Promise<string[]> {
    if (BlockedWords.loadblockedword_over) return Promise.resolve(BlockedWords.matchBlockedWords(input));
    if (BlockedWords.loadError) return Promise.reject(BlockedWords.loadError);
    return new Promise((resolve, reject) => BlockedWords.pendingTasks.push({ input, resolve, reject }));
  }

  static flushPendingTasks(): void {
    for (const { input, resolve, reject } of BlockedWords.pendingTasks.splice(0)) {
      try {
        resolve(BlockedWords.matchBlockedWords(input));
      } catch (error) {
        reject(error);
      }
    }
  }
  static rejectPendingTasks(error: unknown): void {
    for (const { reject } of BlockedWords.pendingTasks.splice(0)) reject(error);
  }
}
