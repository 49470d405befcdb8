import type { AssetRecord } from './Manifest';

const maxWorkers = 32;
/** Bytes that are collected in memory before they are written. */
const batchSize = 131_072;

interface DownloadSteps {
  /** Resolves to the file's bytes, or to null if the download failed. Other downloads continue. */
  load(asset: AssetRecord): Promise<Uint8Array | null>;
  write(bytes: Uint8Array, asset: AssetRecord): void;
  /** Called with the number of files that have been downloaded. */
  onProgress(count: number): void;
}

/** Downloads files in parallel. Resolves to the records of those that arrived, in order of arrival. */
export async function downloadInBatches(assets: Iterable<AssetRecord>, { load, write, onProgress }: DownloadSteps): Promise<AssetRecord[]> {
  const waiting = [...assets];
  const downloaded: AssetRecord[] = [];
  let batch: [Uint8Array, AssetRecord][] = [];
  let size = 0;
  const flush = (): void => {
    const full = batch;
    batch = [];
    size = 0;
    for (const [bytes, asset] of full) write(bytes, asset);
  };
  let next = 0;
  const work = async (): Promise<void> => {
    while (next < waiting.length) {
      const asset = waiting[next++];
      const bytes = await load(asset);
      if (!bytes) continue;
      batch.push([bytes, asset]);
      downloaded.push(asset);
      size += bytes.length;
      if (size >= batchSize) flush();
      onProgress(downloaded.length);
    }
  };
  const workers = Array.from({ length: Math.min(maxWorkers, waiting.length) }, work);
  // Waits for all workers even if one fails: none may still write while the caller removes the folder.
  const ends = await Promise.allSettled(workers);
  for (const end of ends) if (end.status === 'rejected') throw end.reason;
  flush();
  return downloaded;
}
