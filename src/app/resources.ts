import { frameSuffix } from '#engine/assets/asset';
import { assets } from '#engine/assets/assets';
import { type AssetSource, mainBundle } from '#engine/assets/bundle';
import { type DataReader, dataSource } from '#engine/assets/dataAsset';
import { pictureSource } from '#engine/assets/picture';
import { folderLoaders, PrefabSource } from '#engine/assets/prefabFolder';
import { type SoundRecipe, soundSource } from '#engine/audio/audioClip';
// Registers the interface's pictures.
import '#art/pictures';
import { fetchChunk } from '#launch/fetchChunk';

const loadRecipes = () => fetchChunk(() => import('#art/folders/all'));

/**
 * Functions that load each feature folder. Except for the launch's folders, they also load the recipes of all pictures, since a folder may
 * use any of them.
 */
const features = Object.entries(import.meta.glob('../../assets/resources/**/bundle.ts')).map(([file, load]) => {
  const isOfLaunch = /resources\/(Common|System\/Launch)\/bundle/.test(file);
  return [file, async () => (await Promise.all([fetchChunk(load), isOfLaunch || loadRecipes()]))[0]] as const;
});

/** Sets up the bundle "resources" with prefabs, painted pictures, data files and sounds. `read` returns a data file's content. */
export function openResources(read: DataReader): void {
  const resources = assets.defineBundle(mainBundle);
  resources.addSource(pictures);
  resources.addSource(new PrefabSource(folderLoaders(Object.fromEntries(features), '../../assets/resources/')));
  resources.addSource(dataSource('Const/', read));
  resources.addSource(dataSource('Main/Map/', read));
  resources.addSource(recordedSounds(read));
}

/** The source of pictures. Those of the interface are available immediately; the recipes of all others are loaded on first use. */
const pictures: AssetSource = {
  async load(path) {
    const known = pictureSource.load(path);
    if (known || !path.endsWith(frameSuffix)) return known;
    await loadRecipes();
    return pictureSource.load(path);
  },
};

type Recipes = Record<string, SoundRecipe> | null;

/** The source of sounds. All recipes are in one small file, which is read on first use. */
function recordedSounds(read: DataReader): ReturnType<typeof soundSource> {
  let recipes: Promise<Recipes> | undefined;
  const readRecipes = (): Promise<Recipes> => {
    const reading = read('audios.json') as Promise<Recipes>;
    // After a failure, the next sound tries again.
    reading.catch(() => (recipes = undefined));
    return reading;
  };
  return {
    async load(path) {
      if (!path.startsWith('audios/')) return undefined;
      recipes ??= readRecipes();
      const known = await recipes;
      return soundSource('audios/', p => known?.[p]).load(path);
    },
  };
}
