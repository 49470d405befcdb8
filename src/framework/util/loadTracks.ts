import type { Clip } from '#engine/animation/clip';
import { assets } from '#engine/assets/assets';

/** Loads the content of a data asset, such as "Const/ViewForms.text", without keeping the asset. */
export async function loadTracks<Track>(path: string): Promise<Track[]> {
  const asset = await assets.load<Clip>(path);
  const tracks = asset.tracks as unknown as Track[];
  asset.addRef().decRef();
  return tracks;
}
